#pragma once
#include <set>

#include "game/base/Game.h"
#include "game/gui/ToastPool.h"

namespace Mirovane {

/// Several positions for toasts: each new one uses a free position, if possible.
class RandomToastRoots {
public:
    explicit RandomToastRoots(std::vector<Transform*> roots) : allRoots(roots.begin(), roots.end()) {}
    Transform* Show(const std::shared_ptr<ToastPool>& pool);
    void Close(const std::shared_ptr<ToastPool>& pool);

private:
    std::vector<Ref<Transform>> allRoots;
    std::set<std::shared_ptr<ToastPool>> showingPools;
};

}  // namespace Mirovane
