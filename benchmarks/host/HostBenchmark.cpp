/*
 * Measures the storage layer: encoding and decoding Base64 through streams, and saving a data
 * model to disk. Encoding writes to the null device, while decoding reads back a temporary file
 * that it prepared before the loop.
 */
#include <benchmark/benchmark.h>

#include <filesystem>

#include "host/io/Base64Stream.h"
#include "host/io/FileStream.h"
#include "host/serialization/BsonSerializer.h"
#include "host/storage/CommonFileSystemStorage.h"
#include "host/storage/FileSystemDataSource.h"

using namespace Modules::Vessik;
using Io::Base64::Base64Stream;
using Io::Base64::Base64StreamMode;

namespace {

// Shared by Base64Decode and SaveDataModel. Each deletes it at its end, so the next one doesn't
// find foreign data.
const std::filesystem::path file = std::filesystem::temp_directory_path() / "mirovane_host_benchmark.dat";

void Base64Encode(benchmark::State& state) {
    const std::vector<uint8_t> bytes(16 << 20, 0xA7);
    for (auto _ : state) {
        Io::FileStream inner("/dev/null", Io::FileStream::Mode::Create);
        Base64Stream stream(inner, Base64StreamMode::Encode);
        stream.Write(bytes);
        // Part of the work: 16,777,216 bytes in groups of three leave one over, which can be
        // encoded only once the stream knows that no more will follow.
        stream.Dispose();
    }
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * bytes.size()));
}
BENCHMARK(Base64Encode)->Unit(benchmark::kMillisecond);

void Base64Decode(benchmark::State& state) {
    std::vector<uint8_t> bytes(16 << 20, 0xA7);
    Io::FileStream text(file, Io::FileStream::Mode::Create);
    // The temporary stream is destroyed at the end of this statement, before the file under it is
    // closed.
    Base64Stream(text, Base64StreamMode::Encode).Write(bytes);
    text.Dispose();
    for (auto _ : state) {
        Io::FileStream inner(file, Io::FileStream::Mode::Open);
        benchmark::DoNotOptimize(Base64Stream(inner, Base64StreamMode::Decode).Read(bytes));
    }
    // Counts decoded bytes. The text that is read is a third longer, about 22.4 million
    // characters.
    state.SetBytesProcessed(static_cast<int64_t>(state.iterations() * bytes.size()));
    std::filesystem::remove(file);
}
BENCHMARK(Base64Decode)->Unit(benchmark::kMillisecond);

struct Saved : Storage::DataModel {
    std::vector<std::string> Lines;
    REFLECT(Saved, DataModel, Lines)
};

/// Saves a 100 KB model to disk.
void SaveDataModel(benchmark::State& state) {
    Storage::FileSystemDataSource<Saved> source("", file, std::make_shared<Storage::CommonFileSystemStorage>(),
                                                std::make_shared<Serialization::BsonSerializer>(), Storage::StorageScope::Local,
                                                Storage::DataSourceBackupMode::KeepPreviousCopy);
    source.Load();
    // The strings hold 90,000 characters. BSON adds about 10 bytes to each for its type, index,
    // length and terminators, which gives roughly 100 KB.
    source.Model()->Lines.assign(1000, std::string(90, 'x'));
    for (auto _ : state) source.Save();
    source.Delete();
}
BENCHMARK(SaveDataModel)->Unit(benchmark::kMillisecond);

}  // namespace
