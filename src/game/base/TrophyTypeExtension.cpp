/*
 * Lists the trophies and tells which one belongs to a scenery. Several sceneries can share a
 * trophy, so a trophy does not lead back to a single scenery.
 */
#include "game/base/TrophyTypeExtension.h"

namespace Mirovane {

// Built on the first call and then shared, so the reference stays valid. The list is kept by hand:
// a new trophy has to be added here, at its place in numerical order.
const std::vector<TrophyType>& TrophyTypeExtension::AllTypesExceptNone() {
    static const std::vector<TrophyType> types{TrophyType::Bonus_Kitchen, TrophyType::Bonus_Pirates, TrophyType::Boss_Phone,
                                               TrophyType::Boss_Diamond, TrophyType::Boss_Safe};
    return types;
}

TrophyType TrophyTypeExtension::GetTrophyTypeByEnvironment(EnvironmentType environmentType) {
    switch (environmentType) {
        case EnvironmentType::BossPhone:
            return TrophyType::Boss_Phone;
        case EnvironmentType::BossDiamond:
            return TrophyType::Boss_Diamond;
        case EnvironmentType::BossSafe:
            return TrophyType::Boss_Safe;
        case EnvironmentType::BonusPirates:
        case EnvironmentType::BonusIsles:
        case EnvironmentType::BonusIsles02:
        case EnvironmentType::BonusIsles03:
            return TrophyType::Bonus_Pirates;
        case EnvironmentType::BonusKitchen:
        case EnvironmentType::MinigunKitchen:
            return TrophyType::Bonus_Kitchen;
        // A new scenery gives no trophy until it gets a case above.
        default:
            return TrophyType::None;
    }
}

}  // namespace Mirovane
