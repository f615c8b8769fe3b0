#include "game/base/Daylight.h"

#include <algorithm>

#include "engine/base/Statics.h"
#include "engine/render/Light.h"

namespace Mirovane {

using namespace Engine;

namespace {
struct Held {
    const Object* holder;
    Daylight::Look look;
};
std::vector<Held> looks;  // the first entry is the original lighting
const Statics::Reset reset{[] { looks.clear(); }};

void Show(const Daylight::Look& look) {
    Environment::Current() = look.environment;
    if (Light* light = Light::Current()) {
        light->color = look.sun;
        light->strength = look.sunStrength;
    }
}
}  // namespace

void Daylight::Push(const Object& holder, const Look& look) {
    if (looks.empty()) {
        const Light* light = Light::Current();
        looks.push_back({nullptr, {Environment::Current(), light ? light->color : White, light ? light->strength : 1}});
    }
    looks.push_back({&holder, look});
    Show(look);
}

void Daylight::Pop(const Object& holder) {
    const auto found = std::find_if(looks.begin(), looks.end(), [&](const Held& held) { return held.holder == &holder; });
    if (found == looks.end()) return;
    const bool wasShown = found + 1 == looks.end();
    looks.erase(found);
    if (wasShown) Show(looks.back().look);
    if (looks.size() == 1) looks.clear();
}

}  // namespace Mirovane
