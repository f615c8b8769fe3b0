/*
 * Gathers the string keys by which code names its sounds, grouped into structs that serve only as
 * scopes. Callers pass a constant instead of a literal, so a misspelt name fails to compile, while
 * a misspelt string would not. The strings have to agree with the template, so a key has to change
 * in both places together. The constants are plain character pointers: compare their text, for
 * example through std::string_view, because == compares addresses.
 */
#pragma once
#include <array>

/// The keys of sounds. The sound manager's template defines how each one sounds.
namespace Mirovane::Sounds::AudioKeys {

// In this group each string is the constant's name in snake case, with an underscore before the
// number: BossPainSafe02 is "boss_pain_safe_02". The string isn't derived from the name, so
// renaming a constant leaves the key as it was.
struct Level {
    static constexpr const char* BossNewOpened = "boss_new_opened";
    static constexpr const char* ChargeWeaponAndFire = "charge_weapon_and_fire";
    static constexpr const char* DartFlyingLoop = "dart_flying_loop";
    static constexpr const char* DartHitFalseVibration = "dart_hit_false_vibration";
    static constexpr const char* GrindActionLoop = "grind_action_loop";
    static constexpr const char* GrindIdle = "grind_idle";
    static constexpr const char* GrindItemAdd = "grind_item_add";
    static constexpr const char* GrindItemSharpened = "grind_item_sharpened";
    static constexpr const char* TargetBreakFinal = "target_break_final";
    static constexpr const char* WeaponReload = "weapon_reload";
    static constexpr const char* BadSharpened = "bad_sharpened";
    // The three families of break sounds have five numbered variants each and, unlike the boss
    // sounds, no array, so code has to name the variant it wants.
    static constexpr const char* ObjectBreak01 = "object_break_01";
    static constexpr const char* ObjectBreak02 = "object_break_02";
    static constexpr const char* ObjectBreak03 = "object_break_03";
    static constexpr const char* ObjectBreak04 = "object_break_04";
    static constexpr const char* ObjectBreak05 = "object_break_05";
    static constexpr const char* ObjectBreakWood01 = "object_break_wood_01";
    static constexpr const char* ObjectBreakWood02 = "object_break_wood_02";
    static constexpr const char* ObjectBreakWood03 = "object_break_wood_03";
    static constexpr const char* ObjectBreakWood04 = "object_break_wood_04";
    static constexpr const char* ObjectBreakWood05 = "object_break_wood_05";
    static constexpr const char* ObjectBreakOrganic01 = "object_break_organic_01";
    static constexpr const char* ObjectBreakOrganic02 = "object_break_organic_02";
    static constexpr const char* ObjectBreakOrganic03 = "object_break_organic_03";
    static constexpr const char* ObjectBreakOrganic04 = "object_break_organic_04";
    static constexpr const char* ObjectBreakOrganic05 = "object_break_organic_05";
    // The boss sounds come in three families of four, and each family is repeated in an array
    // below. A new variant needs a constant here and an entry in its array, or code that picks
    // from the array will never play it.
    static constexpr const char* BossPainPhone01 = "boss_pain_phone_01";
    static constexpr const char* BossPainPhone02 = "boss_pain_phone_02";
    static constexpr const char* BossPainPhone03 = "boss_pain_phone_03";
    static constexpr const char* BossPainPhone04 = "boss_pain_phone_04";
    static constexpr const char* BossPainSafe01 = "boss_pain_safe_01";
    static constexpr const char* BossPainSafe02 = "boss_pain_safe_02";
    static constexpr const char* BossPainSafe03 = "boss_pain_safe_03";
    static constexpr const char* BossPainSafe04 = "boss_pain_safe_04";
    static constexpr const char* BossPainCrystal01 = "boss_pain_crystal_01";
    static constexpr const char* BossPainCrystal02 = "boss_pain_crystal_02";
    static constexpr const char* BossPainCrystal03 = "boss_pain_crystal_03";
    static constexpr const char* BossPainCrystal04 = "boss_pain_crystal_04";

