#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "framework/abstraction/Advertising.h"
#include "game/base/Game.h"
#include "uikit/video/VideoRequestButton.h"

namespace Mirovane {

using Modules::General::AdActionResultType;
using Modules::General::IAdvertisingManager;

/// Shows a video for a reward. Its template says what it looks like afterwards.
class SingleRewardedVideoButton : public Modules::UiKit::VideoRequestButton {
    REFLECT(SingleRewardedVideoButton, VideoRequestButton)
};

/// The way on without a reward. It comes a little later than what it declines.
class NoThanksButton final : public Component {
public:
    template <class T, class Method>
    void AddListener(T* receiver, Method method) {
        noThanksButton->Click.Add(receiver, method);
    }
    template <class T, class Method>
    void RemoveListener(T* receiver, Method method) {
        noThanksButton->Click.Remove(receiver, method);
    }
    void SetVisible(bool visible);
    void SetEnabled(bool value) { noThanksButton->SetEnabled(value); }
    void SetInteractable(bool isOn) { noThanksButton->interactable = isOn; }

protected:
    void OnDestroy() override;

private:
    float showDelay = 0.3f;
    Ref<CanvasGroup> noThanksCanvasGroup;
    Ref<Button> noThanksButton;
    REFLECT(NoThanksButton, Component, showDelay, noThanksCanvasGroup, noThanksButton)
};

/// The same with a way to decline, unless its template has none.
class BaseRewardVideoButton : public SingleRewardedVideoButton {
public:
    Event<> OnSkipButtonClick;

    void SetInteractable(bool isOn) override;

protected:
    void OnEnable() override;
    void OnDisable() override;

    Ref<NoThanksButton> skipButton;

private:
    void SkipButton_OnClick();
    REFLECT(BaseRewardVideoButton, SingleRewardedVideoButton, skipButton)
};

/// Tells its screen how each video ended, and can give up waiting for one.
class CancellableRewardVideoButton final : public BaseRewardVideoButton {
public:
    Event<CancellableRewardVideoButton*, AdActionResultType> OnRewardedVideoButtonShow;

    const std::string& Placement() const { return placement; }
    /// With the way to decline, so that nobody can answer twice.
    void SetEnabled(bool value);
    void StopRewardRequest() { isTimerStarted = false; }
    void ResetButtonCondition() override;
    void OnRewardedVideoShow(AdActionResultType result) override;

private:
    REFLECT(CancellableRewardVideoButton, BaseRewardVideoButton)
};

}  // namespace Mirovane
