// Prints the speed figures. Every measure runs in a process of its own, so that none finds what another has
// left behind, in memory or in the caches of the game.
#include <benchmark/benchmark.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <deque>
#include <sstream>
#include <thread>

namespace {

// These take minutes, and run only when the filter names them.
bool IsOfWeeks(std::string_view name) { return name.starts_with("WeeksOfPlay"); }

// These play for hours of game time. They run side by side, and count the processor's time for their own.
bool IsLongPlay(std::string_view name) {
    return name.starts_with("HourInTheShop") || name.starts_with("DoubleSpeed") ||
           name.starts_with("TournamentPlayed") || name.starts_with("FirstHours") || IsOfWeeks(name);
}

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
            double time = IsLongPlay(name) ? run.GetAdjustedCPUTime() : run.GetAdjustedRealTime();
            std::printf("%s %.4g %s\n", name.c_str(), time, benchmark::GetTimeUnitString(run.time_unit));
            for (const auto& [counted, value] : run.counters) {
                std::printf("%s %.4g %s\n", name.c_str(), value.value, counted.c_str());
            }
        }
    }
};

bool Succeeds(const std::string& name) {
    FigureReporter reporter;
    try {
        return benchmark::RunSpecifiedBenchmarks(&reporter, "^" + name + "$") == 1 && !reporter.HasFailed;
    } catch (const std::exception& error) {
        std::printf("%s failed: %s\n", name.c_str(), error.what());
        return false;
    }
}

// A measure under way in its process. Its lines wait in a pipe for their turn.
class Measuring {
public:
    explicit Measuring(std::string measure) : name(std::move(measure)) {
        int ends[2];
        if (pipe(ends) != 0 || (process = fork()) < 0) throw std::runtime_error("no process for " + name);
        if (process == 0) {
            dup2(ends[1], STDOUT_FILENO);
            std::exit(Succeeds(name) ? 0 : 1);
        }
        close(ends[1]);
        lines = ends[0];
    }

    // Waits for it and prints its lines; false when it has failed.
    bool Finish() {
        char text[4096];
        for (ssize_t size; (size = read(lines, text, sizeof text)) > 0;) std::fwrite(text, 1, size, stdout);
        close(lines);
        int status = 0;
        waitpid(process, &status, 0);
        if (WIFSIGNALED(status)) std::printf("%s failed: signal %d\n", name.c_str(), WTERMSIG(status));
        std::fflush(stdout);
        return status == 0;
    }

private:
    std::string name;
    pid_t process = 0;
    int lines = 0;
};

// Gives the number of those that have failed.
int Measure(const std::vector<std::string>& names, size_t atOnce) {
    int failed = 0;
    std::deque<Measuring> underWay;
    for (auto next = names.begin(); next != names.end() || !underWay.empty(); underWay.pop_front()) {
        while (next != names.end() && underWay.size() < atOnce) underWay.emplace_back(*next++);
        failed += !underWay.front().Finish();
    }
    return failed;
}

void SetFlag(std::string flag) {
    char* words[] = {flag.data(), flag.data()};
    int count = 2;
    benchmark::Initialize(&count, words);
}

// Those that the command line asks for, one a line.
std::stringstream WantedNames() {
    std::stringstream names;
    FigureReporter reporter;
    reporter.SetOutputStream(&names);
    SetFlag("--benchmark_list_tests=true");
    benchmark::RunSpecifiedBenchmarks(&reporter);
    SetFlag("--benchmark_list_tests=false");
    return names;
}

}  // namespace

int main(int argc, char** argv) {
    // Without a graphics card two threads fill the pixels, whatever the machine has. The driver asks once.
    setenv("LP_NUM_THREADS", "2", true);
    benchmark::Initialize(&argc, argv);
    if (benchmark::ReportUnrecognizedArguments(argc, argv)) return 1;
    std::vector<std::string> timed, longPlays;
    std::stringstream names = WantedNames();
    bool wantsWeeks = benchmark::GetBenchmarkFilter().find("Weeks") != std::string::npos;
    for (std::string name; std::getline(names, name);)
        if (!IsOfWeeks(name) || wantsWeeks) (IsLongPlay(name) ? longPlays : timed).push_back(name);
    int failed = Measure(timed, 1);
    failed += Measure(longPlays, std::max(1u, std::thread::hardware_concurrency()));
    return failed > 0;
}
