#include "game/fair/NewTrophyScreen.h"

#include "engine/base/Error.h"

namespace Mirovane {

std::string NewTrophyScreen::GetHeaderText(TrophyType trophyType, int trophyLevel) {
    if (trophyLevel != 1) return "TROPHY UPGRADE";
    switch (trophyType) {
        case TrophyType::Bonus_Kitchen:
        case TrophyType::Bonus_Pirates:
            return "BONUS TROPHY";
        case TrophyType::Boss_Phone:
        case TrophyType::Boss_Diamond:
        case TrophyType::Boss_Safe:
            return "BOSS TROPHY";
        default:
            throw Engine::InvalidOperationError("There is no such trophy");
    }
}

}  // namespace Mirovane
