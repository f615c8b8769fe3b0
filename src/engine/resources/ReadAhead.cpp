/*
 * Fills a shared store of assets and resolved templates on a worker, from which the loader takes
 * them by path. The worker follows the references in each JSON file it reads, so what a template
 * needs is stored before the template itself. One mutex guards the store, and it is held only to
 * look up, add or remove entries, not while a file is read.
 */
#include "engine/resources/ReadAhead.h"

#include <mutex>
#include <nlohmann/json.hpp>
#include <set>
#include <thread>
#include <unordered_map>

#include "engine/base/Statics.h"
#include "engine/base/Workers.h"
#include "engine/resources/Resources.h"
#include "engine/resources/TemplateResolver.h"
#include "engine/store/Files.h"

namespace Engine {

namespace {

struct State {
    std::mutex mutex;
    std::set<std::string> known;  // already processed, so mostly loaded by now
    std::unordered_map<std::string, std::unique_ptr<Asset>> assets;
    std::unordered_map<std::string, std::unique_ptr<Json>> templates;

    // The caller must hold the mutex. The known paths stay, so what is freed here isn't read ahead
    // again.
    void Free() {
        assets.clear();
        templates.clear();
    }
};
State& Get() {
    static auto* state = new State();
    return *state;
}

const Statics::Reset reset{[] {
    std::lock_guard lock(Get().mutex);
    Get().known.clear();
    Get().Free();
}};

template <class F>
void ForEachText(const Json& json, F&& visit) {
    if (json.is_string()) visit(json.get_ref<const std::string&>());
    else if (json.is_structured())
        for (const Json& part : json) ForEachText(part, visit);
}

}  // namespace

// The task starts during construction. It is the last member, so the paths and the flag are
// initialized before the worker uses them.
ReadAhead::ReadAhead(std::vector<std::string> wanted)
    : paths(std::move(wanted)), work(Workers::Run([this] {
          for (const std::string& path : paths) ReadWithDependencies(path);
      })) {}

ReadAhead::~ReadAhead() {
    // The worker uses this object's members, so it must have finished before they go away.
    isCancelled = true;
    while (!IsDone()) std::this_thread::sleep_for(std::chrono::microseconds(100));
    std::lock_guard lock(Get().mutex);
    Get().Free();
}

std::unique_ptr<Asset> ReadAhead::Take(const std::string& path) {
    std::lock_guard lock(Get().mutex);
    auto found = Get().assets.extract(path);
    return found ? std::move(found.mapped()) : nullptr;
}

std::unique_ptr<Json> ReadAhead::TakeTemplate(const std::string& path) {
    std::lock_guard lock(Get().mutex);
    auto found = Get().templates.extract(path);
    return found ? std::move(found.mapped()) : nullptr;
}

/// Errors aren't reported here; they will occur again when the file is loaded.
void ReadAhead::ReadWithDependencies(const std::string& path) {
    if (isCancelled) return;
    {
        std::lock_guard lock(Get().mutex);
        // Also ends the recursion when files refer to each other in a circle. The lock has its own
        // block because the recursive calls below lock the same mutex.
        if (!Get().known.insert(path).second) return;
    }
    try {
        const auto file = Resources::FindFile(path);
        if (!file) return;
        if (std::unique_ptr<Asset> asset = Resources::ReadFile(*file, path)) {
            std::lock_guard lock(Get().mutex);
            Get().assets.emplace(path, std::move(asset));
            return;
        }
        Json json = ParseJson(Files::ReadText(*file).value());
        const bool isTemplate = !json.contains("class");
        if (isTemplate) {
            TemplateResolver resolver(path);
            json = resolver.Resolve(json);
            // Nothing is stored then, so Resources::Create resolves the template again and logs
            // the errors.
            if (!resolver.Errors().empty()) return;
        }
        ForEachText(json, [this](std::string_view text) {
            // "@Meshes/Door" and "Meshes/Door" both lead to Meshes/Door; texts outside these
            // folders are skipped.
            if (text.starts_with('@')) text.remove_prefix(1);
            for (const char* folder : {"Prefabs/", "Meshes/", "Textures/"})
                if (text.starts_with(folder)) ReadWithDependencies(std::string(text));
        });
        if (!isTemplate) return;
        std::lock_guard lock(Get().mutex);
        Get().templates.emplace(path, std::make_unique<Json>(std::move(json)));
    } catch (const std::exception&) {
    }
}

}  // namespace Engine
