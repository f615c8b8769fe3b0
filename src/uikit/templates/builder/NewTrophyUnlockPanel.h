#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "uikit/ScreenAnimations.h"

namespace Modules::UiKit::Builder {

using namespace Engine;

/// Announces a new or upgraded trophy, on top of the trophy itself.
class NewTrophyUnlockPanel final : public Component {
public:
    using Callback = Delegate<void(NewTrophyUnlockPanel*)>;
    Event<NewTrophyUnlockPanel*> Continue;

    /// Created on the builder's screen; null if that isn't open.
    static NewTrophyUnlockPanel* Create(const std::string& trophyType);
    void Initialize(const std::string& trophyType);
    void Show() { screenAnimations->Show(); }
    void Hide(const Callback& callback);
    void Animator_OnItemShow_Internal() {}  // must exist, since the clips are shared with other panels that use it

protected:
    void OnWake() override { screenAnimations = GetComponent<ScreenAnimations>(); }
    void OnEnable() override { Listen(continueButton->Click, &NewTrophyUnlockPanel::ContinueButton_OnClick); }

private:
    void ContinueButton_OnClick() { Continue.Raise(this); }

    std::string headerLabelPrefix, headerLabelPostfix = " TROPHY", headerLabelUpgrade = "TROPHY UPGRADE";
    Ref<Label> headerLabel;
    Ref<Button> continueButton;
    Ref<ScreenAnimations> screenAnimations;
    REFLECT_METHODS(Animator_OnItemShow_Internal)
    REFLECT(NewTrophyUnlockPanel, Component, headerLabelPrefix, headerLabelPostfix, headerLabelUpgrade, headerLabel, continueButton)
};

}  // namespace Modules::UiKit::Builder
