/*
 * Registers benchmarks of the addition and subtraction of images during static initialisation, by
 * running a lambda for its side effects; the number at the end of an Sfs call is the scale factor,
 * repeated in the name.
 */
#include "support/combine.h"

namespace pxli::bench {
namespace {

const bool registered = [] {
  images("Add_8u_C1RSfs/0", 1, pxliAdd_8u_C1RSfs, 0);
  images("Add_8u_C1RSfs/2", 1, pxliAdd_8u_C1RSfs, 2);
  images("Add_8u_C3RSfs/0", 3, pxliAdd_8u_C3RSfs, 0);
  images("Add_8u_AC4RSfs/0", 4, pxliAdd_8u_AC4RSfs, 0);
  images("Sub_16s_C1RSfs/0", 1, pxliSub_16s_C1RSfs, 0);
  images("Sub_16s_C1RSfs/2", 1, pxliSub_16s_C1RSfs, 2);
  images("Add_32sc_C1RSfs/2", 1, pxliAdd_32sc_C1RSfs, 2);
  images("Add_32f_C1R", 1, pxliAdd_32f_C1R);
  images("Add_32f_AC4R", 4, pxliAdd_32f_AC4R);
  return true;
}();

}  // namespace
}  // namespace pxli::bench
