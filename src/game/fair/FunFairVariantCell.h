#pragma once
#include "game/base/Game.h"
#include "game/fair/FunFairData.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "meta/VariantCell.h"

namespace Mirovane {

/// One look of a new item of the fun fair, on offer. Chosen, it shows the button that builds it.
class FunFairVariantCell final : public Modules::Meta::VariantCell<FunFairVariantCell, Data::ItemVariant, CancellableRewardVideoButton> {
public:
    void Initialize(const std::string& itemId, const Data::ItemVariant& newVariant);

private:
    REFLECT(FunFairVariantCell, Component, variantImage, selectionAnimator, selectButton, actionButtonGo, priceLabels)
};

}  // namespace Mirovane
