#pragma once
#include "engine/ui/Slider.h"
#include "framework/abstraction/Advertising.h"
#include "meta/DecorObject.h"
#include "uikit/video/RewardedVideoAdvertisingButton.h"

namespace Modules::UiKit::Builder {

using namespace Engine;
using General::RewardedVideoShowingAdsState;
using Meta::DecorObject;
using Meta::DecorObjectStatus;

/// One decoration in the list: how many of its pieces stand, and the button for the next one.
class DecorCell final : public Component {
public:
    static constexpr const char* RewardedButtonPlacement = "BuilderUnlock";

    DecorObjectStatus Status() const { return decorObject->Status(); }
    void Initialize(DecorObject* newDecorObject, RewardedVideoShowingAdsState rewardedVideoShowingAdsState);
    void UpdateVisual(DecorObjectStatus status);
    void OpenItem(const std::string& placement);

protected:
    void OnEnable() override;
    void OnDisable() override { adsGetButton->StopRewardRequest(); }

private:
    void GetButton_OnClick() { OpenItem({}); }
    void RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType adResultType);

    Ref<Button> getButton;
    Ref<RewardedVideoAdvertisingButton> adsGetButton;
    Ref<SceneObject> incompleteRoot, completeRoot, lockedRoot;
    Ref<Slider> progressSlider;
    Ref<Label> progressLabels;
    std::vector<Ref<Image>> icons;
    Ref<DecorObject> decorObject;
    REFLECT(DecorCell, Component, getButton, adsGetButton, incompleteRoot, completeRoot, lockedRoot, progressSlider, progressLabels, icons)
};

/// All decorations of the world in a row, during free look. What can be completed stands first.
class BuilderDecorations final : public Component {
public:
    void UpdateCells(const std::vector<Ref<DecorObject>>& objects);
    /// Seen only when there are any, and while their placement is open.
    void SetActive(bool isActive);
    void Sorting();

protected:
    void OnEnable() override;

private:
    static RewardedVideoShowingAdsState ShowingAdsState();
    static bool IsAbTestEnabled() { return ShowingAdsState() != RewardedVideoShowingAdsState::None; }

    Ref<DecorCell> decorCell;
    Ref<SceneObject> decorRoot;
    Ref<Transform> contentRoot;
    std::vector<Ref<DecorObject>> decorObjects;
    REFLECT(BuilderDecorations, Component, decorCell, decorRoot, contentRoot)
};

}  // namespace Modules::UiKit::Builder
