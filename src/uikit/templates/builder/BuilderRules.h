/*
 * Hands the shared park services, such as Meta::DecorService, the builder's types, keys and lists
 * as a template argument. Everything is static, so no object of it is needed.
 */
#pragma once
#include "framework/prefs/CustomPrefStore.h"
#include "uikit/templates/builder/BuilderData.h"

namespace Modules::UiKit::Builder {

/// What differs between the builder and other parks.
struct BuilderRules {
    using Prefs = General::CustomPrefStore;
    using ItemData = Builder::ItemData;
    using ItemVariant = Builder::ItemVariant;
    // Taken from PrefsKeys instead of being spelled out again, so both names lead to the same
    // saved values.
    static constexpr const char *ItemUnlockedPrefix = PrefsKeys::Builder::ItemUnlockedPrefix,
                                *LocationUnlockedPrefix = PrefsKeys::Builder::LocationUnlockedPrefix,
                                *SeenDecorQuantity = PrefsKeys::Decor::QuantityUnlocked, *IsNewDecor = PrefsKeys::Decor::IsNewObjects;
    // A function and not a constant, because the settings are only available at run time.
    static const std::vector<ItemData>& ItemsUnlockOrder() { return BuilderData::Instance().ItemsUnlockOrder(); }
    static const std::vector<std::string>& LocationIdsUnlockedByDefault() { return BuilderData::Instance().LocationIdsUnlockedByDefault(); }
    static const std::vector<std::string>& AllLocationIds() { return BuilderData::Instance().LocationIds(); }
};

}  // namespace Modules::UiKit::Builder
