/*
 * Binds the shared decoration cell to the fun fair's button type and rewarded placement.
 * Initialize passes the placement to the base class's Show, and the video handler passes the same
 * one to OpenItem, so showing and opening can't drift apart.
 */
#pragma once
#include "game/base/Game.h"
#include "game/base/RewardedVideos.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "meta/DecorCell.h"

namespace Mirovane {

using Modules::Meta::DecorObject;

/// A decoration in the fun fair's list.
class DecorCell final : public Modules::Meta::DecorCell<CancellableRewardVideoButton> {
public:
    static constexpr const char* RewardedButtonPlacement = RewardedVideoPlacements::FunFairUnlock;
    void Initialize(DecorObject* newDecorObject, RewardedVideoShowingAdsState state) {
        Show(newDecorObject, state, RewardedButtonPlacement);
    }

protected:
    void OnEnable() override;

private:
    void AdsGetButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);
    REFLECT(DecorCell, Component, getButton, adsGetButton, incompleteRoot, completeRoot, lockedRoot, progressSlider, progressLabels, icons)
};

}  // namespace Mirovane
