#include "game/fair/FunFairPreloader.h"

#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "game/base/Paths.h"
#include "game/gui/ScreenService.h"

namespace Mirovane {

void FunFairPreloader::OnEnable() {
    Listen(ScreenBase::OnShowScreen(), this, [this](ScreenType type) {
        if (!paths.empty() || (type != ScreenType::Result && type != ScreenType::Result_bonus)) return;
        paths = {Paths::Screens::Get(ScreenType::FunFair), Paths::FunFair::Main};
        // What others are made of comes first.
        for (const char* folder : {"Prefabs/VFX/FunFair", "Prefabs/FunFair", "Textures/FunFair", "Meshes/FunFair"})
            for (std::string& path : Resources::List(folder))
                if (path != Paths::FunFair::Main) paths.push_back(std::move(path));
    });
}

void FunFairPreloader::OnUpdate() {
    static constexpr double Patience = 0.004;
    if (paths.empty()) return;
    for (const double start = Time::RealSinceStart(); !paths.empty() && Time::RealSinceStart() - start < Patience; paths.pop_back())
        Resources::Load<Object>(paths.back());
    if (paths.empty()) Destroy(this);
}

}  // namespace Mirovane
