#pragma once
#include "uikit/flow/ISequencerState.h"

namespace Modules::UiKit {
class IUiManager;
}

namespace Modules::UiKit::FlowKit {

/// Notifies a state when its screen appears and disappears.
class ScreenStateEvents final : public IScreenStateEvents {
public:
    Event<>& OnShow() override { return onShow; }
    Event<>& OnHide() override { return onHide; }
    void Show() override { onShow.Raise(); }
    void Hide() override { onHide.Raise(); }

private:
    Event<> onShow, onHide;
};

/// A state that shows a screen or popup, and finishes when that starts to disappear.
class SequencerState : public ISequencerState {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    void StopWatchingScreen();

    std::shared_ptr<ScreenStateEvents> screenStateEvents;  // of the most recent screen
};

}  // namespace Modules::UiKit::FlowKit
