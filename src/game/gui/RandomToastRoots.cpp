/*
 * Shows toasts at random positions, preferring those where no remembered pool is showing one. Show
 * remembers each pool, so that later calls can ask it which positions are taken, until Close
 * forgets it.
 */
#include "game/gui/RandomToastRoots.h"

#include "framework/extensions/ArrayExtension.h"

namespace Mirovane {

Transform* RandomToastRoots::Show(const std::shared_ptr<ToastPool>& pool) {
    std::vector<Transform*> emptyRoots;
    for (Transform* root : allRoots) {
        const bool isTaken =
            std::any_of(showingPools.begin(), showingPools.end(), [&](const auto& other) { return other->IsShowing(root); });
        if (!isTaken) emptyRoots.push_back(root);
    }
    // If all positions are taken, all become candidates again, and the new toast shares one.
    if (emptyRoots.empty()) emptyRoots.assign(allRoots.begin(), allRoots.end());
    Transform* root = Modules::General::ArrayExtension::RandomObject(emptyRoots);
    pool->Show(*root);
    showingPools.insert(pool);
    return root;
}

void RandomToastRoots::Close(const std::shared_ptr<ToastPool>& pool) {
    pool->DisposeShowingToasts();
    showingPools.erase(pool);
}

}  // namespace Mirovane
