#pragma once
#include "engine/tween/Tweens.h"
#include "uikit/sounds/SoundSettings.h"
#include "uikit/templates/TemplateSetting.h"

namespace Modules::UiKit {

/// What the ready-made items want of the program's services. All of these may be missing.
struct TemplateServices {
    static void Play(const SoundSettings& sound);
    static void PlayKey(const std::string& key);
    static int SoftCurrency();
    static void AddSoftCurrency(int amount);
    static int Keys();
    static void AddKeys(int amount);
    /// Tells the analytics that a video has earned its reward.
    static void SendVideoReward(const std::string& placement);
    static void HideCurrentScreen();
    static void HideCurrentPopup();
};

/// Calls a method or a closure after so many seconds of the real clock, unless the owner is switched off before.
template <class Owner, class F>
void CallLater(Owner* owner, float seconds, F callback) {
    Engine::Tweens::Sequence(owner).Wait(seconds).Then(callback).SetClock(Engine::TweenClock::Unscaled);
}

}  // namespace Modules::UiKit
