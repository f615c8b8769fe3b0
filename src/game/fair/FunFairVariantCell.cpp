#include "game/fair/FunFairVariantCell.h"

#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"

namespace Mirovane {

void FunFairVariantCell::OnEnable() {
    Listen(selectButton->Click, this, [this] { SelectClick.Raise(this); });
}

void FunFairVariantCell::Initialize(const Data::ItemData& item, const Data::ItemVariant& newVariant) {
    variant = &newVariant;
    variantImage->sprite = ServicesHub::Instance().AssetServices().FunFair().LoadItemVariantSprite(item.Id(), newVariant.VariantId());
    for (const Ref<Label>& label : priceLabels) label->text = std::to_string(item.PriceHammers());
}

}  // namespace Mirovane
