/*
 * Runs the registered benchmarks and prints one row for each run, through a reporter that takes
 * the place of the library's own output.
 */
#include <benchmark/benchmark.h>

#include <cstdio>

namespace {

// One line for each benchmark: its time and its ratio to the limit.
class Lines : public benchmark::BenchmarkReporter {
 public:
  bool ReportContext(const Context&) override {
    std::printf("%-40s %12s %8s\n", "", "microseconds", "ratio");
    return true;
  }
  void ReportRuns(const std::vector<Run>& runs) override {
    for (const Run& run : runs) {
      // The accumulated time is in seconds over all iterations: 0.002 s in 4 iterations prints as
      // 500.0. at() throws if a run has no counter named ratio.
      std::printf("%-40s %12.1f %8.2f\n", run.run_name.function_name.c_str(),
                  run.real_accumulated_time / static_cast<double>(run.iterations) * 1e6,
                  double{run.counters.at("ratio")});
      std::fflush(stdout);
    }
  }
};

}  // namespace

int main(int argc, char** argv) {
  benchmark::Initialize(&argc, argv);
  Lines lines;
  benchmark::RunSpecifiedBenchmarks(&lines);
}
