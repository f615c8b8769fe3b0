#pragma once
#include "engine/base/Reflect.h"
#include "framework/abstraction/AbTest.h"

namespace Modules::UiKit::FlowKit {

/// At which levels the ready-made screens offer a video.
struct MirovaneFlowAbTestPlacementsPreset {
    static const General::RvPlacementAbTestData BuilderDecorAbTestData, SingleChestAbTestData, ResultStarsAbTestData, ResultCoinsAbTestData,
        PowerMeterAbTestData, ThreeItemShopAbTestData;
};

class MirovaneFlowAbTestData final : public Engine::Object, public General::IAbTestRewardSettingsData {
public:
    std::vector<General::RvPlacementAbTestData> mirovaneFlowRewardSettings;

    MirovaneFlowAbTestData();
    const std::vector<General::RvPlacementAbTestData>& GetRewardsSettings() override { return mirovaneFlowRewardSettings; }
    /// Adds the presets that a remote list leaves out, since the flow needs them all.
    void AfterRead();

    REFLECT(MirovaneFlowAbTestData, Engine::Object, mirovaneFlowRewardSettings)
};

}  // namespace Modules::UiKit::FlowKit
