#pragma once
#include "game/base/Game.h"
#include "game/fair/FunFairData.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "meta/VariantCell.h"

namespace Mirovane {

/// A variant of a new fun-fair item on offer. Selecting it shows the build button.
class FunFairVariantCell final : public Modules::Meta::VariantCell<FunFairVariantCell, Data::ItemVariant, CancellableRewardVideoButton> {
public:
    void Initialize(const std::string& itemId, const Data::ItemVariant& newVariant);

private:
    REFLECT(FunFairVariantCell, Component, variantImage, selectionAnimator, selectButton, actionButtonGo, priceLabels)
};

}  // namespace Mirovane
