// The orders in which 32f elements are added and compared.
//
// The order of additions is part of a result, down to its last bit; the order of comparisons decides between zeros of
// both signs and about NaN. Neither depends on where an image lies in memory. Integers give one result in any order.
#pragma once

#include "frame/rows.h"

namespace pxli {

// Partial results in the lanes of registers. A row is taken in blocks of registers that hold whole pixels, so a lane
// sees one channel only.
struct LaneOrder {
  int registers;  // in a block
  // The pixels after the last whole block: as long as there are `pixels` left, they go together to the registers from
  // `to` on. Where that rule ends, all the others go to the registers from `last` on.
  struct Rest {
    int pixels = 0, to = 0;
  } rest[3] = {};
  int last = 0;
};

// Sums in 32 bits start anew in each row. Registers that hold the same channels are joined as (0 + 1) + (2 + 3), then
// the four sums of a channel as (0 + 2) + (1 + 3).
template <int C>
constexpr LaneOrder rowSumOrder{};
template <>
inline constexpr LaneOrder rowSumOrder<1>{4, {{8, 0}, {4, 2}, {2, 3}}, 2};
template <>
inline constexpr LaneOrder rowSumOrder<3>{3};
template <>
inline constexpr LaneOrder rowSumOrder<4>{2};

// Products and squares of one channel.
constexpr LaneOrder rowProductOrder{4, {{2, 0}}};
constexpr LaneOrder rowSquareOrder{2, {{4, 0}, {2, 0}}};

// Extremes run over the whole region. Registers that hold the same channels meet first; of the four values of a channel
// that are left, extremePairs gives the first and second that meet, the third and fourth, and then the winners.
template <int C>
constexpr LaneOrder extremeOrder{};
template <>
inline constexpr LaneOrder extremeOrder<1>{2, {{4, 0}, {2, 0}}};
template <>
inline constexpr LaneOrder extremeOrder<3>{3};
template <>
inline constexpr LaneOrder extremeOrder<4>{2};

template <int C>
constexpr int extremePairs[C][4] = {};
template <>
inline constexpr int extremePairs<1>[1][4] = {{1, 3, 0, 2}};
template <>
inline constexpr int extremePairs<3>[3][4] = {{1, 3, 2, 0}, {2, 0, 3, 1}, {3, 1, 0, 2}};

// Norms in 32 bits run over the whole region, too. normPairs does for them what extremePairs does for extremes.
template <int C>
constexpr LaneOrder normOrder{1};
template <>
inline constexpr LaneOrder normOrder<1>{1, {{2, 0}}};
template <>
inline constexpr LaneOrder normOrder<3>{3, {{2, 0}}};

constexpr int normPairs[3][4] = {{0, 2, 1, 3}, {0, 2, 3, 1}, {0, 2, 3, 1}};

// Totals that run over the rows of a region. In each row the elements in whole blocks go in turns to partial sums, the
// first of which starts from the total; the sums are joined as ((0 + 2) + (4 + 6)) + ((1 + 3) + (5 + 7)). The elements
// after the last block are added to the total one by one.
struct TotalOrder {
  int totals;       // Neighbouring elements belong to different totals.
  int block;        // elements
  int partials[4];  // of each total
};

// Sums in 64 bits. One channel has two totals, of the even and of the odd pixels.
template <Layout layout>
constexpr TotalOrder sumOrder{};
template <>
inline constexpr TotalOrder sumOrder<C1>{2, 16, {8, 2}};
template <>
inline constexpr TotalOrder sumOrder<C3>{3, 24, {2, 2, 2}};
template <>
inline constexpr TotalOrder sumOrder<C4>{4, 8, {2, 2, 2, 2}};
template <>
inline constexpr TotalOrder sumOrder<AC4>{4, 32, {2, 2, 2, 2}};

// Dot products in 64 bits: several channels are added pixel after pixel.
template <Layout layout>
constexpr TotalOrder dotProductOrder{channels(layout), channels(layout), {1, 1, 1, 1}};
template <>
inline constexpr TotalOrder dotProductOrder<C1>{1, 8, {8}};

// Norms in 64 bits: of an image, of the difference of two images, and of the two that a relative norm divides. Mostly
// the pixels go in turns to two sums.
enum Norm { Inf, L1, L2 };

template <Layout layout>
constexpr TotalOrder inPairs{channels(layout), 2 * channels(layout), {2, 2, 2, 2}};

template <Norm norm, Layout layout>
constexpr TotalOrder valueOrder = norm == L1 ? sumOrder<layout> : inPairs<layout>;
template <Norm norm>
constexpr TotalOrder valueOrder<norm, C1>{2, 16, {4, 2}};

template <Norm norm, Layout layout>
constexpr TotalOrder differenceOrder = inPairs<layout>;
template <>
inline constexpr TotalOrder differenceOrder<L1, C1>{2, 4, {2, 2}};
template <>
inline constexpr TotalOrder differenceOrder<L2, C1>{1, 8, {4}};

template <Norm norm, Layout layout>
constexpr TotalOrder dividendOrder = differenceOrder<norm, layout>;
template <>
inline constexpr TotalOrder dividendOrder<L1, C1>{1, 8, {4}};
template <>
inline constexpr TotalOrder dividendOrder<L2, C1> = inPairs<C1>;

template <Norm norm, Layout layout>
constexpr TotalOrder divisorOrder = valueOrder<norm, layout>;
template <>
inline constexpr TotalOrder divisorOrder<L1, C1>{1, 8, {2}};
template <>
inline constexpr TotalOrder divisorOrder<L2, C1> = inPairs<C1>;

// Absolute differences under a template, in 32 bits.
constexpr TotalOrder templateOrder{1, 4, {4}};

}  // namespace pxli
