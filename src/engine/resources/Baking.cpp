#include "engine/resources/Baking.h"

#include <sys/stat.h>

#include <algorithm>
#include <atomic>
#include <set>

#include "engine/base/Log.h"
#include "engine/base/Workers.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"

namespace Engine {

static std::vector<void (*)(Baking&)>& Steps() {
    static auto* steps = new std::vector<void (*)(Baking&)>();
    return *steps;
}

Baking::Step::Step(void (*addFiles)(Baking&)) { Steps().push_back(addFiles); }

struct CompiledAssetReader {
    std::string folder, extension;
    Baking::CompiledAsset::Read read;
};
static std::vector<CompiledAssetReader>& CompiledAssets() {
    static auto* readers = new std::vector<CompiledAssetReader>();
    return *readers;
}

Baking::CompiledAsset::CompiledAsset(std::string folder, std::string extension, Read read) {
    CompiledAssets().push_back({std::move(folder) + "/", std::move(extension), read});
}

std::unique_ptr<Asset> Baking::LoadCompiled(const std::string& path) {
    for (const CompiledAssetReader& each : CompiledAssets())
        if (path.starts_with(each.folder))
            for (const std::filesystem::path& folder : Resources::Folders()) {
                const std::filesystem::path file = folder / (path + each.extension);
                if (std::error_code error; !std::filesystem::exists(file, error)) continue;
                if (auto asset = each.read(file)) return asset;
            }
    return nullptr;
}

/// Its time is that of the build's start. Deleted at the end, like all files that no step produces.
static constexpr const char* StartFile = "started";

Baking::Baking(std::filesystem::path sourceFolder, std::filesystem::path target)
    : sourceFolder(std::move(sourceFolder)), target(std::move(target)) {
    std::filesystem::create_directories(this->target);
    Files::WriteText(this->target / StartFile, "");
}

bool Baking::IsUpToDate(const std::filesystem::path& file, const std::vector<std::filesystem::path>& sources) {
    // Uses the time of the last status change, since files that are moved, unpacked or restored keep their old
    // modification time.
    const auto getChangeTime = [](const std::filesystem::path& path) -> std::optional<std::pair<time_t, long>> {
        struct stat status;
        if (stat(path.c_str(), &status) != 0) return std::nullopt;
        return std::pair(status.st_ctim.tv_sec, status.st_ctim.tv_nsec);
    };
    const auto builtTime = getChangeTime(file);
    return builtTime &&
           std::ranges::all_of(sources, [&](const std::filesystem::path& source) { return getChangeTime(source) <= builtTime; });
}

void Baking::Add(std::string file, std::vector<std::filesystem::path> sources, Make make, bool onMainThread) {
    std::filesystem::path path = target / file;
    files.push_back(path);
    if (!IsUpToDate(path, sources)) outdated.push_back({std::move(path), std::move(sources), std::move(make), onMainThread});
}

bool Baking::Run() {
    bool succeeded = true;
    // Like the game, steps load content without its mistakes and only log them. The build should stop at them.
    Log::Capture outer;
    outer = Log::SetCapture([&](const LogEntry& entry) {
        succeeded &= entry.level < LogLevel::Error;
        if (outer) outer(entry);
    });
    for (void (*step)(Baking&) : Steps()) Guarded("baking", nullptr, [&] { step(*this); });
    Log::SetCapture(std::move(outer));

    std::atomic<bool> areAllMade = true;
    const auto make = [&](const File& file) {
        const bool isMade = Guarded(file.path.string(), nullptr, [&] {
            std::filesystem::create_directories(file.path.parent_path());
            const std::filesystem::path fresh = file.path.parent_path() / ("new_" + file.path.filename().string());
            file.make(fresh);
            // The result would seem to be newer than a change that it may not contain.
            if (!IsUpToDate(target / StartFile, file.sources))
                throw InvalidOperationError("A source was changed during the build; build again");
            std::filesystem::rename(fresh, file.path);
        });
        if (!isMade) areAllMade = false;
    };
    const auto firstOnMainThread =
        std::stable_partition(outdated.begin(), outdated.end(), [](const File& file) { return !file.onMainThread; });
    Workers::ForEach(static_cast<size_t>(firstOnMainThread - outdated.begin()), [&](size_t i) { make(outdated[i]); });
    std::for_each(firstOnMainThread, outdated.end(), make);

    // Delete files that no step produces any more, since they could still be loaded by path.
    const std::set<std::filesystem::path> current(files.begin(), files.end());
    for (const std::filesystem::path& file : Files::FindFiles(target))
        if (succeeded && !current.contains(file)) std::filesystem::remove(file);
    return succeeded && areAllMade;
}

}  // namespace Engine
