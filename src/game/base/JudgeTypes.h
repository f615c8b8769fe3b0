/*
 * Lists the judges and the items they can hold, with names for reflection.
 */
#pragma once
#include "game/base/Game.h"

namespace Mirovane {

/// The judges. Settings refer to them by number.
enum class JudgeType {
    None = 0,
    Bee = 1,
    Elf = 2,
    Engineer = 3,
    Girlcap = 4,
    Scout = 5,
    Jester = 6,
    King = 7,
    Magician = 8,
    Rabbit = 9,
    Santa = 10,
    Viking = 11,
    Witch = 12,
    Cook_00 = 13,
    Cook_01 = 14,
    Cook_02 = 15,
    Pirate_00 = 16,
    Pirate_01 = 17,
    Pirate_02 = 18,
    // A new judge needs an unused number, such as 20, and an entry in the list below. Existing
    // numbers must stay as they are.
    Pirate_03 = 19,
};
REFLECT_ENUM(JudgeType, None, Bee, Elf, Engineer, Girlcap, Scout, Jester, King, Magician, Rabbit, Santa, Viking, Witch, Cook_00, Cook_01,
             Cook_02, Pirate_00, Pirate_01, Pirate_02, Pirate_03)

/// What a judge holds up together with the score.
enum class JudgeItemType {
    // These numbers follow from the order: ScoreTable is 1 and PiratesSword is 10. An item
    // inserted before Fish would move Fish from 3 to 4, so adding at the end keeps the others
    // unchanged.
    None,
    ScoreTable,
    Chicken,
    Fish,
    ToiletPaper,
    KitchenPan,
    KitchenSticks,
    PiratesBottle,
    PiratesHook,
    PiratesParrot,
    PiratesSword,
};
REFLECT_ENUM(JudgeItemType, None, ScoreTable, Chicken, Fish, ToiletPaper, KitchenPan, KitchenSticks, PiratesBottle, PiratesHook,
             PiratesParrot, PiratesSword)

}  // namespace Mirovane
