#pragma once
#include "uikit/flow/ISequencerState.h"

namespace Modules::UiKit {
class IUiManager;
}

namespace Modules::UiKit::FlowKit {

/// Lets a state hear when the item that it shows comes and goes.
class ScreenStateEvents final : public IScreenStateEvents {
public:
    Event<>& OnShow() override { return onShow; }
    Event<>& OnHide() override { return onHide; }
    void Show() override { onShow.Raise(); }
    void Hide() override { onHide.Raise(); }

private:
    Event<> onShow, onHide;
};

/// A state that shows a screen or popup of the kit, and is over when that begins to go.
class SequencerState : public ISequencerState {
public:
    void OnEnter() override;
    void OnExit() override;

private:
    std::shared_ptr<ScreenStateEvents> screenStateEvents;  // of what was shown last
};

}  // namespace Modules::UiKit::FlowKit
