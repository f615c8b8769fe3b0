/*
 * Builds the keys that depend on an enum value and implements the preferences interface on top of
 * the static CustomPrefStore. Most calls are passed straight on. 64-bit integers are the
 * exception, as they are kept as decimal text, and GetString treats a call without a default
 * differently from one with a default.
 */
#include "game/base/PrefsService.h"

#include "engine/base/Text.h"
#include "framework/prefs/CustomPrefStore.h"

namespace Hc {

using Modules::General::CustomPrefStore;

std::string PrefsKeys::Trophy::GetKey(Mirovane::TrophyType type) {
    using Mirovane::TrophyType;
    switch (type) {
        case TrophyType::Bonus_Kitchen:
            return BonusKitchen;
        case TrophyType::Bonus_Pirates:
            return BonusPirates;
        case TrophyType::Boss_Phone:
            return BossPhone;
        case TrophyType::Boss_Diamond:
            return BossDiamond;
        case TrophyType::Boss_Safe:
            return BossSafe;
        // None has no key. Leaving the switch here lets it reach the throw below, together with
        // numbers outside the enum.
        case TrophyType::None:
            break;
    }
    throw ArgumentOutOfRangeError("type");
}

std::string PrefsKeys::Shop::GetRewardItemIndexKey(Mirovane::InventoryItemType type) {
    // Grindable gives "reward_grindable_index". The enumerator's name becomes part of a saved key,
    // so renaming one would lose the index stored for it.
    return "reward_" + ToLower(EnumName(type)) + "_index";
}

namespace Services {

int CustomPrefStoreService::GetInt(const std::string& key, int defaultValue) { return CustomPrefStore::GetInt(key, defaultValue); }
void CustomPrefStoreService::SetInt(const std::string& key, int value) { CustomPrefStore::SetInt(key, value); }

int64_t CustomPrefStoreService::GetLong(const std::string& key, int64_t defaultValue) {
    // The default is for a missing key only. A key whose text isn't an integer throws below
    // instead of falling back to the default.
    if (!HasKey(key)) return defaultValue;
    const std::optional<int64_t> value = ParseLong(CustomPrefStore::GetString(key));
    if (!value) throw FormatError("The text under " + key + " is not an integer");
    return *value;
}
void CustomPrefStoreService::SetLong(const std::string& key, int64_t value) { SetString(key, std::to_string(value)); }

std::optional<std::string> CustomPrefStoreService::GetString(const std::string& key, const std::optional<std::string>& defaultValue) {
    std::string text = CustomPrefStore::GetString(key, defaultValue.value_or(""));
    // An empty text becomes nullopt only if the caller gave no default; with one, it is returned
    // as it stands.
    if (text.empty() && !defaultValue) return std::nullopt;
    return text;
}
void CustomPrefStoreService::SetString(const std::string& key, const std::string& value) { CustomPrefStore::SetString(key, value); }

bool CustomPrefStoreService::GetBool(const std::string& key, bool defaultValue) { return CustomPrefStore::GetBool(key, defaultValue); }
void CustomPrefStoreService::SetBool(const std::string& key, bool value) { CustomPrefStore::SetBool(key, value); }
void CustomPrefStoreService::DeleteKey(const std::string& key) { CustomPrefStore::DeleteKey(key); }
void CustomPrefStoreService::DeleteAll() { CustomPrefStore::DeleteAll(); }
bool CustomPrefStoreService::HasKey(const std::string& key) { return CustomPrefStore::HasKey(key); }

}  // namespace Services
}  // namespace Hc
