#include "uikit/flow/SequencerState.h"

#include "framework/Services.h"
#include "uikit/IUiManager.h"

namespace Modules::UiKit::FlowKit {

void SequencerState::OnEnter() {
    OnEnterEvent.Raise();
    if (PrefabAlias.empty()) return;
    if (IsExclusiveUI) General::Services::GetRequiredService<IUiManager>()->ScreenManager().HideCurrent();
    screenStateEvents = std::make_shared<ScreenStateEvents>();
    screenStateEvents->OnHide().Add(this, &SequencerState::CloseState);
    if (const auto manager = General::Services::GetService<IUiManager>()) manager->Show(PrefabAlias, Settings, screenStateEvents);
}

void SequencerState::OnExit() {
    if (screenStateEvents) screenStateEvents->OnHide().Remove(this, &SequencerState::CloseState);
    OnExitEvent.Raise();
}

}  // namespace Modules::UiKit::FlowKit
