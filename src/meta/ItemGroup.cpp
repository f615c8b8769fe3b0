/*
 * Switches the variants of a park item. A preview hides the current variant and lets the chosen
 * one grow from the ground, while the immediate methods set a state without animation. The objects
 * in availableWhenVisibleRoots are switched on and off along with the item.
 */
#include "meta/ItemGroup.h"

#include <algorithm>

#include "engine/base/Text.h"
#include "engine/tween/Tweens.h"

namespace Modules::Meta {

void ItemGroup::OnEnable() { Listen(IPark::Of(*this).Events().ItemVariantPreviewed, &ItemGroup::OnItemVariantPreviewed); }
void ItemGroup::OnDestroy() { Tweens::Kill(this); }

// "Bench_ADS" counts as a video variant too, because case is ignored. An index out of range
// throws.
ItemUnlockType ItemGroup::GetUnlockType(int index) const {
    const std::string name = ToLower(variants.at(static_cast<size_t>(index)).sceneObject->Name());
    return name.ends_with("_ads") ? ItemUnlockType::RewardedVideo : ItemUnlockType::Hammers;
}

// Doesn't hide other variants, so call HideImmediately first if one may be visible.
void ItemGroup::TryShowVariantImmediately(const std::string& variantId) {
    const auto found =
        std::find_if(variants.begin(), variants.end(), [&](const ItemGroupVariant& variant) { return variant.variantId == variantId; });
    if (found == variants.end()) return;
    found->sceneObject->SetActive(true);
    SetAvailableWhenVisibleRootsActive(true);
}

void ItemGroup::HideImmediately() {
    HideVariants();
    SetAvailableWhenVisibleRootsActive(false);
}

void ItemGroup::HideVariants() {
    Tweens::Complete(this);  // so that a variant that was still growing has its own size again
    for (const ItemGroupVariant& variant : variants) variant.sceneObject->SetActive(false);
}

void ItemGroup::SetAvailableWhenVisibleRootsActive(bool isActive) {
    for (const Ref<SceneObject>& root : availableWhenVisibleRoots) root->SetActive(isActive);
}

void ItemGroup::OnItemVariantPreviewed(const ParkEvents::ItemVariantPreviewInfo& info) {
    if (info.itemId != itemId) return;
    HideVariants();
    SetAvailableWhenVisibleRootsActive(true);
    SceneObject& shown = *GetVariant(info.variantId).sceneObject;
    shown.SetActive(true);
    // Read only after HideVariants has completed an earlier tween; otherwise a half-grown height
    // would become the final one. A scale of (2, 3, 2) starts as (2, 0, 2) and grows back to 3.
    const Vector3 scale = shown.GetTransform().LocalScale();
    shown.GetTransform().SetLocalScale(scale * Vector3(1, 0, 1));
    Tweens::Scale(shown, scale, 0.3f).SetId(this);
}

// Unlike TryShowVariantImmediately, this throws if the id is missing or used twice.
ItemGroupVariant& ItemGroup::GetVariant(const std::string& variantId) {
    const auto matches = [&](const ItemGroupVariant& variant) { return variant.variantId == variantId; };
    if (std::count_if(variants.begin(), variants.end(), matches) != 1)
        throw InvalidOperationError(itemId + " must have exactly one variant " + variantId);
    return *std::find_if(variants.begin(), variants.end(), matches);
}

}  // namespace Modules::Meta
