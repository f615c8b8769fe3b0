/*
 * Shows a state's screen and closes the state when that screen hides. With an empty PrefabAlias,
 * entering only raises the event, and the state stays until something else closes it.
 */
#include "uikit/flow/SequencerState.h"

#include "framework/Services.h"
#include "uikit/IUiManager.h"

namespace Modules::UiKit::FlowKit {

void SequencerState::OnEnter() {
    StopWatchingScreen();  // if it was suspended, and now starts again from the beginning
    OnEnterEvent.Raise();
    if (PrefabAlias.empty()) return;
    if (IsExclusiveUI) General::Services::GetRequiredService<IUiManager>()->ScreenManager().HideCurrent();
    screenStateEvents = std::make_shared<ScreenStateEvents>();
    // Subscribed before Show, so that a hide during that call isn't missed.
    screenStateEvents->OnHide().Add(static_cast<ISequencerState*>(this), &ISequencerState::CloseState);
    if (const auto manager = General::Services::GetService<IUiManager>()) manager->Show(PrefabAlias, Settings, screenStateEvents);
}

void SequencerState::OnExit() {
    // Without this, a later hide of the old screen would call CloseState and end whichever state
    // is current by then.
    StopWatchingScreen();
    OnExitEvent.Raise();
}

void SequencerState::StopWatchingScreen() {
    if (screenStateEvents) screenStateEvents->OnHide().Remove(static_cast<ISequencerState*>(this), &ISequencerState::CloseState);
}

}  // namespace Modules::UiKit::FlowKit
