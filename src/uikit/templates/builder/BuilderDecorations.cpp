#include "uikit/templates/builder/BuilderDecorations.h"

#include <algorithm>

#include "framework/Services.h"
#include "uikit/templates/builder/BuilderDecorService.h"
#include "uikit/templates/builder/IBuilderService.h"
#include "uikit/video/RewardedVideoPlacements.h"

namespace Modules::UiKit::Builder {

// ---- DecorCell

void DecorCell::OnEnable() {
    Listen(getButton->Click, &DecorCell::GetButton_OnClick);
    Listen(adsGetButton->OnSingleRewardedVideoButtonShow, &DecorCell::RewardVideoButton_OnRewardedVideoButtonShow);
}

void DecorCell::Initialize(DecorObject* newDecorObject, RewardedVideoShowingAdsState state) {
    decorObject = newDecorObject;
    for (const Ref<Image>& icon : icons) icon->sprite = decorObject->Icon();
    const bool isFree = state == RewardedVideoShowingAdsState::FreeReward;
    getButton->Owner().SetActive(isFree);
    adsGetButton->Owner().SetActive(!isFree);
    adsGetButton->Initialize(RewardedButtonPlacement);
    UpdateVisual(decorObject->Status());
}

void DecorCell::UpdateVisual(DecorObjectStatus status) {
    const int completed = decorObject->ItemCompletedCount(), count = decorObject->ItemCount();
    progressSlider->SetValue(count > 0 ? static_cast<float>(completed) / static_cast<float>(count) : 1);
    progressLabels->text = fmt::format("{}/{}", completed, count);
    completeRoot->SetActive(status == DecorObjectStatus::Complete);
    incompleteRoot->SetActive(status == DecorObjectStatus::Incomplete);
    lockedRoot->SetActive(status != DecorObjectStatus::Complete && status != DecorObjectStatus::Incomplete);
}

void DecorCell::OpenItem(const std::string& placement) {
    decorObject->OpenItem(placement);
    UpdateVisual(decorObject->Status());
}

void DecorCell::RewardVideoButton_OnRewardedVideoButtonShow(AdActionResultType adResultType) {
    if (adResultType == AdActionResultType::Success) OpenItem(RewardedButtonPlacement);
}

// ---- BuilderDecorations

RewardedVideoShowingAdsState BuilderDecorations::ShowingAdsState() {
    return General::Services::AdvertisingManager()->GetPlacementSettings(RewardedVideoPlacements::BuilderDecor).showAdsState;
}

void BuilderDecorations::OnEnable() {
    UpdateCells(TheBuilder::Get().DecorService().DecorObjects());
    Listen(TheBuilder::Get().DecorEvents().DecorScrollRequest, this, [this] { SetActive(true); });
}

void BuilderDecorations::UpdateCells(const std::vector<Ref<DecorObject>>& objects) {
    for (DecorCell* cell : contentRoot->GetComponentsInChildren<DecorCell>()) {
        cell->GetTransform().SetParent(nullptr);  // not to be sorted any more
        Destroy(&cell->Owner());
    }
    decorObjects.clear();
    const RewardedVideoShowingAdsState state = ShowingAdsState();
    for (const Ref<DecorObject>& object : objects) {
        if (!object || std::find(decorObjects.begin(), decorObjects.end(), object) != decorObjects.end()) continue;
        Instantiate(decorCell.Get(), contentRoot)->Initialize(object, state);
        decorObjects.push_back(object);
    }
    Sorting();
}

void BuilderDecorations::SetActive(bool isActive) { decorRoot->SetActive(isActive && !decorObjects.empty() && IsAbTestEnabled()); }

void BuilderDecorations::Sorting() {
    const auto rank = [](const DecorCell* cell) {
        if (cell->Status() == DecorObjectStatus::Incomplete) return 0;
        return cell->Status() == DecorObjectStatus::Complete ? 1 : 2;
    };
    std::vector<DecorCell*> cells = contentRoot->GetComponentsInChildren<DecorCell>(true);
    std::stable_sort(cells.begin(), cells.end(), [&](const DecorCell* a, const DecorCell* b) { return rank(a) < rank(b); });
    for (DecorCell* cell : cells) cell->GetTransform().SetAsLastSibling();
}

}  // namespace Modules::UiKit::Builder