    // The arrays follow the constants because an initializer inside a class can use only members
    // declared before it. Type and length come from the list, here std::array<const char*, 4>, so
    // code that uses size() adapts to a longer list. Indexes start at 0 while the names start at
    // 01: BossPainPhoneSounds[2] is BossPainPhone03.
    static constexpr std::array BossPainPhoneSounds = {BossPainPhone01, BossPainPhone02, BossPainPhone03, BossPainPhone04};
    static constexpr std::array BossPainSafeSounds = {BossPainSafe01, BossPainSafe02, BossPainSafe03, BossPainSafe04};
    static constexpr std::array BossPainCrystalSounds = {BossPainCrystal01, BossPainCrystal02, BossPainCrystal03, BossPainCrystal04};
};

// The strings here don't follow one pattern: only the first three start with "ui_", and the others
// have no group prefix. Copy a key as it stands rather than building it from the name of the
// struct.
struct Ui {
    static constexpr const char* ButtonClick = "ui_button_click";
    static constexpr const char* PopupShow = "ui_popup_show";
    static constexpr const char* PopupHide = "ui_popup_hide";
    // A different key from ButtonClick, so the two can be set up separately and aren't
    // interchangeable.
    static constexpr const char* ClickUi = "click_ui";
    static constexpr const char* ScreenChange = "screen_change";
    static constexpr const char* ResultScreenLoseDancing = "result_screen_lose_dancing";
    static constexpr const char* ResultScreenWinDancing = "result_screen_win_dancing";
    static constexpr const char* PopupConfettiResult = "popup_confetti_result";
    static constexpr const char* LobbyItemUnlock = "lobby_item_unlock";
    static constexpr const char* ShopObjectRespawn = "shop_object_respawn";
    // Star and StarMini are separate families with three variants each, and both are numbered from
    // 01. A number worked out in code has to stay within 1 to 3.
    static constexpr const char* Star01 = "star_01";
    static constexpr const char* Star02 = "star_02";
    static constexpr const char* Star03 = "star_03";
    static constexpr const char* StarMini01 = "star_mini_01";
    static constexpr const char* StarMini02 = "star_mini_02";
    static constexpr const char* StarMini03 = "star_mini_03";
    static constexpr const char* ConfettiDrop = "confetti_drop";
    static constexpr const char* ChestOpen = "chest_open";
    static constexpr const char* ChestRespawnRotate = "chest_respawn_rotate";
    static constexpr const char* ChestBigOpen = "chest_big_open";
    static constexpr const char* UnlockedNewItem = "unlocked_new_item";
    static constexpr const char* KeyCollect = "key_collect";
    static constexpr const char* KeyFlying = "key_flying";
    // Differs from Level::TargetBreakFinal, whose key lacks the "key_" at the start.
    static constexpr const char* KeyTargetBreakFinal = "key_target_break_final";
    static constexpr const char* TrophyStand = "trophy_stand";
    static constexpr const char* TrophyUpgrade = "trophy_upgrade";
    static constexpr const char* RouletteEnter = "roulette_enter";
    static constexpr const char* RouletteStart = "roulette_start";
    static constexpr const char* RouletteSectorWin = "roulette_sector_win";
    static constexpr const char* RouletteWinFlyingCollect = "roulette_win_flying_collect";
    static constexpr const char* BuildingCompleted = "building_completed";
    static constexpr const char* BuildChoose = "build_choose";
    static constexpr const char* CameraZoomIn = "camera_zoom_in";
    static constexpr const char* CameraZoomOut = "camera_zoom_out";
    static constexpr const char* MoneyFlying = "money_flying";
    static constexpr const char* MusicBuilder = "music_builder";
    static constexpr const char* OpenNewSection = "open_new_section";
    static constexpr const char* ShopEnter = "shop_enter";
    // Three variants, again without an array, so a caller has to map its own value to one of these
    // names.
    static constexpr const char* PowerMeter01 = "power_meter_01";
    static constexpr const char* PowerMeter02 = "power_meter_02";
    static constexpr const char* PowerMeter03 = "power_meter_03";
};

// The key has the prefix "music_", which the constant's name leaves out. MusicBuilder has the same
// prefix but belongs to Ui, so this struct isn't a full list of the keys that begin with it.
struct Music {
    static constexpr const char* Gameplay = "music_gameplay";
};

}  // namespace Mirovane::Sounds::AudioKeys

namespace Mirovane::Sounds {

/// Keys of sounds that accompany movements.
struct MotionKeys {
    // As in Level, each string here is the constant's name in snake case without a group prefix,
    // so a new key must also differ from those of the other structs.
    static constexpr const char* BossLands = "boss_lands";
    static constexpr const char* ChestsLand = "chests_land";
    static constexpr const char* ConfettiPop = "confetti_pop";
    static constexpr const char* CrowLands = "crow_lands";
    static constexpr const char* CrowLeaves = "crow_leaves";
    static constexpr const char* JudgeHop = "judge_hop";
    static constexpr const char* JudgeLand = "judge_land";
    static constexpr const char* JudgeSign = "judge_sign";
    static constexpr const char* WheelTick = "wheel_tick";
};

}  // namespace Mirovane::Sounds
