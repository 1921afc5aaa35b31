// Benchmarks as ratios to the limit that the machine sets.
#pragma once

#include <benchmark/benchmark.h>
#include <emmintrin.h>

#include <algorithm>
#include <chrono>
#include <cstring>
#include <limits>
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

// Memory that functions and copies work on. It is taken when it is first used: there are more benchmarks than room.
template <class T>
class Pixels {
 public:
  Pixels(size_t size, T value) : size_(size), value_(value) {}

  size_t size() const { return size_; }
  T* data() const {
    if (memory_.empty()) memory_.assign(size_, value_);
    return memory_.data();
  }
  T& operator[](size_t i) const { return data()[i]; }

 private:
  size_t size_;
  T value_;
  mutable std::vector<T> memory_;
};

template <class T = char>
Pixels<T> pixels(size_t elements, T value = T(1)) {
  return {elements, value};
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
