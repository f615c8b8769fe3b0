#include "game/fair/DecorCell.h"

#include <fmt/format.h>

namespace Mirovane {

using Modules::Meta::DecorObjectStatus;

void DecorCell::OnEnable() {
    Listen(getButton->Click, this, [this] { OpenItem({}); });
    Listen(adsGetButton->OnRewardedVideoButtonShow, &DecorCell::AdsGetButton_OnRewardedVideoButtonShow);
}

void DecorCell::OnDisable() {
    if (adsGetButton) adsGetButton->StopRewardRequest();
}

void DecorCell::Initialize(DecorObject* newDecorObject, RewardedVideoShowingAdsState state) {
    decorObject = newDecorObject;
    for (const Ref<Image>& icon : icons) icon->sprite = decorObject->Icon();
    const bool isFree = state == RewardedVideoShowingAdsState::FreeReward;
    getButton->Owner().SetActive(isFree);
    adsGetButton->Owner().SetActive(!isFree);
    if (!isFree) adsGetButton->Initialize(RewardedButtonPlacement);
    UpdateVisual(decorObject->Status());
}

void DecorCell::UpdateVisual(DecorObjectStatus status) {
    const int completed = decorObject->ItemCompletedCount(), count = decorObject->ItemCount();
    progressSlider->SetValue(count > 0 ? static_cast<float>(completed) / static_cast<float>(count) : 1);
    for (const Ref<Label>& label : progressLabels) label->text = fmt::format("{}/{}", completed, count);
    incompleteRoot->SetActive(status == DecorObjectStatus::Incomplete);
    completeRoot->SetActive(status == DecorObjectStatus::Complete);
    lockedRoot->SetActive(status != DecorObjectStatus::Incomplete && status != DecorObjectStatus::Complete);
}

void DecorCell::OpenItem(const std::string& placement) {
    decorObject->OpenItem(placement);
    UpdateVisual(decorObject->Status());
}

void DecorCell::AdsGetButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton*, AdActionResultType result) {
    if (result == AdActionResultType::Success) OpenItem(RewardedButtonPlacement);
}

}  // namespace Mirovane
