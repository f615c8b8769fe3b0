/*
 * Fills a cell with its variant and the matching sprite.
 */
#include "game/fair/FunFairVariantCell.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"

namespace Mirovane {

void FunFairVariantCell::Initialize(const std::string& itemId, const Data::ItemVariant& newVariant) {
    // Kept by address, so the variant must outlive its use by the cell.
    variant = &newVariant;
    variantImage->sprite = ServicesHub::Instance().AssetServices().FunFair().LoadItemVariantSprite(itemId, newVariant.VariantId());
}

}  // namespace Mirovane
