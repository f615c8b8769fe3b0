/*
 * Lets shared park templates work on the fun fair: FunFairDecorServiceImpl passes this struct as a
 * template argument. Nothing is stored here; the data is fetched from the hub on each call, so the
 * fair's asset must be there first.
 */
#pragma once
#include "game/DataHub.h"
#include "game/base/PrefsService.h"
#include "game/fair/FunFairData.h"

namespace Mirovane::FunFair {

/// What differs between the fun fair and other parks.
struct FunFairRules {
    using Prefs = Hc::Services::IPrefsService;
    using ItemData = Data::ItemData;
    using ItemVariant = Data::ItemVariant;
    // Progress is stored under these keys, so changing one hides what players have already saved.
    static constexpr const char *ItemUnlockedPrefix = Hc::PrefsKeys::FunFair::ItemUnlockedPrefix,
                                *LocationUnlockedPrefix = Hc::PrefsKeys::FunFair::LocationUnlockedPrefix,
                                *SeenDecorQuantity = Hc::PrefsKeys::Decor::QuantityUnlocked,
                                *IsNewDecor = Hc::PrefsKeys::Decor::IsNewObjects;
    static const Data::FunFairData& Data() { return *Data::DataHub::Instance().FunFair(); }
    static const std::vector<ItemData>& ItemsUnlockOrder() { return Data().ItemsUnlockOrder(); }
    static const std::vector<std::string>& LocationIdsUnlockedByDefault() { return Data().LocationIdsUnlockedByDefault(); }
    // Builds a new vector on each call, while the two lists above are references into the asset.
    static std::vector<std::string> AllLocationIds() { return Data().AllLocationIds(); }
};

}  // namespace Mirovane::FunFair
