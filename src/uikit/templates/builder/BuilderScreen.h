#pragma once
#include "uikit/UiScreen.h"
#include "uikit/templates/builder/BuilderUnlockPanel.h"
#include "uikit/templates/builder/NewTrophyUnlockPanel.h"

namespace Modules::UiKit::Builder {

using Engine::Button;
using Engine::CanvasGroup;

class BuilderEvents;

/// The user interface over the builder's park: exit buttons, and the choice of a new item.
class BuilderScreen final : public UiScreen {
public:
    Builder::NewTrophyUnlockPanel* NewTrophyUnlockPanel() const { return newTrophyUnlockPanel; }
    void ShowContinueButton();
    /// Removes what a previous show or free look may have left open.
    void PrepareForShow();

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void HideExitButtons();
    /// No-op if the template has none.
    void ShowDecorations(bool isVisible);
    void ContinueButton_OnClick();
    void BuilderEvents_OnContinueButtonRequested();
    void BuilderEvents_OnCloseButtonRequested();
    void BuilderEvents_OnItemUnlockPanelRequested(const std::string& itemId);

    Ref<CanvasGroup> continueButtonCanvasGroup;
    Ref<Button> continueButton, closeButton;
    Ref<BuilderUnlockPanel> unlockPanel;
    Ref<Builder::NewTrophyUnlockPanel> newTrophyUnlockPanel;
    BuilderEvents* events = nullptr;
    REFLECT(BuilderScreen, UiScreen, continueButtonCanvasGroup, continueButton, closeButton, unlockPanel, newTrophyUnlockPanel)
};

}  // namespace Modules::UiKit::Builder
