/*
 * Turns events of screens, popups, the shop, the fair and the chests into requests for
 * interstitial ads. A concrete presenter receives an event, picks the placement name that belongs
 * to it and passes that name to the static request method of the common base class. Presenters for
 * whole screens supply a list of screen types and placement names through virtual methods, and
 * their shared base does the listening side. The nine chests' presenter has no such list and uses
 * its own waking and destruction as the opening and closing moments.
 */
#pragma once
#include "framework/abstraction/AdTypes.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"
#include "game/base/PrefsService.h"
#include "game/gui/ScreenService.h"

namespace Mirovane {

/// The game's own placements for interstitials. Each has a switch in AbTestData.
namespace InterstitialPlacements {
// Inline variables, so the program has one object for each name however many files include this
// header. The names are passed on as plain strings, so a placement is recognised by its exact text
// and not by the identifier: NoThanksClickNineChestsScreen is known as
// "NoThanksClick9ChestInterstitial".
inline const std::string BeforeNineChestsScreen = "Before9ChestInterstitial", AfterNineChestsScreen = "After9ChestInterstitial",
                         NoThanksClickNineChestsScreen = "NoThanksClick9ChestInterstitial", FairContinueClicked = "FairContinueClicked",
                         GalleryTabSwitched = "GalleryTabSwitched", ChestSkinReceivedClick = "ChestSkinReceivedClick",
                         BeforeRouletteScreen = "BeforeRouletteScreen", AfterRouletteScreen = "AfterRouletteScreen",
                         BeforePowerMeterScreen = "BeforePowerMeterScreen", AfterPowerMeterScreen = "AfterPowerMeterScreen";
}

/// Base class of components that request an interstitial on certain events. Whether it appears depends on the
/// placement's rules; the game doesn't wait for it.
class InterstitialPresenter : public Component {
protected:
    // Static, because a request depends on the placement name alone and on no state of the
    // component that makes it. It returns nothing, so a handler can't tell whether an ad was
    // shown.
    static void RequestInterstitial(const std::string& placement);
    REFLECT(InterstitialPresenter, Component)
};

/// Before and after certain screens. An empty placement requests nothing.
class InterstitialScreenPresenter : public InterstitialPresenter {
protected:
    // Returned by value, so an override can list its screens in place without keeping a member for
    // them. One presenter can serve several screens with the same pair of placements.
    virtual std::vector<ScreenType> ScreenTypes() const = 0;
    // Optional, unlike the closing placement, which is pure virtual and has to be chosen by a
    // concrete subclass. A subclass that leaves this alone asks for nothing on opening.
    virtual std::string OpenAdPlacement() const { return {}; }
    virtual std::string CloseAdPlacement() const = 0;
    // A subclass that overrides this again replaces it. What is set up here then happens for that
    // subclass only if its own version calls this one.
    void OnEnable() override;

private:
    // The placement is asked for when the event arrives, through the virtual method, so one
    // handler serves the different subclasses. The type goes along with it because the event
    // reports which screen was shown: for a roulette screen the call becomes Request(Roulette,
    // "BeforeRouletteScreen").
    void ScreenBase_OnShowScreen(ScreenType type) { Request(type, OpenAdPlacement()); }
    void ScreenBase_OnCloseScreen(ScreenType type) { Request(type, CloseAdPlacement()); }
    // Takes both the screen and the placement, since a request needs a screen from ScreenTypes()
    // as well as a placement that isn't empty.
    void Request(ScreenType type, const std::string& placement) const;
    REFLECT(InterstitialScreenPresenter, InterstitialPresenter)
};

// The normal and the bonus result screens share one placement, so rules set for it cover both. The
// opening placement isn't overridden, so an ad can follow the result but is not requested before
// it.
class InterstitialAfterResultPresenter final : public InterstitialScreenPresenter {
    std::vector<ScreenType> ScreenTypes() const override { return {ScreenType::Result, ScreenType::Result_bonus}; }
    std::string CloseAdPlacement() const override { return Modules::General::AdPlacementType::AfterResult; }
    REFLECT(InterstitialAfterResultPresenter, InterstitialScreenPresenter)
};

// Asks on both sides of the screen, with separate names so that either side can be switched alone.
// In AbTestData both roulette switches are false by default.
class InterstitialRoulettePresenter final : public InterstitialScreenPresenter {
    std::vector<ScreenType> ScreenTypes() const override { return {ScreenType::Roulette}; }
    std::string OpenAdPlacement() const override { return InterstitialPlacements::BeforeRouletteScreen; }
    std::string CloseAdPlacement() const override { return InterstitialPlacements::AfterRouletteScreen; }
    REFLECT(InterstitialRoulettePresenter, InterstitialScreenPresenter)
};

// Built like the roulette's presenter, and its two switches in AbTestData are false by default as
// well.
class InterstitialPowerMeterPresenter final : public InterstitialScreenPresenter {
    std::vector<ScreenType> ScreenTypes() const override { return {ScreenType::PowerMeter}; }
    std::string OpenAdPlacement() const override { return InterstitialPlacements::BeforePowerMeterScreen; }
    std::string CloseAdPlacement() const override { return InterstitialPlacements::AfterPowerMeterScreen; }
    REFLECT(InterstitialPowerMeterPresenter, InterstitialScreenPresenter)
};

/// The shop, and its tabs.
class InterstitialGalleryPresenter final : public InterstitialScreenPresenter {
    std::vector<ScreenType> ScreenTypes() const override { return {ScreenType::Shop}; }
    // Opening and closing use placements from the general framework, while switching tabs uses one
    // of the game's own.
    std::string OpenAdPlacement() const override { return Modules::General::AdPlacementType::GalleryOpen; }
    std::string CloseAdPlacement() const override { return Modules::General::AdPlacementType::GalleryClose; }
    // Replaces the inherited version, which has to be called from here for the opening and closing
    // requests to keep working beside the one for tabs.
    void OnEnable() override;
    void ShopEvents_OnTabSwitched() { RequestInterstitial(InterstitialPlacements::GalleryTabSwitched); }
    REFLECT(InterstitialGalleryPresenter, InterstitialScreenPresenter)
};

class InterstitialOnOpenSettingsPresenter final : public InterstitialPresenter {
    void OnEnable() override { Listen(PopupBase::OnShowPopup(), &InterstitialOnOpenSettingsPresenter::PopupBase_OnShowPopup); }
    // The event is shared by the popups and carries the type, so other popups have to be filtered
    // out here.
    void PopupBase_OnShowPopup(PopupType type) {
        if (type == PopupType::Settings) RequestInterstitial(Modules::General::AdPlacementType::SettingsOpen);
    }
    REFLECT(InterstitialOnOpenSettingsPresenter, InterstitialPresenter)
};

// A separate component from the one for opening, so either can be attached without the other.
class InterstitialOnCloseSettingsPresenter final : public InterstitialPresenter {
    void OnEnable() override { Listen(PopupBase::OnClosePopup(), &InterstitialOnCloseSettingsPresenter::PopupBase_OnClosePopup); }
    void PopupBase_OnClosePopup(PopupType type) {
        if (type == PopupType::Settings) RequestInterstitial(Modules::General::AdPlacementType::SettingsClose);
    }
    REFLECT(InterstitialOnCloseSettingsPresenter, InterstitialPresenter)
};

class InterstitialFunFairOnContinuePresenter final : public InterstitialPresenter {
    void OnEnable() override;
    // The event has no argument, so there is nothing to filter and a click leads straight to a
    // request.
    void FunFairEvents_OnContinueClicked() { RequestInterstitial(InterstitialPlacements::FairContinueClicked); }
    REFLECT(InterstitialFunFairOnContinuePresenter, InterstitialPresenter)
};

class InterstitialOnChestInventoryItemUnlockPresenter final : public InterstitialPresenter {
    void OnEnable() override;
    // Bound to the panel's preparing to close and not to the unlocking itself, so the request
    // comes after the player has been shown the item.
    void ChestEvents_OnUnlockItemPanelPreparingClose() { RequestInterstitial(InterstitialPlacements::ChestSkinReceivedClick); }
    REFLECT(InterstitialOnChestInventoryItemUnlockPresenter, InterstitialPresenter)
};

/// Attached to the nine chests' screen.
class InterstitialNineChestsScreen final : public InterstitialPresenter {
    // Made on waking, which happens once for a component, so disabling and enabling the screen
    // again doesn't repeat the request.
    void OnWake() override { RequestInterstitial(InterstitialPlacements::BeforeNineChestsScreen); }
    void OnEnable() override;
    // Follows the destruction of the component, whatever caused it, and not a click.
    void OnDestroy() override { RequestInterstitial(InterstitialPlacements::AfterNineChestsScreen); }
    // Skipping doesn't replace the closing request. A player who skips causes this one and, once
    // the screen is destroyed, the one above; with the built-in switches only the skip placement
    // is on.
    void ChestEvents_OnNineChestsSkipClicked() { RequestInterstitial(InterstitialPlacements::NoThanksClickNineChestsScreen); }
    REFLECT(InterstitialNineChestsScreen, InterstitialPresenter)
};

}  // namespace Mirovane
