// Affine warps with a state, for many pictures or tiles with one map.
#include "pxli/warp/affine_state.h"

#include "frame/round.h"
#include "frame/state_block.h"
#include "warp/blend.h"
#include "warp/warp.h"

namespace pxli {
namespace {

constexpr uint32_t stateTag = 0x70726177;
constexpr int maxLength = std::numeric_limits<int>::max() - 8;  // Pixels around an image can be counted, too.

// What the calls for tiles share. setMap and init fill it in a local copy, init places that in the
// caller's memory, and afterwards it is read through stateIn and not changed, so a tile's result
// doesn't depend on the tiles before it.
struct State {
  uint32_t tag;  // 0 unless the map is valid
  PxliRoiSize src, dst;
  int32_t type, channels, interpolation;
  PxliBorderKind border;
  double borderValue[4];
  AffineMatrix toSource;
  Quad covered;  // where the destination gets anything of the source
  CubicFilter cubic;
  PxlResult status;

  int kind() const { return borderKindOf(border); }
  // With these two borders every pixel of a tile gets a value. With the others, pixels outside
  // `covered` keep what they had.
  bool fillsOutside() const { return kind() == borderConstant || kind() == borderReplicate; }
  // The source pixels that may be read. Around an image in memory, the cubic interpolation reads what it needs.
  PxliRegion readable() const {
    // A cubic neighbourhood has one pixel before its cell and two behind. For a width of 10 with
    // all sides in memory, the columns go from -1 to 11, so `right` is 12, one past the last.
    const auto reads = [this](int side) { return interpolation == interpCubicTwoParam && isInMemory(border, side); };
    const int left = reads(borderInMemoryLeft) ? -1 : 0, right = reads(borderInMemoryRight) ? src.width + 2 : src.width;
    const int top = reads(borderInMemoryTop) ? -1 : 0,
              bottom = reads(borderInMemoryBottom) ? src.height + 2 : src.height;
    return {left, top, right - left, bottom - top};
  }
};

// The positions along a row, in one direction of the source. Each is calculated by itself, so that a tile gets those of
// the whole.
struct Line {
  double slope, start;

