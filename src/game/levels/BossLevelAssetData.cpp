#include "game/levels/BossLevelAssetData.h"

namespace Mirovane::Data {

const std::vector<TargetType>& BossLevelAssetData::PossibleTargetTypes() {
    static const std::vector<TargetType> types{TargetType::Boss_Phone, TargetType::Boss_Diamond, TargetType::Boss_Safe};
    return types;
}

}  // namespace Mirovane::Data
