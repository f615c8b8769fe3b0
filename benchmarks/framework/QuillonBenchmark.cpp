/*
 * Measures the throughput of the JSON code in both directions. The inputs are made before the
 * loops: a large map of strings, and a list of small dictionaries with mixed values. Reading
 * parses the same text in each iteration, and the byte counts turn the times into bytes per
 * second.
 */
#include <benchmark/benchmark.h>

#include "engine/base/Random.h"
#include "framework/json/Json.h"

using namespace Engine;
using Quillon::JsonConvert;

namespace {

using GuidMap = OrderedMap<std::string, std::string>;

/// The map of 5,000 assets that is read at every start.
std::string GuidText() {
    GuidMap map;
    for (int i = 0; i < 5000; ++i) map[Random::NewGuid()] = "Assets/Resources/Textures/Targets/Target_" + std::to_string(i) + ".png";
    return JsonConvert::SerializeObject(map);
}

/// A typical server message: short members, many numbers.
Quillon::List Message() {
    // Each of the 2,000 items has an integer, a string, a fraction and a boolean. The weights go
    // up in quarters, so item 3 has 0.75.
    Quillon::List items;
    for (int i = 0; i < 2000; ++i)
        items.push_back(Quillon::Dictionary{
            {"id", i}, {"name", "item_" + std::to_string(i)}, {"weight", 0.25f * static_cast<float>(i)}, {"isNew", true}});
    return items;
}

void QuillonReadGuidMap(benchmark::State& state) {
    const std::string text = GuidText();
    for (auto _ : state) benchmark::DoNotOptimize(JsonConvert::DeserializeObject<GuidMap>(text));
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * text.size()));
}
BENCHMARK(QuillonReadGuidMap)->Unit(benchmark::kMillisecond);

void QuillonReadMessage(benchmark::State& state) {
    const std::string text = JsonConvert::SerializeObject(Message());
    // Reads into Any, so the types come from the text, unlike the map above, whose type is given.
    for (auto _ : state) benchmark::DoNotOptimize(JsonConvert::DeserializeObject<Any>(text));
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * text.size()));
}
BENCHMARK(QuillonReadMessage)->Unit(benchmark::kMillisecond);

void QuillonWriteMessage(benchmark::State& state) {
    const Quillon::List message = Message();
    size_t bytes = 0;
    // Adding up the sizes uses each result and also gives the number of bytes written.
    for (auto _ : state) bytes += JsonConvert::SerializeObject(message).size();
    state.SetBytesProcessed(static_cast<int64_t>(bytes));
}
BENCHMARK(QuillonWriteMessage)->Unit(benchmark::kMillisecond);

}  // namespace
