#include "game/fair/FunFairPreloader.h"

#include <chrono>

#include "engine/resources/Resources.h"
#include "game/ServicesHub.h"
#include "game/base/Paths.h"
#include "game/base/PlayerDataService.h"
#include "game/gui/ScreenService.h"

namespace Mirovane {

void FunFairPreloader::OnEnable() {
    Listen(ScreenBase::OnShowScreen(), this, [this](ScreenType type) {
        // A beginner has no way to the fair yet, and his first level shall run smoothly.
        const bool isBeginner = ServicesHub::Instance().PlayerDataService().CurrentLevel() == 1;
        const bool isMoment =
            type == ScreenType::Result || type == ScreenType::Result_bonus || (type == ScreenType::Grinding && !isBeginner);
        if (!isMoment || !paths.empty()) return;
        paths = {Paths::Screens::Get(ScreenType::FunFair), Paths::FunFair::Main};
        // What others are made of comes first.
        for (const char* folder : {"Prefabs/VFX/FunFair", "Prefabs/FunFair", "Textures/FunFair", "Meshes/FunFair"})
            for (std::string& path : Resources::List(folder))
                if (path != Paths::FunFair::Main) paths.push_back(std::move(path));
    });
}

void FunFairPreloader::OnUpdate() {
    using Clock = std::chrono::steady_clock;  // it is the machine that is spared, not the player
    static constexpr auto Patience = std::chrono::milliseconds(4);
    if (paths.empty()) return;
    for (const auto start = Clock::now(); !paths.empty() && Clock::now() - start < Patience; paths.pop_back())
        Resources::Load<Object>(paths.back());
    if (paths.empty()) Destroy(this);
}

}  // namespace Mirovane
