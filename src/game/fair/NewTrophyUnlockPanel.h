#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/base/LevelTypes.h"
#include "game/gui/ScreenAnimations.h"

namespace Mirovane::Gui {

/// Announces a new or upgraded trophy, on top of the trophy itself.
class NewTrophyUnlockPanel final : public Component {
public:
    using Callback = Delegate<void(NewTrophyUnlockPanel*)>;
    Event<NewTrophyUnlockPanel*> Continue;

    static NewTrophyUnlockPanel* Create(TrophyType trophyType);
    void Initialize(TrophyType trophyType);
    void Show() { screenAnimations->Show(); }
    void Hide(const Callback& callback);
    // Called by show animations that can also present an item. The trophy is already visible.
    void Animator_OnItemShow_Internal() {}

protected:
    void OnWake() override { screenAnimations = GetComponent<ScreenAnimations>(); }
    void OnEnable() override { Listen(continueButton->Click, &NewTrophyUnlockPanel::ContinueButton_OnClick); }

private:
    void ContinueButton_OnClick() { Continue.Raise(this); }

    Ref<Label> headerLabel;
    Ref<Button> continueButton;
    Ref<ScreenAnimations> screenAnimations;

    REFLECT_METHODS(Animator_OnItemShow_Internal)
    REFLECT(NewTrophyUnlockPanel, Component, headerLabel, continueButton)
};

}  // namespace Mirovane::Gui
