#include <benchmark/benchmark.h>

#include <cstdio>
#include <cstdlib>

namespace {

// One line for each figure: its name, value and unit. What a benchmark counts beside its time gets a line of
// its own.
class FigureReporter : public benchmark::BenchmarkReporter {
public:
    bool HasFailed = false;

    bool ReportContext(const Context&) override { return true; }

    void ReportRuns(const std::vector<Run>& runs) override {
        for (const Run& run : runs) {
            std::string name = run.benchmark_name();
            if (run.error_occurred) {
                std::printf("%s failed: %s\n", name.c_str(), run.error_message.c_str());
                HasFailed = true;
                continue;
            }
            const char* unit = benchmark::GetTimeUnitString(run.time_unit);
            std::printf("%s %.4g %s\n", name.c_str(), run.GetAdjustedRealTime(), unit);
            for (const auto& [counted, value] : run.counters) {
                std::printf("%s %.4g %s\n", name.c_str(), value.value, counted.c_str());
            }
        }
        std::fflush(stdout);
    }
};

}  // namespace

int main(int argc, char** argv) {
    // Without a graphics card two threads fill the pixels, whatever the machine has. The driver asks once.
    setenv("LP_NUM_THREADS", "2", true);
    benchmark::Initialize(&argc, argv);
    if (benchmark::ReportUnrecognizedArguments(argc, argv)) return 1;
    FigureReporter reporter;
    try {
        benchmark::RunSpecifiedBenchmarks(&reporter);
    } catch (const std::exception& error) {
        std::printf("failed: %s\n", error.what());
        return 1;
    }
    return reporter.HasFailed ? 1 : 0;
}
