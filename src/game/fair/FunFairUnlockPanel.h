/*
 * Adapts the shared unlock panel to fun fair cells. The current item id, the selected cell and the
 * Finished event are inherited; filling the panel and paying are added here.
 */
#pragma once
#include "game/base/RewardedVideos.h"
#include "game/fair/FunFairVariantCell.h"
#include "meta/UnlockPanel.h"

namespace Mirovane {

/// Lets the player choose a new item's variant, and build it with hammers.
class FunFairUnlockPanel final : public Modules::Meta::UnlockPanel<FunFairUnlockPanel, FunFairVariantCell> {
public:
    static constexpr const char* RewardedVideoPlacement = RewardedVideoPlacements::FunFairUnlock;
    // Can be called again for another item, as it replaces the existing cells.
    void SetItemId(const std::string& newItemId);

protected:
    void PreviewSelectedVariant() override;

private:
    // Throws if the variant has no unlock type.
    void AddCell(const Data::ItemData& item, const Data::ItemVariant& variant);
    void UnlockSelectedVariant();
    void RewardedVideoButton_OnRewardedVideoButtonShow(CancellableRewardVideoButton* sender, AdActionResultType result);
    REFLECT(FunFairUnlockPanel, Component, canvasGroup, variantCellsRoot)
};

}  // namespace Mirovane
