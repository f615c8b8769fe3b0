/*
 * Maps environments to the bonus locations they open, and joins these with the simple locations.
 * Several environments share a location, so the six entries add KitchenBonus twice and
 * PiratesBonus four times to AllLocationIds.
 */
#include "game/fair/FunFairData.h"

namespace Mirovane::Data {

const OrderedMap<EnvironmentType, std::string>& FunFairData::LocationIdsOpenedWithEnvironment() {
    static const OrderedMap<EnvironmentType, std::string> ids{
        {EnvironmentType::BonusKitchen, KitchenBonus}, {EnvironmentType::MinigunKitchen, KitchenBonus},
        {EnvironmentType::BonusPirates, PiratesBonus}, {EnvironmentType::BonusIsles, PiratesBonus},
        {EnvironmentType::BonusIsles02, PiratesBonus}, {EnvironmentType::BonusIsles03, PiratesBonus}};
    return ids;
}

std::vector<std::string> FunFairData::AllLocationIds() const {
    std::vector<std::string> ids = simpleLocationIds;
    for (const auto& [environment, id] : LocationIdsOpenedWithEnvironment()) ids.push_back(id);
    return ids;
}

std::optional<std::string> FunFairData::GetLocationIdOpenedWithEnvironment(EnvironmentType environmentType) const {
    // Find gives null for an environment that opens no location, which becomes an empty optional.
    const std::string* id = LocationIdsOpenedWithEnvironment().Find(environmentType);
    return id ? std::optional(*id) : std::nullopt;
}

}  // namespace Mirovane::Data
