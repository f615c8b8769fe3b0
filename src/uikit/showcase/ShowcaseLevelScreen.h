#pragma once
#include "engine/effects/ParticleSystem.h"
#include "uikit/templates/IngameScreenBase.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit::Showcase {

using Engine::ParticleSystem;
using Engine::Transform;

class LevelSettings final : public IScreenSettings {
public:
    int keys = 0;          // that the player has
    IntAction onFinished;  // with the stars
    Action onSettingsClicked;
};

/// A level in a few taps: the thing breaks when it was hit often enough, and who is fast gets more stars.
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
    Ref<Transform> thing;
    Ref<ParticleSystem> hitEffect, breakEffect;
    std::vector<std::string> hitSounds;
    std::shared_ptr<LevelSettings> settings;
    int hits = 0;
    float time = 0;  // since the first hit

    REFLECT(ShowcaseLevelScreen, IngameScreenBase, target, thing, hitEffect, breakEffect, hitSounds)
};

}  // namespace Modules::UiKit::Showcase
