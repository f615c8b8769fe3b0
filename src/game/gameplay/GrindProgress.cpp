/*
 * Hands out one shared progress object, whichever root is passed in.
 */
#include "game/gameplay/GrindProgress.h"

namespace Mirovane {

GrindProgress* GrindableRootExtension::GetProgress(const GrindableRoot&) {
    static GrindProgress progress;
    return &progress;
}

}  // namespace Mirovane
