/*
 * Defines the strings under which the game stores its progress, settings and unlocked items, and
 * the interface for reading and writing them. Services such as Skins and PlayerDataServiceImpl
 * hold an IPrefsService and pass it one of these keys, so they don't depend on the store behind
 * it. CustomPrefStoreService is the implementation that forwards to CustomPrefStore. Keys for
 * trophies and shop rewards are built by functions, because they depend on an enum value.
 */
#pragma once
#include <optional>

#include "game/base/LevelTypes.h"
#include "game/base/SkinTypes.h"

namespace Hc {

/// All preference keys used by the game. Existing saves contain them, so never change them.
namespace PrefsKeys {
// PlayerDataServiceImpl reads this with a default of 1 and clamps it to 1 to 2,000,000,000, so a
// stored 0 is seen as level 1.
inline constexpr const char* CurrentLevel = "current_level";
inline constexpr const char* MatchesPlayed = "matches_played";
// Holds the value of CurrentLevel at the time of WriteKeyEarnLatestLevel. If nothing is stored, -1
// is read, which can't be mistaken for a level because levels start at 1.
inline constexpr const char* LatestKeyEarnLevel = "latest_key_earn_level";
// Works like LatestKeyEarnLevel, with -1 for a player who hasn't been given level rewards yet.
inline constexpr const char* LatestRewardedLevel = "latest_rewarded_level";
inline constexpr const char* FirstLaunchTimestamp = "first_launch_timestamp";
inline constexpr const char* MoneyAmount = "money_amount";
inline constexpr const char* MoneyDue = "money_due";
inline constexpr const char* StarsAmount = "stars_amount";
inline constexpr const char* KeysAmount = "keys_amount";
inline constexpr const char* HammersAmount = "hammers_amount";
inline constexpr const char* IsVibrationDisabled = "is_vibration_disabled";
inline constexpr const char* ShopGenerationIndex = "shop_generation_index";
inline constexpr const char* PowerMeterGenerationIndex = "power_meter_generation_index";
inline constexpr const char* SelectedGrindableType = "selected_grindable_type";
namespace Upgrade {
// Skins stores the enumerator's name here, such as "Star", not its number. Renaming an enumerator
// would make an existing selection unknown, and the player would get the starting skin.
inline constexpr const char* CannonSkin = "cannon_skin";
inline constexpr const char* GrinderSkin = "grinder_skin";
inline constexpr const char* GrindableSkin = "grindable_skin";
inline constexpr const char* CurrentUpgrade = "current_upgrade";
// Not the same key as CannonSkin above, which is the one that Skins::SetCannonSkin writes.
inline constexpr const char* CurrentCannonSkin = "current_cannon_skin";
inline constexpr const char* CurrentGrinderSkin = "current_grinder_skin";
inline constexpr const char* CurrentGrindableSkin = "current_grindable_skin";
}  // namespace Upgrade
namespace Trophy {
inline constexpr const char* BonusKitchen = "bonus_kitchen";
inline constexpr const char* BonusPirates = "bonus_pirates";
inline constexpr const char* BossPhone = "boss_phone";
inline constexpr const char* BossDiamond = "boss_diamond";
inline constexpr const char* BossSafe = "boss_safe";
// Throws ArgumentOutOfRangeError for None, so callers must rule that out first.
std::string GetKey(Mirovane::TrophyType type);
// Boss_Safe gives "boss_safe_in_lobby". None throws here too, since GetKey is called first.
inline std::string GetTrophyInLobbyKey(Mirovane::TrophyType type) { return GetKey(type) + "_in_lobby"; }
}  // namespace Trophy
namespace Sounds {
inline constexpr const char* SoundEnabled = "sound_enabled";
inline constexpr const char* MusicEnabled = "music_enabled";
}  // namespace Sounds
namespace Inventory {
inline constexpr const char* Items = "inventory_items";
inline constexpr const char* PaidPrizes = "paid_prizes";
}  // namespace Inventory
namespace Chests {
inline constexpr const char* BestPrizeIndex = "best_prize_index";
inline constexpr const char* SingleChestRewardIndex = "single_chest_reward_index";
}  // namespace Chests
namespace Lobby {
inline constexpr const char* UnlockedItemIds = "lobby_unlocked_item_ids";
inline constexpr const char* FunFairLatestShowLevel = "fun_fair_latest_show_level";
inline constexpr const char* LobbyUnlockWelcomePanelLatestShowLevel = "lobby_unlock_welcome_panel_latest_show_level";
}  // namespace Lobby
namespace RateUs {
// RateUsServiceImpl sets this and WasRated to true and has no call that resets them; it reads a
// missing WasRateUsShown as false.
inline constexpr const char* WasRateUsShown = "was_rate_us_shown";
inline constexpr const char* WasRated = "was_rated";
}  // namespace RateUs
namespace FunFair {
// The other keys in this namespace begin with the same text, and so does FunFairLatestShowLevel in
// Lobby. A new key that starts with it must not match one of those.
inline constexpr const char* Prefix = "fun_fair_";
// Unlike Prefix, this and the next one end without an underscore, so an id appended directly would
// run into the last word.
inline constexpr const char* ItemUnlockedPrefix = "fun_fair_item_unlocked";
inline constexpr const char* LocationUnlockedPrefix = "fun_fair_location_unlocked";
inline constexpr const char* FreeLookTutorialShowed = "fun_fair_free_look_tutorial_showed";
}  // namespace FunFair
namespace Roulette {
inline constexpr const char* RouletteTimer = "roulette_timer";
inline constexpr const char* StartTimeKeyPostfix = "start_time_key_postfix";
inline constexpr const char* FinishTimeKeyPostfix = "finish_time_key_postfix";
inline constexpr const char* IsRouletteRefreshed = "is_roulette_refreshed";
inline constexpr const char* WasRefreshedRouletteShowed = "was_refreshed_roulette_showed";
inline constexpr const char* LastSpinRouletteReward = "last_spin_roulette_reward";
}  // namespace Roulette
namespace Decor {
inline constexpr const char* QuantityUnlocked = "decor_quantity_unlocked";
inline constexpr const char* IsNewObjects = "is_new_objects";
}  // namespace Decor
namespace Shop {
/// "reward_cannon_index"
std::string GetRewardItemIndexKey(Mirovane::InventoryItemType type);
}  // namespace Shop
}  // namespace PrefsKeys

namespace Services {

/// The game's access to the preferences. Setters don't save immediately.
class IPrefsService {
public:
    virtual ~IPrefsService() = default;
    virtual int GetInt(const std::string& key, int defaultValue) = 0;
    virtual void SetInt(const std::string& key, int value) = 0;
    // CustomPrefStoreService returns the default only if the key is missing, and throws a
    // FormatError if the stored text isn't an integer.
    virtual int64_t GetLong(const std::string& key, int64_t defaultValue) = 0;
    // CustomPrefStoreService writes the number as text, so read it back with GetLong and not with
    // GetInt.
    virtual void SetLong(const std::string& key, int64_t value) = 0;
    /// Without a default, an empty string is returned as nullopt.
    virtual std::optional<std::string> GetString(const std::string& key, const std::optional<std::string>& defaultValue) = 0;
    virtual void SetString(const std::string& key, const std::string& value) = 0;
    virtual bool GetBool(const std::string& key, bool defaultValue) = 0;
    virtual void SetBool(const std::string& key, bool value) = 0;
    virtual void DeleteKey(const std::string& key) = 0;
    virtual void DeleteAll() = 0;
    virtual bool HasKey(const std::string& key) = 0;
};

// Has no fields of its own: its methods call static functions of CustomPrefStore, so separate
// instances work on the same stored values.
class CustomPrefStoreService final : public Object, public IPrefsService {
public:
    int GetInt(const std::string& key, int defaultValue) override;
    void SetInt(const std::string& key, int value) override;
    int64_t GetLong(const std::string& key, int64_t defaultValue) override;
    void SetLong(const std::string& key, int64_t value) override;
    std::optional<std::string> GetString(const std::string& key, const std::optional<std::string>& defaultValue) override;
    void SetString(const std::string& key, const std::string& value) override;
    bool GetBool(const std::string& key, bool defaultValue) override;
    void SetBool(const std::string& key, bool value) override;
    void DeleteKey(const std::string& key) override;
    void DeleteAll() override;
    bool HasKey(const std::string& key) override;
};

}  // namespace Services
}  // namespace Hc
