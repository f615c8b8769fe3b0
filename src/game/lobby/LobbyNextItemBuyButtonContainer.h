/*
 * Joins two variants of the buy button into one control that can also offer itself for bouncing.
 * Refresh picks the active variant; OnStart runs it once so that the choice is made before the
 * money first changes.
 */
#pragma once
#include "engine/animation/Animator.h"
#include "game/gui/SingleButtonBounceResolver.h"
#include "game/lobby/LobbyNextItemBuyButton.h"

namespace Mirovane::Gui {

/// The button for the next lobby item, with variants for affordable and too expensive.
class LobbyNextItemBuyButtonContainer final : public Component, public IButtonBounceProvider {
public:
    // False for level 2, true from level 3 on.
    static bool CanShowBuyButton(int level) { return level > 2; }

    void Refresh();
    bool IsBounceAvailable() override;
    void SetBounceActive(bool isActive) override;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override { Refresh(); }
    void OnUpdate() override;

private:
    void LobbyEvents_OnItemUnlockPanelHidden(const std::string& itemId);
    void ResolveBounce();

    Ref<LobbyNextItemBuyButton> buyingAvailableButton, buyingNotAvailableButton;
    Ref<Animator> buyingAvailableAnimator;
    // Null if no resolver is found above this object; ResolveBounce then does nothing.
    Ref<SingleButtonBounceResolver> buttonBounceResolver;
    int savedMoneyNow = 0;  // at the last refresh
    REFLECT(LobbyNextItemBuyButtonContainer, Component, buyingAvailableButton, buyingNotAvailableButton)
};

}  // namespace Mirovane::Gui
