/*
 * Goes through the providers in priority order, switching the first available one on and all
 * others off.
 */
#include "game/gui/SingleButtonBounceResolver.h"

namespace Mirovane {

void SingleButtonBounceResolver::Invalidate() {
    bool isTaken = false;
    for (IButtonBounceProvider* provider : bouncePriorities) {
        // Once one is taken, later providers are no longer asked.
        const bool bounces = !isTaken && provider->IsBounceAvailable();
        provider->SetBounceActive(bounces);
        isTaken |= bounces;
    }
}

}  // namespace Mirovane
