/*
 * Plays a random cheer when a visitor is enabled, and again when an item is previewed or unlocked.
 * The item's id must match the item group above the visitor. The last choice is shared, so
 * consecutive cheers differ even between visitors.
 */
#include "meta/CharacterAnimations.h"

#include <array>

#include "engine/base/Random.h"
#include "engine/base/Statics.h"
#include "meta/ItemGroup.h"

namespace Modules::Meta {

// At least two are needed, as with one, Range(1, Count) would be empty.
static constexpr std::array PositiveReactions = {"Best_00", "Best_01", "Best_02"};
static int latestPositive = -1;  // shared by all visitors
static const Statics::Reset reset{[] { latestPositive = -1; }};

void CharacterAnimations::OnEnable() {
    PlayRandomPositive();
    IPark* park = GetComponentInParent<IPark>(true);
    if (!park) return;  // outside a park, for example in an icon
    ParkEvents& events = park->Events();
    Listen(events.ItemVariantPreviewed, this, [this](const ParkEvents::ItemVariantPreviewInfo& info) { ReactTo(info.itemId); });
    Listen(events.ItemUnlocked, this, [this](const ParkEvents::ItemUnlockInfo& info) { ReactTo(info.itemId); });
}

void CharacterAnimations::ReactTo(const std::string& itemId) {
    if (DoesParentItemGroupMatch(itemId)) PlayRandomPositive();
}

bool CharacterAnimations::DoesParentItemGroupMatch(const std::string& itemId) const {
    const ItemGroup* group = GetComponentInParent<ItemGroup>();
    return group && group->ItemId() == itemId;
}

void CharacterAnimations::PlayRandomPositive() {
    static constexpr int Count = static_cast<int>(PositiveReactions.size());
    static RandomSource random(Random::CosmeticSeed());
    // Adding 1 or 2 modulo 3 can't give the old index: after 2 comes 0 or 1.
    latestPositive = latestPositive < 0 ? random.Range(0, Count) : (latestPositive + random.Range(1, Count)) % Count;
    characterAnimator->SetTrigger(PositiveReactions[static_cast<size_t>(latestPositive)]);
}

}  // namespace Modules::Meta
