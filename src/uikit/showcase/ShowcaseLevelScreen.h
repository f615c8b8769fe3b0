#pragma once
#include "engine/effects/ParticleSystem.h"
#include "uikit/templates/IngameScreenBase.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit::Showcase {

using Engine::ParticleSystem;
using Engine::Transform;

class LevelSettings final : public IScreenSettings {
public:
    int keys = 0;          // the player's current number
    IntAction onFinished;  // called with the number of stars
    Action onSettingsClicked;
};

/// A minimal level: an object breaks after enough taps, and fast players get more stars.
class ShowcaseLevelScreen final : public IngameScreenBase {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;

protected:
    void OnEnable() override;
    void OnUpdate() override;
    void SettingsButton_OnClick() override { settings->onSettingsClicked.Call(); }

private:
    static constexpr int HitsToBreak = 8;
    void Target_OnClick();
    int Stars() const { return time < 4 ? 3 : time < 7 ? 2 : 1; }

    Ref<Button> target;
    Ref<Transform> breakable;
    Ref<ParticleSystem> hitEffect, breakEffect;
    std::vector<std::string> hitSounds;
    std::shared_ptr<LevelSettings> settings;
    int hits = 0;
    float time = 0;  // since the first tap

    REFLECT(ShowcaseLevelScreen, IngameScreenBase, target, breakable, hitEffect, breakEffect, hitSounds)
};

}  // namespace Modules::UiKit::Showcase
