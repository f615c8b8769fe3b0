/*
 * Defines the screens and popups of the game as enums with fixed numbers and registers their names
 * for reflection.
 */
#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// The names are part of the screens' template paths.
enum class ScreenType {
    None = 0,
    Menu = 1,
    Grinding = 2,
    ShootingGallery = 3,
    Result = 4,
    Result_bonus = 5,
    Shop = 6,
    Chests = 7,
    NewTrophy = 8,
    SingleChest = 9,
    ShootingGalleryMinigun = 10,
    FunFair = 11,
    MetaShop = 12,
    Roulette = 13,
    PowerMeter = 14,
};
// Repeats the names of the enum above. Add a new screen in both places, spelled alike.
REFLECT_ENUM(ScreenType, None, Menu, Grinding, ShootingGallery, Result, Result_bonus, Shop, Chests, NewTrophy, SingleChest,
             ShootingGalleryMinigun, FunFair, MetaShop, Roulette, PowerMeter)

enum class PopupType {
    None = 0,
    Settings = 1,
};
REFLECT_ENUM(PopupType, None, Settings)

}  // namespace Mirovane
