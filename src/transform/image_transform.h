// Fourier transforms of images, as functions with a state: those that take powers of two and those that take any size
// differ in their checks and in the sizes that they report.
#pragma once

#include "frame/checks.h"
#include "frame/constants.h"
#include "frame/interleave.h"
#include "frame/pixel.h"
#include "frame/round.h"
#include "transform/fourier.h"
#include "transform/sizes.h"

namespace pxli {

struct Kind {
  // fill stores this in a state that is complete, and checkState compares it. No kind may use 0,
  // which marks an invalid state, and no two may share a number.
  int id;
  bool isFft;     // sizes are given as logarithms
  bool isReal;    // between images and packed spectra
  bool isScaled;  // the same between integers
};
constexpr Kind fftComplex{25, true, false, false}, fftReal{26, true, true, false}, fftScaled{29, true, true, true};
constexpr Kind dftComplex{27, false, false, false}, dftReal{28, false, true, false}, dftScaled{30, false, true, true};
constexpr Kind dctForward{31, false, true, false}, dctBackward{32, false, true, false};

// A state lies at the next multiple of 64 behind the caller's pointer. The tables for rows follow it, then, where the
// image isn't square, those for columns. A Line transforms one of them.
struct TransformState {
  int32_t id, width, height, workSize;
  float forward, backward;  // what results are multiplied by

  template <class Line = Fourier<float>>
  static int64_t tableLength(int width, int height) {
    const auto lengthFor = [](int size) { return Line(size, nullptr).tableLength(); };
    return lengthFor(width) + (width == height ? 0 : lengthFor(height));
  }
  // The struct takes 24 bytes, so the tables start 24 bytes past a multiple of 64. The const_cast
  // lets fill write through the accessors that also serve const states.
  std::complex<float>* tables() const {
    return reinterpret_cast<std::complex<float>*>(const_cast<TransformState*>(this + 1));
  }
  template <class Line = Fourier<float>>
  std::complex<float>* columnTables() const {
    // A square image shares one set of tables. Otherwise the columns' tables start where those for
    // rows end, which depends on Line, so a state must be read with the Line that filled it.
    return tables() + (width == height ? 0 : rows<Line>().tableLength());
  }
  template <class Line = Fourier<float>>
  Line rows() const {
    return {width, tables()};
  }
  template <class Line = Fourier<float>>
  Line columns() const {
    return {height, columnTables<Line>()};
  }

  // The id stays 0 until all tables are filled, so checkState refuses a state whose filling
  // failed. The assignment comes first because rows and columns read the sides from the state.
  template <class Line = Fourier<float>>
  bool fill(Kind kind, int width, int height, PxlFftFlag flag, int workSize) {
    *this = {0, width, height, workSize, 1, 1};
    // For 8 by 4 the size is 32: fftDivFwd makes forward 1/32, while fftDivBySqrt makes both
    // factors about 0.177, whose product is 1/32 again. As a double, the product of two large
    // sides can't overflow.
    const double size = static_cast<double>(width) * height;
    if (flag == fftDivFwd) forward = static_cast<float>(1 / size);
    if (flag == fftDivInv) backward = static_cast<float>(1 / size);
    if (flag == fftDivBySqrt) forward = backward = static_cast<float>(1 / std::sqrt(size));
    if (!rows<Line>().fillTables(tables())) return false;
    if (width != height && !columns<Line>().fillTables(columnTables<Line>())) return false;
    id = kind.id;
    return true;
  }
};

// Rounds the caller's address up to a multiple of 64, so 0x1008 gives 0x1040. Callers hold the
// unrounded address, so whatever reads a state has to come through here.
template <class State>
auto* findState(State* state) {
  using Found = std::conditional_t<std::is_const_v<State>, const TransformState, TransformState>;
  return reinterpret_cast<Found*>(alignUp(state, 64));
}

template <Kind kind, class State>
PxlResult checkState(const State* state) {
  const auto* found = findState(state);
  if (!found) return pxlErrNullPtr;
  return require(found->id == kind.id, pxlErrStateMismatch);
}

constexpr int lengthOf(Kind kind, int size) { return kind.isFft ? 1 << size : size; }

// What the memory for a transform must hold.
struct ImageTransformSizes {
  // The first 64 bytes are for TransformState itself, rounded up. initState records a work size
  // made from work, allocState one made from ownWork.
  int64_t state = 64, init = 0, work = 0, ownWork = 0;

