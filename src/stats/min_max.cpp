// The smallest and the largest value of each channel, and where they are.
#include "pxli/stats/min_max.h"

#include "frame/checks.h"
#include "frame/export.h"
#include "stats/extremes.h"
#include "stats/reduce.h"

namespace pxli {
namespace {

// The best value that each lane has seen. Where the order of comparisons does not matter, NaN is passed over.
template <class Op, int channels, class T, bool ordered = std::is_floating_point_v<T>>
struct Extremes {
  using S = InOrder<T>;
  static constexpr LaneOrder order = ordered ? extremeOrder<channels> : LaneOrder{channels == 3 ? 6 : 4};
  T start;
  Wide<S, order.registers> lane;

  explicit Extremes(T start = Op::template worst<T>) : start(start) {
    for (auto& v : lane.v) v = inOrder<S>(splat(start));
  }
  void add(int k, Vec<Bits<T>> valid, Vec<T> x) {
    const Vec<S> next = inOrder<S>(select(valid, x, splat(start)));
    lane.v[k] = ordered ? Op::choose(lane.v[k], next) : Op::choose(next, lane.v[k]);
  }

  std::array<T, channels> values() const {
    constexpr int size = order.registers * lanes<T>;
    T x[size];
    for (int k = 0; k < order.registers; ++k) storeVec(x + k * lanes<T>, inOrder<T>(lane.v[k]));
    std::array<T, channels> result;
    if constexpr (!ordered) {
      std::copy_n(x, channels, result.begin());
      for (int i = channels; i < size; ++i) result[i % channels] = Op::choose(result[i % channels], x[i]);
    } else if constexpr (channels == 4) {
      for (int c = 0; c < 4; ++c) result[c] = Op::choose(x[c], x[c + 4]);
    } else {
      if constexpr (channels == 1) store(x, Op::choose(lane.v[0], lane.v[1]));
      for (int c = 0; c < channels; ++c) {
        const auto at = [&](int pair) { return x[extremePairs<channels>[c][pair] * channels + c]; };
        result[c] = Op::choose(Op::choose(at(0), at(1)), Op::choose(at(2), at(3)));
      }
    }
    return result;
  }
};

bool allSame(const auto& x, const auto& y) {
  Vec<int32_t> different{};
  for (size_t k = 0; k < std::size(x.v); ++k) different |= as<int32_t>(x.v[k]) ^ as<int32_t>(y.v[k]);
  return _mm_movemask_epi8(as<long long>(different == 0)) == 0xffff;
}

// Nothing better can come: every lane holds the type's extreme.
template <class Op, int channels, class T>
bool isFinal(const Extremes<Op, channels, T>& extremes) {
  return std::is_integral_v<T> && allSame(extremes.lane, Extremes<Op, channels, T>(Op::template best<T>).lane);
}

// Several searches in one pass.
template <class... Search>
struct Searches : Search... {
  template <class M, class V>
  void add(int k, M valid, V x) {
    (Search::add(k, valid, x), ...);
  }
};

// Every Op has a result of its own.
template <Layout layout, class... Op, class T>
PxlResult extremes(const T* src, int srcStep, PxliRoiSize roiSize, std::conditional_t<true, T, Op>*... result) {
  if (PxlResult error = firstError(checkPointers(src, result...), checkSize(roiSize))) return error;
  constexpr int elements = channels(layout);
  const Image image(src, srcStep);
  constexpr LaneOrder orders[] = {Extremes<Op, elements, T>::order...};
  Searches<Extremes<Op, elements, T>...> found;
  bool final = false;
  const auto take = [&](ptrdiff_t n, ptrdiff_t y) {
    constexpr ptrdiff_t part = 49152;  // whole blocks in every order
    for (ptrdiff_t i = 0; i < n && !final; i += part) {
      takeRow<orders[0], elements>(found, std::min(n - i, part), image.row(y) + i);
      final = (... && isFinal<Op, elements, T>(found));
    }
  };
  if constexpr (std::is_integral_v<T>) {
    forRows(roiSize, elements, take, image);
  } else {
    for (int y = 0; y < roiSize.height; ++y) take(ptrdiff_t{roiSize.width} * elements, y);
  }
  (std::copy_n(static_cast<Extremes<Op, elements, T>&>(found).values().begin(), results<layout>, result), ...);
  return pxlOk;
}

// The sign of a zero is that of the first pixel in several channels; otherwise it follows from the order in the row.
template <Layout layout, class Op>
float zeroIn(const Image<const float>& image, int y, ptrdiff_t rowLength, int c) {
  const float first = element(image.data + c);
  if (layout != C1 && first == 0) return first;
  using Lanes = Extremes<Op, channels(layout), float>;
  Lanes lanes;
  takeRow<Lanes::order, channels(layout)>(lanes, rowLength, image.row(y));
  const float zero = lanes.values()[c];
  return zero == 0 ? zero : 0.0f;  // NaN may have hidden it
}

template <Layout layout, class Op, class T>
PxlResult position(const T* src, int srcStep, PxliRoiSize roiSize, T* value, int* indexX, int* indexY) {
  if (PxlResult error = firstError(checkPointers(src, value, indexX, indexY), checkSize(roiSize))) return error;
  constexpr int elements = channels(layout);
  const ptrdiff_t rowLength = ptrdiff_t{roiSize.width} * elements;
  const Image image(src, srcStep);

  T best[results<layout>];
  std::fill_n(best, results<layout>, Op::template worstOfAll<T>);
  int row[results<layout>] = {};
  Extremes<Op, elements, T, false> found(Op::template worstOfAll<T>);
  for (int y = 0; y < roiSize.height; ++y) {
    const auto before = found.lane;
    takeRow<found.order, elements>(found, rowLength, image.row(y));
    if (allSame(found.lane, before)) continue;
    const auto now = found.values();
    bool final = std::is_integral_v<T>;
    for (int c = 0; c < results<layout>; ++c) {
      if (Op::better(now[c], best[c])) {
        best[c] = now[c];
        row[c] = y;
      }
      final = final && best[c] == Op::template best<T>;
    }
    if (final) break;
  }

  const auto locate = [&](int c) {
    for (int y = row[c]; y < roiSize.height; ++y) {
      const T* p = image.row(y) + c;
      for (int x = 0; x < roiSize.width; ++x) {
        if (element(p + ptrdiff_t{x} * elements) == best[c]) return PxliOffset{x, y};
      }
    }
    best[c] = element(src + c);  // a channel of nothing but NaN
    return PxliOffset{0, 0};
  };
  for (int c = 0; c < results<layout>; ++c) {
    const PxliOffset at = locate(c);
    value[c] = best[c];
    if constexpr (std::is_floating_point_v<T>) {
      if (best[c] == 0) value[c] = zeroIn<layout, Op>(image, row[c], rowLength, c);
    }
    indexX[c] = at.x;
    indexY[c] = at.y;
  }
  return pxlOk;
}

#define EXPORT(type, layout)                                               \
  PXLI_EXPORT(pxliMin_##type##_##layout##R, extremes<layout, Min>)         \
  PXLI_EXPORT(pxliMax_##type##_##layout##R, extremes<layout, Max>)         \
  PXLI_EXPORT(pxliMinMax_##type##_##layout##R, extremes<layout, Min, Max>) \
  PXLI_EXPORT(pxliMinIndx_##type##_##layout##R, position<layout, Min>)     \
  PXLI_EXPORT(pxliMaxIndx_##type##_##layout##R, position<layout, Max>)
#define EXPORT_LAYOUTS(type) EXPORT(type, C1) EXPORT(type, C3) EXPORT(type, C4) EXPORT(type, AC4)

EXPORT_LAYOUTS(8u)
EXPORT_LAYOUTS(16u)
EXPORT_LAYOUTS(16s)
EXPORT_LAYOUTS(32f)

#undef EXPORT_LAYOUTS
#undef EXPORT

}  // namespace
}  // namespace pxli
