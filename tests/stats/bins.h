// Histograms by their definition, one bin after the other.
#pragma once

#include "stats/values.h"

namespace pxli::test {

template <class T>
using Level = std::conditional_t<std::is_integral_v<T>, int, float>;

// Bins of up to four channels, and their arrays as functions take them.
template <class T>
struct Bins {
  std::vector<Level<T>> levels[4];
  std::vector<int> counts[4];
  Level<T>* levelsOf[4];
  int* hist[4];
  int nLevels[4];

  // Channel c has the levels from place c % size of `sets`.
  explicit Bins(const std::vector<std::vector<Level<T>>>& sets) {
    for (size_t c = 0; c < 4; ++c) {
      levels[c] = sets[c % sets.size()];
      levelsOf[c] = levels[c].data();
      nLevels[c] = static_cast<int>(levels[c].size());
      counts[c].assign(nLevels[c] - 1, -1);
      hist[c] = counts[c].data();
    }
  }

  void expectCountsOf(const TestImage<T>& src, Layout layout) const {
    for (int c = 0; c < 4; ++c) {
      for (int k = 0; k < nLevels[c] - 1; ++k) {
        int want = 0;
        for (int y = 0; y < src.height() && c < results(layout); ++y) {
          for (int x = c; x < src.width(); x += layout.channels)
            want += levels[c][k] <= src.at(x, y) && src.at(x, y) < levels[c][k + 1];
        }
        ASSERT_EQ(counts[c][k], c < results(layout) ? want : -1)
            << "channel " << c << ", from " << levels[c][k] << " to " << levels[c][k + 1];
      }
    }
  }
};

}  // namespace pxli::test
