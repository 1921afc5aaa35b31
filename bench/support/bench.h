// Benchmarks as ratios to the limit that the machine sets.
#pragma once

#include <benchmark/benchmark.h>
#include <emmintrin.h>

#include <algorithm>
#include <chrono>
#include <cstring>
#include <functional>
#include <limits>
#include <random>
#include <string>
#include <vector>

#include "pxli.h"

namespace pxli::bench {

constexpr PxliRoiSize fullHd{1920, 1080};

inline double seconds(auto&& work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

// Registers a benchmark that runs `work` and `limit` in turn. Its "ratio" is the best time of the one to the best time
// of the other; both see the same machine.
template <class Work, class Limit>
void ratio(const std::string& name, Work work, Limit limit) {
  benchmark::RegisterBenchmark(name.c_str(),
                               [=](benchmark::State& state) {
                                 auto worker = work;  // with memory that is given back afterwards
                                 auto limiter = limit;
                                 worker();
                                 limiter();
                                 double bestWork = std::numeric_limits<double>::max(), bestLimit = bestWork;
                                 for (auto _ : state) {
                                   bestLimit = std::min(bestLimit, seconds(limiter));
                                   const double time = seconds(worker);
                                   bestWork = std::min(bestWork, time);
                                   state.SetIterationTime(time);
                                 }
                                 state.counters["ratio"] = bestWork / bestLimit;
                               })
      ->UseManualTime()
      ->MinTime(0.05);
}

// Memory that functions and copies work on. It is taken and filled when it is first used: there are more benchmarks
// than room.
template <class T>
class Pixels {
 public:
  using Fill = std::function<void(std::vector<T>&)>;
  Pixels(size_t size, Fill fill) : size_(size), fill_(std::move(fill)) {}

  size_t size() const { return size_; }
  T* data() const {
    if (memory_.empty()) memory_.resize(size_), fill_(memory_);
    return memory_.data();
  }
  T& operator[](size_t i) const { return data()[i]; }

 private:
  size_t size_;
  Fill fill_;
  mutable std::vector<T> memory_;
};

template <class T = char>
Pixels<T> pixels(size_t elements, T value = T(1)) {
  return {elements, [value](std::vector<T>& memory) { std::fill(memory.begin(), memory.end(), value); }};
}

// What a picture shows: tables, histograms and branches are faster on some than on others.
enum Scene { noise, smooth, constant };

// A picture of bytes, or of other elements with values from 0 to `range`.
template <class T>
Pixels<T> picture(PxliRoiSize size, int channels, Scene scene, double range = 255) {
  const size_t row = static_cast<size_t>(size.width) * channels;
  return {row * size.height, [=](std::vector<T>& memory) {
            std::minstd_rand bits;
            for (size_t i = 0; i < memory.size(); ++i) {
              const double across = static_cast<double>(i % row) / static_cast<double>(row);
              const double down = static_cast<double>(i) / static_cast<double>(memory.size());
              const double random = static_cast<double>(bits()) / static_cast<double>(std::minstd_rand::max());
              const double values[] = {random, 0.45 * across + 0.45 * down + 0.02 * random, 0.5};
              memory[i] = static_cast<T>(values[scene] * range);
            }
          }};
}

// The ratio to copying the same bytes: a copy reads and writes each byte, so it copies half of what `work` reads and
// writes, and at least what it writes.
template <class Work>
void ratioToCopy(const std::string& name, size_t bytesRead, size_t bytesWritten, Work work) {
  const size_t bytes = std::max(bytesWritten, (bytesRead + bytesWritten) / 2);
  ratio(name, work, [from = pixels(bytes), to = pixels(bytes)]() mutable {
    std::memcpy(to.data(), from.data(), to.size());
    benchmark::DoNotOptimize(to.data());
    benchmark::ClobberMemory();
  });
}

// The ratio to copying the 8u image of 1920 x 1080, for functions whose limit is their arithmetic.
template <class Work>
void ratioToPicture(const std::string& name, Work work) {
  constexpr size_t bytes = static_cast<size_t>(fullHd.width) * fullHd.height;
  ratioToCopy(name, bytes, bytes, work);
}

// The ratio to reading as many bytes once, for functions that reduce images to a few numbers.
template <class Work>
void ratioToRead(const std::string& name, size_t bytesRead, Work work) {
  ratio(name, work, [memory = pixels<__m128i>(bytesRead / 16, _mm_set1_epi8(1))] {
    const __m128i* words = memory.data();
    __m128i bits[4] = {};
    for (size_t i = 0; i + 4 <= memory.size(); i += 4) {
      for (int k = 0; k < 4; ++k) bits[k] |= words[i + k];
    }
    __m128i all = (bits[0] | bits[1]) | (bits[2] | bits[3]);
    benchmark::DoNotOptimize(all);
  });
}

}  // namespace pxli::bench
