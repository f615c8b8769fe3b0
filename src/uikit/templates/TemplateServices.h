#pragma once
#include "engine/tween/Tweens.h"
#include "uikit/sounds/SoundSettings.h"
#include "uikit/templates/TemplateSetting.h"

namespace Modules::UiKit {

class UiPopup;
class UiScreen;

/// The services that the ready-made screens use. All are optional.
struct TemplateServices {
    static void Play(const SoundSettings& sound);
    static void PlayKey(const std::string& key);
    static int SoftCurrency();
    static void AddSoftCurrency(int amount);
    static int Keys();
    static void AddKeys(int amount);
    /// Reports to analytics that a video earned its reward.
    static void SendVideoReward(const std::string& placement);
    /// False from when it starts to disappear, whether the player or the program has closed it.
    static bool IsOpen(const UiScreen& screen);
    /// Hides it if it is still open, then calls back. Pass the callback here: hiding may already show the next screen, even
    /// the same one with other settings.
    static void Hide(UiScreen& screen, Action onHidden = {});
    static void Hide(UiPopup& popup, Action onHidden = {});
};

/// Calls a method or lambda after a delay in real time. Tweens::Kill(owner) cancels it.
template <class Owner, class F>
void CallLater(Owner* owner, float seconds, F callback) {
    Engine::Tweens::Sequence(owner).Wait(seconds).Then(callback).SetClock(Engine::TweenClock::Unscaled);
}

}  // namespace Modules::UiKit
