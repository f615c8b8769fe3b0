/*
 * Declares the list cell for a decoration that can be opened by watching a rewarded video.
 */
#pragma once
#include "meta/DecorCell.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"

namespace Modules::UiKit::Builder {

using namespace Engine;
using General::RewardedVideoShowingAdsState;
using Meta::DecorObject;

/// A decoration in the builder's list.
class DecorCell final : public Meta::DecorCell<RewardedVideoAdvertisingButton> {
public:
    // The same text as BuilderUnlockPanel::RewardedVideoPlacement, so the placement alone doesn't
    // tell decorations from items.
    static constexpr const char* RewardedButtonPlacement = "BuilderUnlock";
    void Initialize(DecorObject* newDecorObject, RewardedVideoShowingAdsState state) {
        Show(newDecorObject, state, RewardedButtonPlacement);
    }

protected:
    void OnEnable() override;

private:
    // Any result but success leaves the decoration as it is.
    void RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType adResultType);
    REFLECT(DecorCell, Component, getButton, adsGetButton, incompleteRoot, completeRoot, lockedRoot, progressSlider, progressLabels, icons)
};

}  // namespace Modules::UiKit::Builder
