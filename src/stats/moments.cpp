// Moments of images, and what is known from them: spatial, central and normalised moments and Hu's invariants.
#include "pxli/stats/moments.h"

#include <cmath>

#include "frame/checks.h"
#include "frame/export.h"
#include "frame/memory.h"
#include "stats/moment_sums.h"

namespace pxli {

// A state may lie at any address, and has one size in all builds.
template <class T, int formId>
struct [[gnu::packed]] MomentState {
  using Value = T;
  // Written to `id` by init() and compared by checkForm(), so that a state of one value type is
  // refused by the functions of the other.
  static constexpr int form = formId;

  int32_t id, hint;
  int32_t channelCount;  // -1 as long as there are no moments
  int32_t unused;
  // Same arrangement as three Moments, which moments() copies here in one piece. Entries whose
  // orders add up to more than 3 stay zero.
  T moments[3][4][4];  // by channel and orders in y and x
};

}  // namespace pxli

// They add no fields to the base, so its size holds for both. As distinct types they select Value
// and `form` in the templates below.
struct PxliMomentState_64f : pxli::MomentState<double, 33> {};
struct PxliMomentState_64s : pxli::MomentState<int64_t, 34> {};

namespace pxli {
namespace {

template <class State>
using Value = typename State::Value;

// Reads the state, so the pointer has to be checked in a statement before this one, not in the
// same firstError() list, whose arguments are all evaluated.
template <class State>
PxlResult checkForm(const State& state) {
  return require(state.id == State::form, pxlErrStateMismatch);
}

// States

constexpr int stateSize = 400;
// Four 32-bit fields and 3 * 4 * 4 values of 8 bytes: 16 + 384 = 400.
static_assert(sizeof(PxliMomentState_64f) == stateSize && sizeof(PxliMomentState_64s) == stateSize);

// The hint has no influence on the size.
PxlResult getStateSize(PxlHint, int* size) {
  if (PxlResult error = checkPointers(size)) return error;
  *size = stateSize;
  return pxlOk;
}

// The moments are left as they are; a channelCount of -1 keeps the queries from reading them.
template <class State>
PxlResult init(State* state, PxlHint hint) {
  if (PxlResult error = checkPointers(state)) return error;
  state->hint = hint;
  state->channelCount = -1;
  state->id = State::form;
  return pxlOk;
}

// The caller owns the new state and gives it back through release(). If memory runs out, *state is
// not touched.
template <class State>
PxlResult initAlloc(State** state, PxlHint hint) {
  if (PxlResult error = checkPointers(state)) return error;
  Memory<State> memory = allocElems<State>(1);
  if (!memory) return pxlErrNoMem;
  *state = memory.release();
  return init(*state, hint);
}

template <class State>
PxlResult release(State* state) {
  if (PxlResult error = checkPointers(state)) return error;
  // A state of the other form is reported and not freed.
  if (PxlResult error = checkForm(*state)) return error;
  pxlFree(state);
  return pxlOk;
}

template <Layout layout, class T, class State>
PxlResult moments(const T* src, int srcStep, PxliRoiSize roiSize, State* state) {
  if (PxlResult error = checkPointers(src, state)) return error;
  // In 64 bits, as the product can exceed an int: 2^30 pixels of four floats take 2^34 bytes.
  const int64_t rowSize = int64_t{roiSize.width} * channels(layout) * static_cast<int>(sizeof(T));
  if (PxlResult error = firstError(checkForm(*state), checkSteps(srcStep), checkSize(roiSize),
                                   require(srcStep >= rowSize, pxlErrStepTooSmall)))
    return error;
  // Sums of integers that no longer fit wrap around.
  Moments<std::conditional_t<std::is_integral_v<Value<State>>, uint64_t, double>> sums[3] = {};
  // Sums start from zero on each call, so a state holds the moments of the last image only, not of
  // several added together.
  addMoments<layout>(Image(src, srcStep), roiSize, sums);
  static_assert(sizeof sums == sizeof state->moments);
  // Copying bytes suits a state at any address and turns the unsigned sums into int64_t with the
  // same bits.
  std::memcpy(state->moments, sums, sizeof sums);
  // Set only after all checks have passed, so a failed call keeps the earlier moments and their
  // channel count.
  state->channelCount = colourCount(layout);
  return pxlOk;
}

// Queries

template <class State>
PxlResult checkChannel(const State& state, int channel) {
  // Before any moments are there the count is -1, and no channel from 0 up is below it.
  return require(channel >= 0 && channel < state.channelCount, pxlErrChannel);
}

// Comparing n with 3 - m rather than adding m + n avoids overflow for huge arguments, since m is
// known to be 0 to 3 by then.
PxlResult checkOrders(int m, int n) { return require(m >= 0 && n >= 0 && m <= 3 && n <= 3 - m, pxlErrSize); }

// The callers divide by the mass. A NaN fails this comparison too and is reported as a zero
// moment.
PxlResult checkMass(double mass) { return require(std::fabs(mass) > 0x1p-52, pxlErrZeroMoment); }

// Integers beyond 2^53 may be rounded here, which is why getSpatialMoment() avoids this conversion
// when it can.
template <class State>
Moments<double> momentsOf(const State& state, int channel) {
  Moments<double> result;
  for (int n = 0; n < 4; ++n) {
    for (int m = 0; m < 4; ++m) result.of[n][m] = static_cast<double>(state.moments[channel][n][m]);
  }
  return result;
}

// The empty or single Factor of the callers picks the overload: results in double are stored as
// they are, those in int64_t need a scale factor.
void store(double result, double* value) { *value = result; }
void store(double result, int64_t* value, int scaleFactor) {
  // Divides by 2^scaleFactor and then cuts off the fraction: 20 with a factor of 3 gives 2.5,
  // stored as 2. The clamp makes the negation possible for INT_MIN and changes no result, as
  // doubles span fewer than 3000 powers of two. NaN and results out of range become INT64_MIN.
  const double scaled = std::ldexp(result, -std::clamp(scaleFactor, -3000, 3000));
  *value = std::fabs(scaled) < 0x1p63 ? static_cast<int64_t>(scaled) : INT64_MIN;
}

template <class State, class... Factor>
PxlResult getSpatialMoment(const State* state, int m, int n, int channel, PxliOffset offset, Value<State>* value,
                           Factor... scaleFactor) {
  if (PxlResult error = checkPointers(state, value)) return error;
  if (PxlResult error = firstError(checkForm(*state), checkOrders(m, n), checkChannel(*state, channel))) return error;
  // Without a scale factor the fold over the empty pack is true, so then the offset alone decides.
  if (offset.x == 0 && offset.y == 0 && (... && (scaleFactor == 0))) {
    *value = state->moments[channel][n][m];  // Not every integer is a double.
  } else {
    // For example, m = 1, n = 0 and offset.x = 5 give 5 * M0[0] + M0[1].
    store(momentsOf(*state, channel).shifted(m, n, offset.x, offset.y), value, scaleFactor...);
  }
  return pxlOk;
}

// Needs a mass other than zero, which the callers ensure with checkMass(). (x, y) is the centre of
// mass; the formulas are shortened by x * M0[0] = M0[1]. Two pixels of value 1 at x = 0 and x = 2
// have M0[0] = 2, M0[1] = 2 and M0[2] = 4, so x = 1 and case 20 gives 4 - 1 * 2 = 2.
double centralMoment(const Moments<double>& moments, int m, int n) {
  const auto& [M0, M1, M2, M3] = moments.of;
  const double share = 1 / M0[0], x = M0[1] * share, y = M1[0] * share;
  switch (m * 10 + n) {
    case 0:
      return M0[0];
    case 2:
      return M2[0] - y * M1[0];
    case 3:
      return M3[0] + y * (2 * y * M1[0] - 3 * M2[0]);
    case 11:
      return M1[1] - x * M1[0];
    case 12:
      return M2[1] - x * M2[0] + 2 * y * (y * M0[1] - M1[1]);
    case 20:
      return M0[2] - x * M0[1];
    case 21:
      return M1[2] - y * M0[2] + 2 * x * (x * M1[0] - M1[1]);
    case 30:
      return M0[3] + x * (2 * x * M0[1] - 3 * M0[2]);
    // The first orders, 1 and 10, vanish about the centre of mass.
    default:
      return 0;
  }
}

template <class State, class... Factor>
PxlResult getCentralMoment(const State* state, int m, int n, int channel, Value<State>* value, Factor... scaleFactor) {
  if (PxlResult error = checkPointers(state, value)) return error;
  if (PxlResult error = firstError(checkForm(*state), checkOrders(m, n), checkChannel(*state, channel))) return error;
  const Moments<double> moments = momentsOf(*state, channel);
  if (PxlResult error = checkMass(moments.of[0][0])) return error;
  store(centralMoment(moments, m, n), value, scaleFactor...);
  return pxlOk;
}

// mass^-(order / 2 + 1), which takes the size of a picture out of its moments.
double normalizer(double mass, int order) {
  // A mass of 4 and order 3 give 1 / (4 * 4 * 2) = 1/32, which is 4^-2.5. Even orders need no
  // root.
  const double root = order % 2 == 0 ? 1 : std::sqrt(mass);
  return 1 / (order < 2 ? mass * root : mass * mass * root);
}

template <class State, class... Factor>
PxlResult storeNormalized(const State& state, int order, int channel, Value<State> moment, Value<State>* value,
                          Factor... scaleFactor) {
  const double mass = momentsOf(state, channel).of[0][0];
  if (PxlResult error = checkMass(mass)) return error;
  store(static_cast<double>(moment) * normalizer(mass, order), value, scaleFactor...);
  return pxlOk;
}

template <class State, class... Factor>
PxlResult getNormalizedSpatialMoment(const State* state, int m, int n, int channel, PxliOffset offset,
                                     Value<State>* value, Factor... scaleFactor) {
  // Only `value` is checked here; getSpatialMoment() checks the state before storeNormalized()
  // reads it.
  if (PxlResult error = checkPointers(value)) return error;
  Value<State> moment;
  // Factor{} is 0, so the moment arrives unscaled and the caller's factor is applied once, after
  // normalising.
  if (PxlResult error = getSpatialMoment(state, m, n, channel, offset, &moment, Factor{}...)) return error;
  return storeNormalized(*state, m + n, channel, moment, value, scaleFactor...);
}

template <class State, class... Factor>
PxlResult getNormalizedCentralMoment(const State* state, int m, int n, int channel, Value<State>* value,
                                     Factor... scaleFactor) {
  if (PxlResult error = checkPointers(value)) return error;
  Value<State> moment;
  // In the integer form the central moment has already lost its fraction here, before it is
  // normalised.
  if (PxlResult error = getCentralMoment(state, m, n, channel, &moment, Factor{}...)) return error;
  return storeNormalized(*state, m + n, channel, moment, value, scaleFactor...);
}

template <class State, class... Factor>
PxlResult getHuMoments(const State* state, int channel, Value<State>* values, Factor... scaleFactor) {
  if (PxlResult error = checkPointers(state, values)) return error;
  if (PxlResult error = firstError(checkForm(*state), checkChannel(*state, channel))) return error;
  const Moments<double> moments = momentsOf(*state, channel);
  const double mass = moments.of[0][0];
  if (PxlResult error = checkMass(mass)) return error;
  // The first two entries are never read, as eta() is called with orders adding up to 2 or 3 only.
  double scale[4] = {0, 0, normalizer(mass, 2), normalizer(mass, 3)};
  // The integer form multiplies by 1 / mass instead. Mathematically the factors are the same, but
  // the rounding can differ in the last bits.
  if constexpr (std::is_integral_v<Value<State>>) {
    const double share = 1 / mass;
    scale[2] = share * share;
    scale[3] = std::sqrt(share) * share * share;
  }
  // Unlike getNormalizedCentralMoment(), this stays in double throughout, so the integer form
  // loses fractions only in store().
  const auto eta = [&](int m, int n) { return centralMoment(moments, m, n) * scale[m + n]; };
  const double difference = eta(2, 0) - eta(0, 2), mixed = eta(1, 1);
  const double a = eta(3, 0) + eta(1, 2), b = eta(2, 1) + eta(0, 3);
  const double p = eta(3, 0) - 3 * eta(1, 2), q = 3 * eta(2, 1) - eta(0, 3);
  const double a2 = a * a, b2 = b * b;
  const double invariants[7] = {eta(2, 0) + eta(0, 2),
                                difference * difference + 4 * mixed * mixed,
                                p * p + q * q,
                                a2 + b2,
                                p * a * (a2 - 3 * b2) + q * b * (3 * a2 - b2),
                                difference * (a2 - b2) + 4 * mixed * a * b,
                                q * a * (a2 - 3 * b2) - p * b * (3 * a2 - b2)};
  // `values` needs room for seven results, all scaled alike. Integer results below 1 need a
  // negative factor to survive: 0.25 is stored as 0 with a factor of 0, but as 256 with -10.
  for (const double invariant : invariants) store(invariant, values++, scaleFactor...);
  return pxlOk;
}

#define EXPORT(form)                                                             \
  PXLI_EXPORT(pxliMomentGetStateSize_##form, getStateSize)                       \
  PXLI_EXPORT(pxliMomentInit_##form, init)                                       \
  PXLI_EXPORT(pxliMomentInitAlloc_##form, initAlloc)                             \
  PXLI_EXPORT(pxliMomentFree_##form, release)                                    \
  PXLI_EXPORT(pxliGetSpatialMoment_##form, getSpatialMoment)                     \
  PXLI_EXPORT(pxliGetCentralMoment_##form, getCentralMoment)                     \
  PXLI_EXPORT(pxliGetNormalizedSpatialMoment_##form, getNormalizedSpatialMoment) \
  PXLI_EXPORT(pxliGetNormalizedCentralMoment_##form, getNormalizedCentralMoment) \
  PXLI_EXPORT(pxliGetHuMoments_##form, getHuMoments)
EXPORT(64f)
EXPORT(64s)
#undef EXPORT
#define EXPORT(types, layout) PXLI_EXPORT(pxliMoments##types##_##layout##R, moments<layout>)
PXLI_C1_C3_AC4(EXPORT, 64f_8u)
PXLI_C1_C3_AC4(EXPORT, 64f_16u)
PXLI_C1_C3_AC4(EXPORT, 64f_32f)
PXLI_C1_C3_AC4(EXPORT, 64s_8u)
PXLI_C1_C3_AC4(EXPORT, 64s_16u)
#undef EXPORT

}  // namespace
}  // namespace pxli
