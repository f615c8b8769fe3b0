/*
 * Keeps a stack of looks and applies the top one to the environment and the first light. The first
 * Push also saves the current look at the bottom, for Pop to bring back. Removing a look below the
 * top changes nothing on screen.
 */
#include "game/base/Daylight.h"

#include <algorithm>

#include "engine/base/Statics.h"
#include "engine/render/Light.h"

namespace Mirovane {

using namespace Engine;

namespace {
struct Entry {
    const Object* holder;
    Daylight::Look look;
};
std::vector<Entry> entries;  // the first entry is the original lighting
const Statics::Reset reset{[] { entries.clear(); }};

void Show(const Daylight::Look& look) {
    Environment::Current() = look.environment;
    if (Light* light = Light::First()) {
        light->color = look.sun;
        light->strength = look.sunStrength;
    }
}
}  // namespace

void Daylight::Push(const Object& holder, const Look& look) {
    if (entries.empty()) {
        const Light* light = Light::First();
        entries.push_back({nullptr, {Environment::Current(), light ? light->color : White, light ? light->strength : 1}});
    }
    entries.push_back({&holder, look});
    Show(look);
}

void Daylight::Pop(const Object& holder) {
    const auto found = std::find_if(entries.begin(), entries.end(), [&](const Entry& entry) { return entry.holder == &holder; });
    if (found == entries.end()) return;
    // Must be worked out before erase, which invalidates the iterator.
    const bool wasShown = found + 1 == entries.end();
    entries.erase(found);
    if (wasShown) Show(entries.back().look);
    // Only the original look is left and it is already shown. Dropping it makes the next Push save
    // the lighting afresh.
    if (entries.size() == 1) entries.clear();
}

}  // namespace Mirovane
