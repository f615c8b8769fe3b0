/*
 * Declares a popup that shows a copy of a reward object, together with the settings that supply
 * the object and a callback for its closing. The screen animations drive it: the end of showing
 * makes sure that closing is possible, and the end of hiding does the cleanup.
 */
#pragma once
#include "engine/ui/Button.h"
#include "uikit/ScreenAnimations.h"
#include "uikit/UiPopup.h"
#include "uikit/sounds/SoundSettings.h"
#include "uikit/templates/TemplateSetting.h"

namespace Modules::UiKit {

using Engine::Button;
using Engine::SceneObject;
using Engine::Transform;

// RewardObject serves as a prefab: the panel instantiates it and later destroys only its copy.
class INewItemUnlockPanelSettings : public IScreenSettings {
public:
    ABSTRACT_SETTING(Ref<SceneObject>, RewardObject)
    ABSTRACT_SETTING(Action, HideCallback)
};
class NewItemUnlockPanelSettings final : public INewItemUnlockPanelSettings {
    SETTING(Ref<SceneObject>, RewardObject)
    SETTING(Action, HideCallback)
};

/// Presents an item that was won. It can be closed once the item has appeared.
class NewItemUnlockPanel : public UiPopup {
public:
    void Initialize(ScreenSettings settings, ScreenStateEvents stateEvents) override;
    // Called by the clip that shows the panel.
    virtual void Animator_OnItemShow_Internal();

protected:
    void OnEnable() override;
    virtual void CloseButton_OnClick();

private:
    void MakeReward(SceneObject* prefab);
    // The last step of closing, run when the hide animation has ended and not on the click itself.
    void ScreenAnimations_OnHidden(ScreenAnimations&);

    Ref<Engine::AnimatorController> animatorController;
    Ref<Button> closeButton;
    Ref<Transform> rewardRoot;
    Ref<ScreenAnimations> screenAnimations;
    SoundSettings soundSettings;
    // Kept from Initialize until the panel has been hidden, since the settings themselves are not
    // stored.
    Action onHideCallback;
    // The panel's own copy of the reward. It is destroyed on closing or when a new one is made,
    // and is null in between.
    Ref<SceneObject> rewardObject;

    REFLECT_METHODS(Animator_OnItemShow_Internal)
    REFLECT(NewItemUnlockPanel, UiPopup, animatorController, closeButton, rewardRoot, screenAnimations, soundSettings)
};

}  // namespace Modules::UiKit
