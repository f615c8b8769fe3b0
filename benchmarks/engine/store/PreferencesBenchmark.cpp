/*
 * Times reading, changing and flushing a preference while the store holds 500 other keys. Each
 * benchmark first creates a FilledPreferences, which directs the data folder to a temporary one
 * and fills it. Its destructor cleans up when the benchmark function returns, outside the timed
 * loop.
 */
#include <benchmark/benchmark.h>

#include <filesystem>

#include "engine/base/Program.h"
#include "engine/store/Preferences.h"

using namespace Engine;

namespace {

/// Preferences with 500 keys, in a folder of their own.
struct FilledPreferences {
    std::filesystem::path folder = std::filesystem::temp_directory_path() / "mirovane_preferences_benchmark";
    FilledPreferences() {
        // The folder has to be set before the first key is stored.
        Program::SetDataFolder(folder);
        std::filesystem::create_directories(folder);  // the previous run removed it
        for (int i = 0; i < 500; ++i) Preferences::SetString("some_longer_key_" + std::to_string(i), "value " + std::to_string(i));
    }
    ~FilledPreferences() {
        // Flushes while the folder still exists; after the removal there would be nowhere to
        // write.
        Preferences::Flush();
        std::filesystem::remove_all(folder);
    }
};

void PreferencesGet(benchmark::State& state) {
    const FilledPreferences preferences;
    Preferences::SetInt("current_level", 5);
    for (auto _ : state) benchmark::DoNotOptimize(Preferences::GetInt("current_level"));
}
BENCHMARK(PreferencesGet);

void PreferencesSet(benchmark::State& state) {
    const FilledPreferences preferences;
    int value = 0;
    for (auto _ : state) Preferences::SetInt("current_level", ++value);
}
BENCHMARK(PreferencesSet);

void PreferencesFlush(benchmark::State& state) {
    const FilledPreferences preferences;
    int value = 0;
    for (auto _ : state) {
        // Gives Flush() a change to write in each iteration. The measured time includes this call.
        Preferences::SetInt("current_level", ++value);
        Preferences::Flush();
    }
}
BENCHMARK(PreferencesFlush)->Unit(benchmark::kMicrosecond);

}  // namespace
