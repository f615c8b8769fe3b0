/*
 * Keeps a tab button's state and its two looks, while the owner of the tabs decides when the state
 * and the badge change.
 */
#pragma once
#include "engine/ui/Button.h"
#include "game/base/Game.h"

namespace Mirovane {

enum class ShopTabButtonState { Inactive, Active };
REFLECT_ENUM(ShopTabButtonState, Inactive, Active)

/// The appearance of a tab.
struct ShopTabButtonSettings {
    Ref<Sprite> background, icon;
    REFLECT_RECORD(ShopTabButtonSettings, background, icon)
};

/// A tab's button, with a badge if the tab contains something new.
class ShopTabButtonHandler final : public Component {
public:
    Engine::Button* Button() const { return button; }
    ShopTabButtonState State() const { return currentState; }
    void SetState(ShopTabButtonState state);
    // Switches the badge's whole scene object, independently of the active or inactive state.
    void UpdateContent(bool isNewItemAvailable) { newAvailableIcon->Owner().SetActive(isNewItemAvailable); }

protected:
    // Applies the remembered state, so the sprites match it even if SetState hasn't been called
    // yet.
    void OnWake() override { SetState(currentState); }

private:
    Ref<Engine::Button> button;
    Ref<Image> background, icon, newAvailableIcon;
    ShopTabButtonSettings activeStateSettings, inactiveStateSettings;
    // Not in the REFLECT list, unlike the looks.
    ShopTabButtonState currentState = ShopTabButtonState::Inactive;

    REFLECT(ShopTabButtonHandler, Component, button, background, icon, newAvailableIcon, activeStateSettings, inactiveStateSettings)
};

}  // namespace Mirovane
