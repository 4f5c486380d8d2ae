/*
 * Measures writing and reading about a megabyte of JSON. MakeDocument fills a document with random
 * rows from a fixed seed, so that both benchmarks work on the same content. Writing repeats ToJson
 * on it; reading turns it into text once and then parses that text again and again.
 */
#include <benchmark/benchmark.h>

#include "engine/data/random.h"
#include "engine/data/record.h"

namespace {

// A document of the kinds of rows that configuration and saved games are made of.
struct Row {
    std::string Key, Icon;
    OrNull<std::string> Note;
    int Level = 0, Cost = 0;
    int64_t Stamp = 0;
    double Profit = 0;
    float Speed = 0;
    bool IsOpen = false;
    OrNull<std::vector<float>> Factors;
    static void Fields(auto& f) {
        f("k", &Row::Key)("icon", &Row::Icon)("note", &Row::Note)("lvl", &Row::Level)("cost", &Row::Cost);
        f("ts", &Row::Stamp)("profit", &Row::Profit)("speed", &Row::Speed)("open", &Row::IsOpen);
        f("factors", &Row::Factors);
    }
};

// Holds each row twice, in a list and under its key, so that both shapes are measured.
struct Document {
    std::vector<Row> Rows;
    OrderedMap<std::string, Row> RowsByKey;
    static void Fields(auto& f) { f("rows", &Document::Rows)("byKey", &Document::RowsByKey); }
};

constexpr size_t Megabyte = 1 << 20;

Document MakeDocument() {
    Random random(1);
    Document document;
    for (size_t size = 0; size < Megabyte;) {
        Row row;
        row.Key = "station-" + std::to_string(random.Whole(0, 1 << 30));
        row.Icon = "Icon-Station-Tea";
        row.Level = random.Whole(0, 100);
        row.Cost = random.Whole(0, 1 << 30);
        row.Stamp = 1'700'000'000 + random.Whole(0, 1 << 30);
        row.Profit = random.Real(0.0, 1e9);
        row.Speed = random.Real(0.f, 2.f);
        row.Factors = {random.Real(0.f, 1.f), 0.5f, 1};
        // Each row is written twice, and once with its key before it. The 5 stands for the key's
        // two quotes, its colon, and a comma in each of the two collections.
        size += 2 * ToJson(row).size() + row.Key.size() + 5;
        // The copy has to come first, because the next line moves the row away.
        document.RowsByKey[row.Key] = row;
        document.Rows.push_back(std::move(row));
    }
    return document;
}

void WriteDocumentOf1MB(benchmark::State& state) {
    Document document = MakeDocument();
    for (auto _ : state) benchmark::DoNotOptimize(ToJson(document));
}
BENCHMARK(WriteDocumentOf1MB)->Unit(benchmark::kMillisecond);

void ReadDocumentOf1MB(benchmark::State& state) {
    std::string text = ToJson(MakeDocument());
    for (auto _ : state) {
        // A new one for each pass, so that no pass reads into the rows of the last.
        Document document;
        if (!FromJson(text, document)) state.SkipWithError("the document doesn't read");
    }
}
BENCHMARK(ReadDocumentOf1MB)->Unit(benchmark::kMillisecond);

}  // namespace