  template <class V>
  V at(V column) const {
    return slope * column + start;
  }
};

// The part of a row's span whose positions lie between the centres of the outermost pixels of a region. Positions lie
// between those of their neighbours, however they are rounded: if both ends are inside, all of them are.
Span spanInside(PxliRegion region, const Line& x, const Line& y, Span span) {
  // Each coordinate cuts the span to the columns that it allows, by division. The ends are then
  // tested with the positions that the warp itself will use.
  const Quad corners = cornersOf(region);
  const Point low = corners[0], high = corners[2];
  double first = span.first, last = span.last;
  const auto cut = [&](const Line& line, double low, double high) {
    // On a row where a coordinate stays constant, either all columns pass or none does. An
    // infinite `first` makes the span empty and is caught before the cast to int.
    if (line.slope == 0) {
      if (line.start < low || line.start > high) first = INFINITY;
      return;
    }
    // A negative slope swaps the ends, hence the minmax. With slope -0.5, start 4 and limits 0 and
    // 3, the quotients are 8 and 2, so the columns are 2 to 8. The braces matter: this form
    // returns values, not references to temporaries.
    const auto [a, b] = std::minmax({(low - line.start) / line.slope, (high - line.start) / line.slope});
    first = std::max(first, std::ceil(a));
    last = std::min(last, std::floor(b));
  };
  cut(x, low.x, high.x);
  cut(y, low.y, high.y);
  // The quotients are rounded, so an end can be a column too far out. It moves inwards until its
  // real position is inside, since reading without a border relies on that.
  const auto isInside = [&](double column) {
    const double u = x.at(column), v = y.at(column);
    return u >= low.x && u <= high.x && v >= low.y && v <= high.y;
  };
  while (first <= last && !isInside(first)) ++first;
  while (first <= last && !isInside(last)) --last;
  // An empty span ends just before span.first. In warpRow the part behind it then begins at
  // span.first, and so the whole row goes to the border code.
  return first <= last ? Span{static_cast<int>(first), static_cast<int>(last)} : Span{span.first, span.first - 1};
}

// Memory without the tag gives null. That includes a state whose map init has refused, as the tag
// is then 0.
const State* stateIn(const PxliWarpState* spec) {
  const State* found = findState<State>(spec);
  return found && getElement(reinterpret_cast<const uint32_t*>(found)) == stateTag ? found : nullptr;
}

// Whether the part of a convex quadrangle that lies in an image extends over the centres of a column and of a row.
bool reaches(const Quad& quad, PxliRoiSize size) {
  // Finds the range in x of the edges between the rows 0 and `bottom`, then asks for a whole
  // number in it. A range from 2.3 to 2.8 has none, as 3 > 2; one from 1.9 to 2.1 has the column
  // 2. If no edge comes near, the starting values leave the range empty.
  const auto hasColumn = [](const Quad& quad, double right, double bottom) {
    constexpr double tolerance = 1e-13;
    double first = right + 1, last = -1;
    for (int i = 0; i < 4; ++i) {
      Point a = quad[i], b = quad[(i + 1) % 4];
      if (a.y > b.y) std::swap(a, b);
      if (b.y < -tolerance || a.y > bottom + tolerance) continue;
      // The ends of an edge are moved along it to the first and last row where it reaches beyond
      // them. A level edge has no slope to divide by, and both its ends count as they are.
      const double slope = a.y < b.y ? (b.x - a.x) / (b.y - a.y) : 0;
      const double top = a.x + slope * std::max(-a.y, 0.0), end = b.x - slope * std::max(b.y - bottom, 0.0);
      first = std::min({first, top, end});
      last = std::max({last, top, end});
    }
    return std::ceil(std::max(first, 0.0) - tolerance) <= std::floor(std::min(last, right) + tolerance);
  };
  // With x and y exchanged, the same search finds a row.
  const auto turned = [](Point p) { return Point{p.y, p.x}; };
  return hasColumn(quad, size.width - 1, size.height - 1) &&
         hasColumn(mapped(quad, turned), size.height - 1, size.width - 1);
}

// What both the size and the initialisation ask of a map, and what it gives.
PxlResult setMap(State& state, int interpolation, PxliRoiSize src, PxliRoiSize dst, const AffineMatrix& coeffs,
                 int direction, PxliBorderKind border) {
  const bool isCubic = interpolation == interpCubicTwoParam;
  state.interpolation = interpolation;
  // Longer images are cut to a length that leaves room for the pixels added around them, for
  // example in readable(), without an overflow.
  state.src = {std::min(src.width, maxLength), std::min(src.height, maxLength)};
  state.dst = dst;
  // If all four sides are in memory, that is the same as the border in memory. This has to come
  // before fillsOutside() is asked, which reads the border.
  state.border = (border & allSides) == allSides ? borderInMemory : border;
  // Of the combinations, just the cubic one with a constant or replicated border takes a source
  // that is one pixel wide or high.
  if ((!isCubic || !state.fillsOutside()) && (state.src.width < 2 || state.src.height < 2)) return pxlErrCoefficients;
  // Direction 0 means that the coefficients lead from the source to the destination. toSource
  // leads back in either case, so the warp needn't know the direction.
  state.toSource = direction == 0 ? coeffs.inverse() : coeffs;
  // How far beyond the outermost centres a position still gets something of the source. For a
  // width of 10 and linear interpolation the corners lie at -1 and 10, where the weight of the
  // last pixel has come down to 0.
  const double margin = !state.fillsOutside() ? 0 : isCubic ? 2 : state.interpolation == interpLinear ? 1 : 0.5;
  const double right = state.src.width - 1 + margin, bottom = state.src.height - 1 + margin;
  state.covered = mapped(Quad{{{-margin, -margin}, {right, -margin}, {right, bottom}, {-margin, bottom}}},
                         direction == 0 ? coeffs : coeffs.inverse());
  if (turnOf(state.covered) == Turn::none) return pxlErrCoefficients;
  // Where the outside is filled, a quadrangle that misses the destination is nothing special.
  // Otherwise the warning is kept, for init to return and for warpTile to have among its checks.
  state.status = state.fillsOutside() || reaches(state.covered, state.dst) ? pxlOk : pxlWarnQuadOutside;
  // The tag comes last, after each error return, so that a refused map leaves it at 0.
  state.tag = stateTag;
  return pxlOk;
}

PxlResult checkDirection(int direction) { return require(direction == 0 || direction == 1, pxlErrWarpDirection); }
// setMap inverts the matrix for one direction or the other, so it must have an inverse.
PxlResult checkCoefficients(const AffineMatrix& m) {
  return require(m.isFinite() && !m.isDegenerate(), pxlErrCoefficients);
}

// Whatever isn't one of the four types named here counts as 16s, so a further type needs a line of
// its own.
template <class T>
constexpr PxlPixelType pixelTypeOf = std::is_same_v<T, double>     ? pixelType64f
                                     : std::is_same_v<T, float>    ? pixelType32f
                                     : std::is_same_v<T, uint8_t>  ? pixelType8u
                                     : std::is_same_v<T, uint16_t> ? pixelType16u
                                                                   : pixelType16s;
// 0 bytes stand for an unknown type, which checkPixelType relies on. Doubles are answered here and
// don't reach elementSizeOf.
int bytesOf(PxlPixelType type) { return type == pixelType64f ? 8 : elementSizeOf(type); }
PxlResult checkPixelType(PxlPixelType type) { return require(bytesOf(type) != 0, pxlErrDataType); }

PxlResult getSize(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType type, const double (*coeffs)[3],
                  PxliInterpolation interpolation, int direction, PxliBorderKind border, int* specSize,
                  int* initBufSize) {
  if (PxlResult error = checkPointers(specSize, initBufSize, coeffs)) return error;
  const AffineMatrix map = matrixOf(coeffs);
  // The flags for sides in memory are taken off, so that the kind of border can be compared by
  // itself.
  const int kind = border & ~allSides;
  if (PxlResult error = firstError(checkSize(srcSize), checkSize(dstSize), checkPixelType(type),
                                   require(interpolation == interpNearest || interpolation == interpLinear ||
                                               interpolation == interpCubicTwoParam,
                                           pxlErrInterpolation),
                                   checkDirection(direction), checkCoefficients(map),
                                   require(kind == borderConstant || kind == borderReplicate ||
                                               kind == borderInMemory || kind == borderTransparent,
                                           pxlErrBorder),
                                   require(int64_t{srcSize.height} * bytesOf(type) < 1 << 30, pxlErrSize))) {
    return error;
  }
  // A trial run of setMap on a state that is thrown away, so that a map which it refuses, or warns
  // of, is reported before any memory is set up. The sizes are written along with a warning, but
  // not with an error.
  State state = {};
  if (PxlResult error = setMap(state, interpolation, srcSize, dstSize, map, direction, border)) return error;
  *specSize = sizeof(State) + 8;
  *initBufSize = 64;
  return state.status;
}

// Both kinds of initialisation end here. The interpolation isn't tested, as initSimple and
// initCubic pass fixed ones. bufferError is the outcome of a check that the caller has made; it is
// handed in so that it takes its place behind the others.
PxlResult init(PxliInterpolation interpolation, PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType type,
               const double (*coeffs)[3], int direction, int channels, PxliBorderKind border, const double* borderValue,
               int smoothEdge, PxliWarpState* spec, const CubicFilter& cubic, PxlResult bufferError) {
  if (PxlResult error = checkPointers(spec, coeffs)) return error;
  const AffineMatrix map = matrixOf(coeffs);
  const int kind = border & ~allSides;
  // Constant and replicated borders must come without flags for sides here, while the other two
  // may have them. The border value is needed just for a constant border and may be null
  // otherwise.
  if (PxlResult error =
          firstError(checkSize(srcSize), checkSize(dstSize), checkPixelType(type), checkDirection(direction),
                     checkCoefficients(map),
                     require(border == borderConstant || border == borderReplicate || kind == borderInMemory ||
                                 kind == borderTransparent,
                             pxlErrBorder),
                     require(border != borderConstant || borderValue, pxlErrNullPtr), checkChannels(channels),
                     require(smoothEdge == 0, pxlErrNotSupported), bufferError)) {
    return error;
  }
  State state = {};
  state.type = type;
  state.channels = channels;
  state.cubic = cubic;
  // Only as many values as there are channels are read from the caller, and there is room for
  // four, so checkChannels has to come first.
  if (border == borderConstant) std::copy_n(borderValue, channels, state.borderValue);
  const PxlResult error = setMap(state, interpolation, srcSize, dstSize, map, direction, border);
  // If the map is refused, an empty state replaces what the memory held. An earlier state there
  // can't be used by mistake, as its tag is gone.
  placeState<State>(spec) = error ? State{} : state;
  return error ? error : state.status;
}

template <PxliInterpolation interpolation>
PxlResult initSimple(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType type, const double (*coeffs)[3],
                     int direction, int channels, PxliBorderKind border, const double* borderValue, int smoothEdge,
                     PxliWarpState* spec) {
  return init(interpolation, srcSize, dstSize, type, coeffs, direction, channels, border, borderValue, smoothEdge, spec,
              {}, pxlOk);
}
// valueB and valueC become the filter that warpRow takes from the state. A null buffer is reported
// after the other errors.
PxlResult initCubic(PxliRoiSize srcSize, PxliRoiSize dstSize, PxlPixelType type, const double (*coeffs)[3],
                    int direction, int channels, double valueB, double valueC, PxliBorderKind border,
                    const double* borderValue, int smoothEdge, PxliWarpState* spec, Pxl8u* initBuf) {
  return init(interpCubicTwoParam, srcSize, dstSize, type, coeffs, direction, channels, border, borderValue, smoothEdge,
              spec, {valueB, valueC}, checkPointers(initBuf));
}

PxlResult getBufferSize(const PxliWarpState* spec, PxliRoiSize dstSize, int* bufferSize) {
  if (PxlResult error =
          firstError(checkPointers(spec, bufferSize), require(dstSize.width >= 0 && dstSize.height >= 0, pxlErrSize))) {
    return error;
  }
  const State* state = stateIn(spec);
  if (!state) return pxlErrStateMismatch;
  // For an empty size *bufferSize isn't written; callers have to look at the result first.
  if (dstSize.width == 0 || dstSize.height == 0) return pxlWarnNoOperation;
  *bufferSize = 64;
  // A size beyond the destination still gets its answer, with the same warning that warpTile gives
  // when it cuts a tile.
  return dstSize.width > state->dst.width || dstSize.height > state->dst.height ? pxlWarnSizeAdjusted : pxlOk;
}

PxlResult getBorderSize(const PxliWarpState* spec, PxliBorderSize* borderSize) {
  if (PxlResult error = checkPointers(spec, borderSize)) return error;
  const State* state = stateIn(spec);
  if (!state) return pxlErrStateMismatch;
  // These are the pixels that readable() adds for a cubic warp with its sides in memory: one
  // before, two behind.
  const bool isCubic = state->interpolation == interpCubicTwoParam;
  *borderSize = isCubic ? PxliBorderSize{1, 1, 2, 2} : PxliBorderSize{};
  return pxlOk;
}

// Finds the neighbourhoods of n positions, from a column on. Those that are all inside an image are looked up there,
// others in a copy of part of it that holds the neighbourhoods of some columns and rows of cells. Cells before and
// behind these count as the outermost ones.
template <bool areInside, class W>
[[gnu::noinline]] void findNeighbourhoods(Line x, Line y, int column, int n, int pixelSize, ptrdiff_t step,
                                          Cells<W>& found, Span columns = {}, Span rows = {}) {
  // Splits positions into the whole cell and the distance from it, which lies between 0 and 1.
  // Positions inside aren't negative, so their cells need no correction and no limits.
  const auto split = [](Vec<double> p, Span cells, W* distance) {
    if (!areInside) p = minimum(maximum(p, splat(2.0 - 0x1p31)), splat(0x1p31 - 2));  // also what is no number
    Vec<double> cell = wholeOf(p);
    // Cutting off the fraction rounds negative positions up: -0.25 gives 0, which is greater, so 1
    // is taken off, and the cell is -1 with the distance 0.75. The mask picks the bits of 1.0 or
    // of 0.
    if (!areInside) cell -= as<double>((cell > p) & as<int64_t>(splat(1.0)));
    const Vec<double> rest = p - cell;
    if constexpr (std::is_same_v<W, double>) {
      storeVec(distance, rest);
    } else {
      // Writes just the two floats in the lower half of the register.
      _mm_storel_epi64(reinterpret_cast<__m128i*>(distance), as<long long>(_mm_cvtpd_ps(rest)));
    }
    if (areInside) return cell;
    // Cells become relative to the first one in the copy. Limiting a cell leaves its distance as
    // it was, which does no harm, because beyond the limits a neighbourhood has the same pixels
    // everywhere.
    const Vec<double> first = splat<double>(cells.first);
    return minimum(maximum(cell, first), splat<double>(cells.last)) - first;
  };
  // A sum with this number has an integer in its lower bits.
  constexpr double integers = 0x1.8p52;
  const double size = pixelSize, line = static_cast<double>(step);
  Vec<double> at = {static_cast<double>(column), column + 1.0};
  // Two positions at a time: for an odd n the last step stores one too many, which fillUp then
  // replaces. The arrays need room for whole groups.
  for (int i = 0; i < n; i += 2, at += 2.0) {
    const Vec<double> cellX = split(x.at(at), columns, found.x + i), cellY = split(y.at(at), rows, found.y + i);
    // Offsets in bytes, found without a conversion to integers: the sum's bits less those of the
    // constant are the whole number. Cell (3, 2) with 4 bytes a pixel and a step of 100 gives 212.
    // The half in the constant lets negative offsets work as well.
    const Vec<double> offset = cellX * size + cellY * line + integers;
    storeVec(found.offset + i, as<int64_t>(offset) - std::bit_cast<int64_t>(integers));
  }
  // Registers are filled up with the last pixel.
  const auto fillUp = [n](auto* p) { std::fill(p + n, p + endOfGroup(n), p[n - 1]); };
  fillUp(found.offset);
  fillUp(found.x);
  fillUp(found.y);
}

// Copies columns and rows of the source. Around it are its edge pixels, or the border value if there is one.
template <int size>
void copyWithBorder(const uint8_t* src, ptrdiff_t step, PxliRegion readable, const uint8_t* border, Span columns,
                    Span rows, uint8_t* to) {
  const int right = readable.x + readable.width, bottom = readable.y + readable.height, end = columns.last + 1;
  // The columns from `from` up to `until` exist in the source; the rest is filled up on both
  // sides. For columns -1 to 2 of a readable part that starts at 0, one pixel is repeated and
  // three are copied. If none exists, both are equal and nothing is copied.
  const int from = std::clamp(readable.x, columns.first, end), until = std::clamp(right, from, end);
  const auto repeat = [&](const uint8_t* pixel, int count) {
    for (; count > 0; --count, to += size) std::memcpy(to, pixel, size);
  };
  for (int y = rows.first; y <= rows.last; ++y) {
    const int row = std::clamp(y, readable.y, bottom - 1);
    // With a border value, a row outside has nothing of the source. Without one, the nearest row
    // is used in its place.
    if (border && y != row) {
      repeat(border, end - columns.first);
      continue;
    }
    const uint8_t* line = src + row * step;
    const auto pixel = [line](int x) { return line + ptrdiff_t{x} * size; };
    repeat(border ? border : pixel(readable.x), from - columns.first);
    std::memcpy(to, pixel(from), (until - from) * size);
    // Rows follow each other without gaps, so the caller takes width * size as the step of the
    // copy.
    to += (until - from) * size;
    repeat(border ? border : pixel(right - 1), end - until);
  }
}

// Fills the pixels from a column up to another one, whose neighbourhoods reach beyond what may be read: from a copy of
// the part of the source that they lie in, with what is around it.
template <Layout layout, class T, class Filter>
void blendAtBorder(const State& state, const Filter& filter, const T* src, ptrdiff_t step, const T* border,
                   const Line& x, const Line& y, int column, int end, T* dst) {
  constexpr int C = channels(layout), size = C * sizeof(T);
  // Two taps reach from the cell to the next pixel; four reach from one before the cell to two
  // behind it.
  constexpr int taps = Filter::taps, before = taps / 2 - 1, after = taps / 2;
  // Bounds the copy on the stack: with four channels of doubles it takes 32768 bytes.
  constexpr int maxPixels = 1024;
  const PxliRegion readable = state.readable();
  uint8_t patch[maxPixels * size];
  Cells<Work<T>> found;
  for (int n; column < end; column += n, dst += n * C) {
    // From the first or last cell on that has no pixel of the source in its neighbourhood, all are alike.
    const auto cellsOf = [&](const Line& line, int first, int length) {
      const auto cell = [&](int column) {
        // For ten pixels from 0 on and two taps, low is -2, whose neighbourhood ends at -1, and
        // high is 10, whose neighbourhood starts there. Limiting before the cast also keeps far
        // positions within an int.
        const double low = first - after - 1, high = first + length + before;
        return static_cast<int>(std::floor(std::min(std::max(low, line.at<double>(column)), high)));
      };
      // Positions run in one direction along a row, so the cells of the first and last one enclose
      // those between. The lambda sees n by reference, which is why n is set before each call.
      const auto [a, b] = std::minmax({cell(column), cell(column + n - 1)});
      return Span{a, b};
    };
    Span columns, rows;
    int width, height;
    n = std::min(end - column, blockSize);
    while (true) {
      columns = cellsOf(x, readable.x, readable.width);
      rows = cellsOf(y, readable.y, readable.height);
      width = columns.last - columns.first + taps;
      height = rows.last - rows.first + taps;
      // A steep or strongly reducing map spreads its neighbourhoods over a large part of the
      // source, and then fewer pixels are done at once. With four taps and a slope of 1 in both
      // directions, 64 pixels need 67 by 67, 32 need 35 by 35, and 16 fit with 19 by 19. A single
      // pixel needs taps * taps, so the loop ends.
      if (int64_t{width} * height <= maxPixels) break;
      n /= 2;
    }
    copyWithBorder<size>(reinterpret_cast<const uint8_t*>(src), step, readable,
                         reinterpret_cast<const uint8_t*>(border), {columns.first - before, columns.last + after},
                         {rows.first - before, rows.last + after}, patch);
    // The limits are the same cells that the copy was made for. It starts `before` pixels ahead of
    // the first cell, so offset 0 is where that cell's neighbourhood begins.
    findNeighbourhoods<false>(x, y, column, n, size, width * size, found, columns, rows);
    blend<layout>(patch, width * size, found, n, dst, filter);
  }
}

// Fills the pixels of a span, the first of which is at dst.
template <Layout layout, class T, PxliInterpolation interpolation>
void warpRow(const State& state, const T* src, ptrdiff_t step, const T* border, Span span, int row, T* dst) {
  constexpr int C = channels(layout), size = C * sizeof(T);
  const uint8_t* pixels = reinterpret_cast<const uint8_t*>(src);
  // The nearest pixel needs no neighbourhood, so this branch has no border parts and passes the
  // source size to the sampler.
  if constexpr (interpolation == interpNearest) {
    Positions at;
    for (int n, x = span.first; x <= span.last; x += n, dst += n * C) {
      n = std::min(span.last - x + 1, blockSize);
      AffineMap{state.toSource}(x, row, n, at);
      sampleNearest<size, size, Nearest::further>({{pixels}, 1, step, state.src}, at.x, at.y, n,
                                                  {reinterpret_cast<uint8_t*>(dst)});
    }
  } else {
    std::conditional_t<interpolation == interpLinear, LinearFilter<Order::steps>, CubicFilter> filter;
    if constexpr (interpolation != interpLinear) filter = state.cubic;
    constexpr int taps = filter.taps, before = taps / 2 - 1;
    const auto& m = state.toSource.m;
    // `row` counts in the whole destination, not in the tile. Together with positions that aren't
    // summed up, this makes tiles fit each other.
    const Line x = {m[0][0], m[0][1] * row + m[0][2]}, y = {m[1][0], m[1][1] * row + m[1][2]};
    const PxliRegion readable = state.readable();
    // The cells whose neighbourhoods may be read.
    const PxliRegion cells = {readable.x + before, readable.y + before, readable.width - taps + 1,
                              readable.height - taps + 1};
    // The border value doesn't count at the centres of the outermost pixels, where linear weights are 1 and 0.
    const Span image = spanInside(taps == 2 ? readable : cells, x, y, span), inner = spanInside(cells, x, y, image);
    // The span falls into up to five parts: border, edge, inside, edge, border. The edge parts
    // occur with linear weights, as at position 9 of ten pixels, where the neighbour at 10 weighs
    // 0: null has the edge pixel repeated there instead of the border value. For four taps `image`
    // and `inner` use the same cells, so those parts are empty.
    const auto fillBorder = [&](const T* border, int first, int end) {
      if (first < end) {
        blendAtBorder<layout>(state, filter, src, step, border, x, y, first, end,
                              dst + ptrdiff_t{first - span.first} * C);
      }
    };
    fillBorder(border, span.first, image.first);
    fillBorder(nullptr, image.first, inner.first);
    Cells<Work<T>> found;
    for (int n, column = inner.first; column <= inner.last; column += n) {
      n = std::min(inner.last - column + 1, blockSize);
      findNeighbourhoods<true>(x, y, column, n, size, step, found);
      // The base moves back by `before` rows and pixels, from the cell to the first pixel that the
      // filter weighs.
      blend<layout>(pixels - before * (step + size), step, found, n, dst + ptrdiff_t{column - span.first} * C, filter);
    }
    fillBorder(nullptr, inner.last + 1, image.last + 1);
    fillBorder(border, image.last + 1, span.last + 1);
  }
}

template <Layout layout, PxliInterpolation interpolation, class T>
PxlResult warpTile(const T* src, int srcStep, T* dst, int dstStep, PxliOffset dstOffset, PxliRoiSize dstSize,
                   const PxliWarpState* spec, Pxl8u* buffer) {
  constexpr int C = channels(layout);
  // Pointers and an empty size are dealt with before the state is looked at. `buffer` has to be
  // there, though nothing below uses it.
  if (PxlResult error = firstError(checkPointers(src, dst, spec, buffer), checkNotEmpty(dstSize))) return error;
  const State* found = stateIn(spec);
  if (!found) return pxlErrStateMismatch;
  const State& state = *found;
  // T and the channel count are fixed by the exported function, so a state made for others would
  // have the wrong pixel size, border value and filter.
  if (PxlResult error = firstError(
          require(state.interpolation == interpolation && state.type == pixelTypeOf<T> && state.channels == C,
                  pxlErrStateMismatch),
          checkSize(dstSize), require(srcStep % sizeof(T) == 0 && dstStep % sizeof(T) == 0, pxlErrStep),
          require(
              dstOffset.x >= 0 && dstOffset.y >= 0 && dstOffset.x < state.dst.width && dstOffset.y < state.dst.height,
              pxlErrOutOfRange),
          state.status)) {
    return error;
  }
  // Cuts the tile to the destination that the state was made for: with a width of 100 and an
  // offset of 90, a tile of 20 gets 10 columns. `dst` is the tile's first pixel, while the region
  // counts from the whole destination.
  const PxliRegion tile = {dstOffset.x, dstOffset.y, std::min(dstSize.width, state.dst.width - dstOffset.x),
                           std::min(dstSize.height, state.dst.height - dstOffset.y)};
  T value[C];
  const bool isConstant = state.kind() == borderConstant;
  for (int c = 0; c < C; ++c) {
    if constexpr (std::is_integral_v<T>) {
      value[c] = roundTo<T>(state.borderValue[c]);
    } else {
      value[c] = static_cast<T>(state.borderValue[c]);
    }
  }
  const Image<T> target(dst, dstStep);
  // Stays true only if no row of the tile met the covered quadrangle and nothing was filled
  // either.
  bool isEmpty = !state.fillsOutside();
  for (int y = 0; y < tile.height; ++y) {
    T* row = target.row(y);
    // `from` and `to` are columns of the whole destination, with `to` left out. Taking off tile.x
    // gives the place in the tile's row.
    const auto fill = [&](int from, int to) {
      for (T* p = row + ptrdiff_t{from - tile.x} * C; from < to; ++from, p += C) std::memcpy(p, value, sizeof value);
    };
    Span span = {tile.x, tile.x + tile.width - 1};
    // A replicated border reaches everywhere, so the full row is warped. Otherwise just the
    // covered part is, and what lies beside it is either filled with the border value or left
    // alone.
    if (state.kind() != borderReplicate) span = spanOf(state.covered, tile.y + y, tile);
    if (span.first > span.last) {
      if (isConstant) fill(tile.x, tile.x + tile.width);
      continue;
    }
    isEmpty = false;
    if (isConstant) {
      fill(tile.x, span.first);
      fill(span.last + 1, tile.x + tile.width);
    }
    // Null stands for no border value, and then the edge pixels are repeated where a neighbourhood
    // reaches beyond what may be read.
    warpRow<layout, T, interpolation>(state, src, srcStep, isConstant ? value : nullptr, span, tile.y + y,
                                      row + ptrdiff_t{span.first - tile.x} * C);
  }
  // This goes before the warning about a cut tile, so a tile that was cut and also got nothing
  // reports the latter.
  if (isEmpty) return pxlWarnQuadOutside;
  return tile.width < dstSize.width || tile.height < dstSize.height ? pxlWarnSizeAdjusted : pxlOk;
}

#define EXPORT(type, layout)                                                                    \
  PXLI_EXPORT_WARP(pxliWarpAffineNearest_##type##_##layout##R, warpTile<layout, interpNearest>) \
  PXLI_EXPORT_WARP(pxliWarpAffineLinear_##type##_##layout##R, warpTile<layout, interpLinear>)   \
  PXLI_EXPORT_WARP(pxliWarpAffineCubic_##type##_##layout##R, warpTile<layout, interpCubicTwoParam>)
// Each type gets three interpolations for one, three and four channels. The type in a name must
// fit the one that warpTile deduces, as that is compared with the state.
#define EXPORT_TYPE(type) EXPORT(type, C1) EXPORT(type, C3) EXPORT(type, C4)
EXPORT_TYPE(8u)
EXPORT_TYPE(16u)
EXPORT_TYPE(16s)
EXPORT_TYPE(32f)
EXPORT_TYPE(64f)
#undef EXPORT_TYPE
#undef EXPORT
PXLI_EXPORT_WARP(pxliWarpAffineGetSize, getSize)
PXLI_EXPORT_WARP(pxliWarpAffineNearestInit, initSimple<interpNearest>)
PXLI_EXPORT_WARP(pxliWarpAffineLinearInit, initSimple<interpLinear>)
PXLI_EXPORT_WARP(pxliWarpAffineCubicInit, initCubic)
PXLI_EXPORT_WARP(pxliWarpGetBufferSize, getBufferSize)
PXLI_EXPORT_WARP(pxliWarpGetBorderSize, getBorderSize)

}  // namespace
}  // namespace pxli
