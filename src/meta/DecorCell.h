/*
 * Shows the progress of one decoration and lets the player build its next piece. Show binds the
 * cell to a decoration and has to come first, since the status, the drawing and the building all
 * read it. OpenItem passes the request on to the decoration and then redraws the cell from the
 * updated status and counts.
 */
#pragma once
#include <algorithm>

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/Slider.h"
#include "framework/abstraction/AdTypes.h"
#include "meta/DecorObject.h"

namespace Modules::Meta {

/// A decoration in the list: how many of its pieces are built, and the button for the next one.
template <class VideoButton>
class DecorCell : public Component {
public:
    DecorObjectStatus Status() const { return decorObject->Status(); }
    void UpdateVisual(DecorObjectStatus status) {
        const int completed = decorObject->ItemCompletedCount(), count = decorObject->ItemCount();
        // A decoration without pieces counts as full, which also avoids dividing by zero; 2 of 5
        // gives 0.4.
        progressSlider->SetValue(count > 0 ? static_cast<float>(completed) / static_cast<float>(count) : 1);
        progressLabels->text = fmt::format("{}/{}", completed, count);
        incompleteRoot->SetActive(status == DecorObjectStatus::Incomplete);
        completeRoot->SetActive(status == DecorObjectStatus::Complete);
        // Every other status counts as locked, so exactly one of the three states is shown.
        lockedRoot->SetActive(status != DecorObjectStatus::Incomplete && status != DecorObjectStatus::Complete);
    }
    void OpenItem(const std::string& placement) {
        decorObject->OpenItem(placement);
        UpdateVisual(decorObject->Status());
    }

    /// Incomplete decorations first, locked ones last.
    static void Sort(const Transform& contentRoot) {
        const auto rank = [](const DecorCell* cell) {
            if (cell->Status() == DecorObjectStatus::Incomplete) return 0;
            return cell->Status() == DecorObjectStatus::Complete ? 1 : 2;
        };
        std::vector<DecorCell*> cells = contentRoot.GetComponentsInChildren<DecorCell>(true);
        // Stable, so cells of equal rank keep their order: complete A, incomplete B, complete C
        // become B, A, C.
        std::stable_sort(cells.begin(), cells.end(), [&](const DecorCell* a, const DecorCell* b) { return rank(a) < rank(b); });
        // Moving each cell to the end in turn leaves the siblings in sorted order.
        for (DecorCell* cell : cells) cell->GetTransform().SetAsLastSibling();
    }

protected:
    void OnEnable() override {
        Listen(getButton->Click, this, [this] { OpenItem({}); });
    }
    void OnDisable() override {
        if (adsGetButton) adsGetButton->StopRewardRequest();
    }
    void Show(DecorObject* newDecorObject, General::RewardedVideoShowingAdsState state, const std::string& placement) {
        decorObject = newDecorObject;
        for (const Ref<Image>& icon : icons) icon->sprite = decorObject->Icon();
        const bool isFree = state == General::RewardedVideoShowingAdsState::FreeReward;
        getButton->Owner().SetActive(isFree);
        adsGetButton->Owner().SetActive(!isFree);
        // Only the video button needs the placement; the free one passes an empty one.
        if (!isFree) adsGetButton->Initialize(placement);
        UpdateVisual(decorObject->Status());
    }

    Ref<Button> getButton;
    Ref<VideoButton> adsGetButton;
    Ref<SceneObject> incompleteRoot, completeRoot, lockedRoot;
    Ref<Slider> progressSlider;
    Ref<Label> progressLabels;
    std::vector<Ref<Image>> icons;

private:
    Ref<DecorObject> decorObject;
};

}  // namespace Modules::Meta
