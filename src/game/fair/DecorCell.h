#pragma once
#include "engine/ui/Slider.h"
#include "game/fair/FunFairDecorService.h"
#include "game/gui/RewardVideoButtons.h"

namespace Mirovane {

/// One decoration in the panel: how many of its pieces stand, and the button for the next one.
class DecorCell final : public Component {
public:
    static constexpr const char* RewardedButtonPlacement = "fun_fair_unlock";

    void Initialize(DecorObject* newDecorObject, RewardedVideoShowingAdsState rewardedVideoShowingAdsState);
    void UpdateVisual(Modules::Meta::DecorObjectStatus status);
    void OpenItem(const std::string& placement);
    Modules::Meta::DecorObjectStatus Status() const { return decorObject->Status(); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    void AdsGetButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);

    Ref<Button> getButton;
    Ref<CancellableRewardVideoButton> adsGetButton;
    Ref<SceneObject> incompleteRoot, completeRoot, lockedRoot;
    Ref<Slider> progressSlider;
    std::vector<Ref<Label>> progressLabels;
    std::vector<Ref<Image>> icons;
    Ref<DecorObject> decorObject;

    REFLECT(DecorCell, Component, getButton, adsGetButton, incompleteRoot, completeRoot, lockedRoot, progressSlider, progressLabels, icons)
};

}  // namespace Mirovane
