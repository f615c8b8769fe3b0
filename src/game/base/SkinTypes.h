/*
 * Defines the kinds of things a player can grind with, shoot with or own, and registers their
 * names for reflection. Skins saves a selection by enumerator name and the shop builds its keys
 * from InventoryItemType, so the spelling here reaches into stored data.
 */
#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// What can be ground. Saves contain these names and numbers, so never change them.
enum class GrindableType {
    // The numbers have gaps, such as 7, 11, 16 and 17. Give a new entry a number of its own
    // instead of renumbering the others.
    None = 0,
    Bat = 1,
    Bomb = 2,
    Bone = 3,
    BrownBark = 4,
    Candle = 5,
    Crystal_00 = 6,
    DarkBark = 8,
    GreyBark = 9,
    WhiteBark = 10,
    Oscar = 12,
    Pencil = 13,
    Bark_01 = 14,
    Bolt = 15,
    Pin = 18,
    Plunger = 19,
    Rocket_00 = 20,
    Spyglass = 21,
    Flashlight = 22,
    Bark_00 = 24,
    PisaTower = 26,
    Rocket_01 = 27,
    Spin = 28,
    Baluster = 30,
    Battery = 31,
    Cactus = 32,
    ChickenLeg = 33,
    Gnome = 34,
    Lollipop = 35,
    Broom = 36,
    Extinguisher = 37,
    Lipstick = 38,
    // The kitchen entries start at 1000 and the pirate ones at 2000, which leaves room for more in
    // each group.
    KitchenBanana = 1000,
    KitchenMarshmallow = 1001,
    KitchenSausage = 1002,
    KitchenZucchini = 1003,
    PiratesLeg = 2000,
    PiratesHook = 2001,
};
// Must name the same entries as the enum, so extend both together.
REFLECT_ENUM(GrindableType, None, Bat, Bomb, Bone, BrownBark, Candle, Crystal_00, DarkBark, GreyBark, WhiteBark, Oscar, Pencil, Bark_01,
             Bolt, Pin, Plunger, Rocket_00, Spyglass, Flashlight, Bark_00, PisaTower, Rocket_01, Spin, Baluster, Battery, Cactus,
             ChickenLeg, Gnome, Lollipop, Broom, Extinguisher, Lipstick, KitchenBanana, KitchenMarshmallow, KitchenSausage, KitchenZucchini,
             PiratesLeg, PiratesHook)

enum class CannonSkinType {
    None = 0,
    Star = 1,
    Classic = 2,
    Golden = 3,
    Ice = 4,
    Candy = 5,
    // Bonus skins are numbered from 100, apart from the regular ones.
    Bonus_Kitchen = 100,
    Bonus_Pirates = 101,
    Bonus_Isles = 102,
};
REFLECT_ENUM(CannonSkinType, None, Star, Classic, Golden, Ice, Candy, Bonus_Kitchen, Bonus_Pirates, Bonus_Isles)

enum class GrinderSkinType {
    None = 0,
    Purple = 1,
    Red = 2,
    Blue = 3,
    Green = 4,
    // CannonSkinType has a Golden too, with the number 3, so a name or number means nothing
    // without its type.
    Golden = 5,
};
REFLECT_ENUM(GrinderSkinType, None, Purple, Red, Blue, Green, Golden)

/// Types of items that a player owns; each has its own enum of values.
enum class InventoryItemType {
    // These names, in lower case, are part of the keys from GetRewardItemIndexKey: Grinder leads
    // to "reward_grinder_index".
    None = 0,
    Cannon = 1,
    Grindable = 2,
    Grinder = 3,
    Target = 4,
};
REFLECT_ENUM(InventoryItemType, None, Cannon, Grindable, Grinder, Target)

}  // namespace Mirovane
