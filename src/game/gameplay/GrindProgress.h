#pragma once
#include "game/gameplay/GrindingController.h"

namespace Mirovane {

/// How far an object is ground: 1 is all of what should go, or of what should stay.
class GrindProgress {
public:
    float CorrectProgress() const { return 0; }
    float IncorrectProgress() const { return 0; }
};

namespace GrindableRootExtension {
GrindProgress* GetProgress(const GrindableRoot& root);
}

}  // namespace Mirovane