  PxlResult add(Kind kind, int x, int y, PxlFftFlag flag, bool hasInitBuffer) {
    // Adds the needs of one set of tables. If isNew is false, an earlier set is shared, so state
    // and init don't grow, but the work memory still counts. room is in bytes per element of the
    // side.
    const auto one = [&](bool isReal, int size, int room, bool isNew) -> PxlResult {
      TransformSizes s;
      if (PxlResult error = (kind.isFft ? fftSizes : dftSizes)(isReal, size, flag, &s)) return error;
      // A missing buffer is an error only if these tables ask for one. getSize and allocState pass
      // true and never fail here.
      if (isNew && s.init > 0 && !hasInitBuffer) return pxlErrNullPtr;
      state += isNew ? alignUp(s.state, 64) : 0;
      init += isNew ? alignUp(s.init, 64) : 0;
      // The largest need counts, not the sum. A side of 1024 with a room of 64 takes 65536 bytes
      // plus s.work. The product needs 64 bits, as 64 times 2^30 doesn't fit an int.
      work = std::max(work, int64_t{room} * lengthOf(kind, size) + s.work);
      ownWork = std::max(ownWork, int64_t{room} * lengthOf(kind, size) + s.ownWork);
      return pxlOk;
    };
    // Real images need real tables for both sides and also complex ones for the height, which
    // count even if the image is square.
    const PxlResult error = kind.isReal
                                ? firstError(one(true, x, 16, true), one(true, y, 16, x != y), one(false, y, 64, true))
                                : firstError(one(false, x, 0, true), one(false, y, 64, x != y));
    if (error) return error;
    // The margin leaves room for the 64 bytes that getSize and initState add before the sizes
    // become ints. ownWork isn't covered: allocState tests its own total.
    return require(std::max({state, init, alignUp(work, 64)}) <= INT32_MAX - 64,
                   kind.isFft ? pxlErrFftOrder : pxlErrSize);
  }
};

template <Kind kind>
PxlResult checkImageSize(int x, int y) {
  // 30 is the limit because 1 << 31 doesn't fit an int. An order of 0 is valid and means a side of
  // one pixel.
  if constexpr (kind.isFft) return require(x >= 0 && x <= 30 && y >= 0 && y <= 30, pxlErrFftOrder);
  return require(x >= 1 && y >= 1, pxlErrSize);
}

template <Kind kind>
PxlResult getSize(int x, int y, PxlFftFlag flag, PxlHint, int* stateSize, int* initSize, int* workSize) {
  if (PxlResult error = checkPointers(stateSize, initSize, workSize)) return error;
  // FFT orders are left to fftSizes, and an error there leaves all three outputs as they were. For
  // DFT, a bad size does the same, but later errors come after two outputs are written.
  if (!kind.isFft) {
    if (PxlResult error = checkImageSize<kind>(x, y)) return error;
    *stateSize = 64, *initSize = 0;  // callers find these after an error
  }
  ImageTransformSizes sizes;
  if (PxlResult error = sizes.add(kind, x, y, flag, true)) return error;
  // The slack covers the way to the next multiple of 64: a state of 320 bytes is reported as 384.
  // A size of 0 stays 0.
  const auto withSlack = [](int64_t size) { return static_cast<int>(size > 0 ? size + 64 : 0); };
  *stateSize = withSlack(sizes.state);
  *initSize = withSlack(sizes.init);
  *workSize = withSlack(alignUp(sizes.work, 64));
  return pxlOk;
}

template <Kind kind>
PxlResult initState(int x, int y, PxlFftFlag flag, PxlHint, Pxl8u* memory, Pxl8u* initBuffer) {
  const PxlResult size = checkImageSize<kind>(x, y), pointer = checkPointers(memory);
  // If both are wrong, FFT reports the size and DFT the null pointer. Up to here an older state in
  // the memory is untouched.
  if (PxlResult error = kind.isFft ? firstError(size, pointer) : firstError(pointer, size)) return error;
  auto* state = findState(memory);
  state->id = 0;  // A state that has been there is no longer valid, whatever fails.
  ImageTransformSizes sizes;
  if (PxlResult error = sizes.add(kind, x, y, flag, initBuffer)) return error;
  return require(state->fill(kind, lengthOf(kind, x), lengthOf(kind, y), flag, static_cast<int>(sizes.work) + 64),
                 pxlErrNoMem);
}

template <Kind kind, class Line = Fourier<float>, class State>
PxlResult newState(State** result, int width, int height, PxlFftFlag flag, int64_t workSize) {
  const int64_t tables =
      TransformState::tableLength<Line>(width, height) * static_cast<int64_t>(sizeof(std::complex<float>));
  auto block = allocElems<char>(sizeof(TransformState) + tables + 63);
  if (!block) return pxlErrNoMem;
  auto* state = findState(block.get());
  // On failure, block frees the memory and result isn't written. On success the caller gets the
  // start of the block, not the aligned state, because freeState hands that pointer to pxlFree.
  if (!state->fill<Line>(kind, width, height, flag, static_cast<int>(workSize))) return pxlErrNoMem;
  *result = reinterpret_cast<State*>(block.release());
  return pxlOk;
}

template <Kind kind, class State>
PxlResult allocState(State** result, int x, int y, PxlFftFlag flag, PxlHint) {
  if (PxlResult error = firstError(checkPointers(result), checkImageSize<kind>(x, y))) return error;
  ImageTransformSizes sizes;
  if (PxlResult error = sizes.add(kind, x, y, flag, true)) return error;
  const int width = lengthOf(kind, x), height = lengthOf(kind, y);
  int64_t workSize = sizes.ownWork + 64;
  // The integers are transformed as floats of four channels.
  if (kind.isScaled) workSize += (int64_t{16} * height + 4) * width + 64;
  if (workSize > INT32_MAX) return kind.isFft ? pxlErrFftOrder : pxlErrSize;
  return newState<kind>(result, width, height, flag, workSize);
}

template <Kind kind, class State>
PxlResult freeState(State* state) {
  if (PxlResult error = checkState<kind>(state)) return error;
  findState(state)->id = 0;
  pxlFree(state);
  return pxlOk;
}

template <Kind kind, class State>
PxlResult getWorkSize(const State* state, int* size) {
  if (PxlResult error = firstError(checkPointers(size), checkState<kind>(state))) return error;
  *size = findState(state)->workSize;
  return pxlOk;
}

// The transforms take their work memory themselves: what callers provide is too small to transform several rows at
// once.

template <Kind kind, bool backward, class State>
PxlResult transformComplexImage(const Pxl32fc* src, int srcStep, Pxl32fc* dst, int dstStep, const State* spec, Pxl8u*) {
  if (PxlResult error = firstError(checkState<kind>(spec), checkPointers(src, dst), checkSteps(srcStep, dstStep))) {
    return error;
  }
  const auto& state = *findState(spec);
  const Image from(reinterpret_cast<const std::complex<float>*>(src), srcStep);
  const Image to(reinterpret_cast<std::complex<float>*>(dst), dstStep);
  return require(
      transformComplex<backward>(from, to, state.rows(), state.columns(), backward ? state.backward : state.forward),
      pxlErrNoMem);
}

// Each channel is transformed as an image of its own, by the transformReal that takes such a Line: for cosines it is in
// cosine.cpp. finish(size, to, from) makes results of the numbers.
template <Layout layout, bool backward, class Line = Fourier<float>, class S, class D, class Finish>
PxlResult transformChannels(const Image<const S>& src, const Image<D>& dst, const TransformState& state,
                            Finish finish) {
  constexpr int C = channels(layout);
  const auto row = state.rows<Line>(), column = state.columns<Line>();
  const float factor = backward ? state.backward : state.forward;
  const ptrdiff_t width = state.width, height = state.height;
  // A single channel of floats needs no planes: it goes straight from src to dst, and finish isn't
  // called.
  if constexpr (layout == C1 && std::is_same_v<S, D>) {
    return require(transformReal<backward>(src, dst, row, column, factor), pxlErrNoMem);
  }
  // C whole planes, then one interleaved row. Three channels of 8 by 4 take 3 * 8 * 5 = 120
  // floats, with pixels at 96.
  const auto memory = allocElems<float>(int64_t{C} * width * (height + 1));
  if (!memory) return pxlErrNoMem;
  float* const pixels = memory.get() + C * width * height;
  const PxliRoiSize part = {state.width, 1};
  // Finds row y in each plane: for 8 by 4, row 1 of plane 2 starts at (2 * 4 + 1) * 8 = 72.
  const auto planesOf = [&](ptrdiff_t y) {
    std::array<float*, C> planes;
    for (int c = 0; c < C; ++c) planes[c] = memory.get() + (c * height + y) * width;
    return planes;
  };
  // All rows are read before the last loop writes any, which lets src and dst be the same image.
  for (ptrdiff_t y = 0; y < height; ++y) {
    // This reads with the plain layout of C channels, so AC4 has its fourth channel converted too
    // and splitRow finds full pixels.
    mapRegion<static_cast<Layout>(C)>(part, Image(C == 1 ? planesOf(y)[0] : pixels, 0), To<float>(),
                                      Image(src.row(y), 0));
    if constexpr (C > 1) splitRow<C>(pixels, planesOf(y).data(), width);
  }
  // Planes from colourCount up to C, if there are any, keep the numbers that were read. A failure
  // here leaves dst unwritten.
  for (int c = 0; c < colourCount(layout); ++c) {
    const Image plane(planesOf(0)[c], width * sizeof(float));
    if (!transformReal<backward>(Image<const float>(plane.data, plane.step), plane, row, column, factor)) {
      return pxlErrNoMem;
    }
  }
  for (ptrdiff_t y = 0; y < height; ++y) {
    if constexpr (C > 1) mergeRow<C>(planesOf(y).data(), pixels, width);
    const float* results = C == 1 ? planesOf(y)[0] : pixels;
    finish(part, Image(dst.row(y), 0), Image(results, 0));
  }
  return pxlOk;
}

template <Kind kind, Layout layout, bool backward, class Line = Fourier<float>, class State>
PxlResult transformImage(const Pxl32f* src, int srcStep, Pxl32f* dst, int dstStep, const State* spec, Pxl8u*) {
  if (PxlResult error = firstError(checkState<kind>(spec), checkPointers(src, dst), checkSteps(srcStep, dstStep))) {
    return error;
  }
  const auto finish = [](PxliRoiSize size, const auto& to, const auto& from) {
    mapRegion<layout>(size, to, Same(), from);
  };
  return transformChannels<layout, backward, Line>(Image(src, srcStep), Image(dst, dstStep), *findState(spec), finish);
}

template <Kind kind, Layout layout, bool backward, class State, class S, class D>
PxlResult transformIntegers(const S* src, int srcStep, D* dst, int dstStep, const State* spec, int scaleFactor,
                            Pxl8u*) {
  if (PxlResult error = firstError(checkState<kind>(spec), checkPointers(src, dst), checkSteps(srcStep, dstStep))) {
    return error;
  }
  // Only this last step is always rounded to nearest.
  const auto finish = [=](PxliRoiSize size, const auto& to, const auto& from) {
    // The rounding follows the mode in the control register, so withRoundToNearest has to enclose
    // the mapping. The transform before it runs in the caller's mode.
    const ScaleAndRound<float, D, AsRegisterSays> round{Scale<float>(scaleFactor)};
    withRoundToNearest([&] { mapRegion<layout>(size, to, round, from); });
  };
  return transformChannels<layout, backward>(Image(src, srcStep), Image(dst, dstStep), *findState(spec), finish);
}

template <auto function, class T, class State>
PxlResult transformInPlace(T* srcDst, int srcDstStep, const State* spec, Pxl8u* buffer) {
  return function(srcDst, srcDstStep, srcDst, srcDstStep, spec, buffer);
}

}  // namespace pxli
