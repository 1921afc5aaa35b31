/* Image-processing primitives on rectangular regions of images in the caller's memory.
 *
 * A region is a pointer to its first pixel, the distance between its rows in bytes (the step) and its size. The suffixes
 * of a name tell its pixel type and layout: C1, C3, C4 for interleaved channels, AC4 for four channels of which the last
 * keeps its value, P3 for planes; R for a region, I for in place, M for a mask, Sfs for a scale factor that divides
 * integer results by a power of two. */
#ifndef PXLI_H
#define PXLI_H

#include "pxli/types.h"

#include "pxli/arith/add_sub.h"
#include "pxli/arith/add_sub_const.h"
#include "pxli/arith/elementwise.h"
#include "pxli/arith/log_exp.h"
#include "pxli/arith/mul.h"
#include "pxli/arith/mul_scale.h"
#include "pxli/arith/sqr_sqrt.h"
#include "pxli/arith/div.h"
#include "pxli/arith/logic.h"
#include "pxli/data/bits.h"
#include "pxli/data/border.h"
#include "pxli/data/channels.h"
#include "pxli/data/convert.h"
#include "pxli/data/copy.h"
#include "pxli/data/mirror.h"
#include "pxli/data/noise.h"
#include "pxli/data/scale.h"
#include "pxli/data/set.h"
#include "pxli/data/test_image.h"
#include "pxli/data/transpose.h"
#include "pxli/data/zigzag.h"
#include "pxli/filter/box.h"
#include "pxli/filter/box_border.h"
#include "pxli/filter/bilateral.h"
#include "pxli/filter/decimate.h"
#include "pxli/filter/deinterlace.h"
#include "pxli/filter/fixed.h"
#include "pxli/filter/fixed_border.h"
#include "pxli/filter/gradient.h"
#include "pxli/filter/filter.h"
#include "pxli/filter/filter_border.h"
#include "pxli/filter/filter_round.h"
#include "pxli/filter/min_max.h"
#include "pxli/filter/sum_window.h"
#include "pxli/filter/wiener.h"
#include "pxli/filter/median.h"
#include "pxli/filter/morphology.h"
#include "pxli/frame/image_memory.h"
#include "pxli/resize/resize.h"
#include "pxli/stats/block_min_max.h"
#include "pxli/stats/count_in_range.h"
#include "pxli/stats/dot_product.h"
#include "pxli/stats/min_max.h"
#include "pxli/stats/norm.h"
#include "pxli/stats/quality.h"
#include "pxli/stats/sad.h"
#include "pxli/stats/sum.h"
#include "pxli/threshold/adaptive.h"
#include "pxli/threshold/compare.h"
#include "pxli/threshold/otsu.h"
#include "pxli/threshold/threshold.h"

#endif
