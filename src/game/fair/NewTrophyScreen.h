#pragma once
#include <string>

#include "game/base/LevelTypes.h"

namespace Mirovane {

/// Presents a new trophy.
class NewTrophyScreen {
public:
    static std::string GetHeaderText(TrophyType trophyType, int trophyLevel);
};

}  // namespace Mirovane
