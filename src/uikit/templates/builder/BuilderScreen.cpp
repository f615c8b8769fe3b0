/*
 * Shows the builder's exit buttons, item unlock panel and decorations as BuilderService asks for
 * them through BuilderEvents. OnWake() caches the events, and OnEnable() subscribes to them and
 * resets the screen. Requests therefore take effect only once the screen is enabled. Button clicks
 * go back the same way, as events that the service answers.
 */
#include "uikit/templates/builder/BuilderScreen.h"

#include "engine/ui/UiTweens.h"
#include "framework/log/CustomDebug.h"
#include "uikit/templates/builder/BuilderDecorations.h"
#include "uikit/templates/builder/IBuilderService.h"

namespace Modules::UiKit::Builder {

void BuilderScreen::OnWake() {
    UiScreen::OnWake();
    if (const auto builder = IBuilderService::Find()) events = &builder->Events();
    HideExitButtons();
    unlockPanel->Hide(false);
}

void BuilderScreen::HideExitButtons() {
    continueButtonCanvasGroup->Owner().SetActive(false);
    closeButton->Owner().SetActive(false);
}

void BuilderScreen::OnEnable() {
    // Set in OnWake() only if a service was registered by then. Without it the screen switches
    // itself off before it subscribes to anything.
    if (!events) {
        General::CustomDebug::LogError("The builder's screen requires an IBuilderService");
        return Owner().SetActive(false);
    }
    Listen(continueButton->Click, &BuilderScreen::ContinueButton_OnClick);
    Listen(closeButton->Click, this, [this] { events->ClickClose(); });
    Listen(events->ContinueButtonRequested, &BuilderScreen::BuilderEvents_OnContinueButtonRequested);
    Listen(events->CloseButtonRequested, &BuilderScreen::BuilderEvents_OnCloseButtonRequested);
    Listen(events->ItemUnlockPanelRequested, &BuilderScreen::BuilderEvents_OnItemUnlockPanelRequested);
    Listen(unlockPanel->Finished, this, [](BuilderUnlockPanel* panel) { panel->Hide(true); });
    PrepareForShow();
    // Must follow PrepareForShow(), which hides the decorations. The service sets its mode before
    // opening the screen, so Mode() is already right here.
    ShowDecorations(IBuilderService::Get().Mode() == BuilderMode::FreeLook);
}

void BuilderScreen::PrepareForShow() {
    HideExitButtons();
    unlockPanel->Hide(false);
    ShowDecorations(false);
}

void BuilderScreen::ShowDecorations(bool isVisible) {
    if (auto* decorations = GetComponentInChildren<BuilderDecorations>(true)) decorations->SetActive(isVisible);
}

void BuilderScreen::OnDestroy() {
    if (continueButtonCanvasGroup) Tweens::Kill(continueButtonCanvasGroup);
    UiScreen::OnDestroy();
}

void BuilderScreen::ShowContinueButton() {
    continueButtonCanvasGroup->Owner().SetActive(true);
    continueButtonCanvasGroup->alpha = 0;
    Tweens::Fade(continueButtonCanvasGroup, 1, 0.3f);
}

void BuilderScreen::ContinueButton_OnClick() {
    // Hidden before the event is raised, because the service may start another show in response,
    // and that show ends by requesting this button again.
    continueButtonCanvasGroup->Owner().SetActive(false);
    events->ClickContinue();
}

void BuilderScreen::BuilderEvents_OnContinueButtonRequested() {
    closeButton->Owner().SetActive(false);
    ShowContinueButton();
}

void BuilderScreen::BuilderEvents_OnCloseButtonRequested() {
    // A fade started by ShowContinueButton() may still be running on the group that is hidden
    // next.
    Tweens::Kill(continueButtonCanvasGroup);
    continueButtonCanvasGroup->Owner().SetActive(false);
    closeButton->Owner().SetActive(true);
}

void BuilderScreen::BuilderEvents_OnItemUnlockPanelRequested(const std::string& itemId) {
    unlockPanel->Show();
    unlockPanel->SetItemId(itemId);
}

}  // namespace Modules::UiKit::Builder
