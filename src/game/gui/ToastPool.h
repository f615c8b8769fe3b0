#pragma once
#include <functional>
#include <map>

#include "game/gui/Toast.h"

namespace Mirovane {

enum class ToastType {
    None = 0,
    Smile = 1,
    Joy = 2,
    Fail = 3,
    Anger = 4,
    GrindIncorrectNegative = 7,
    ShootPositive = 8,
    ShootNeutral = 9,
    ShootNegative = 10,
};
REFLECT_ENUM(ToastType, None, Smile, Joy, Fail, Anger, GrindIncorrectNegative, ShootPositive, ShootNeutral, ShootNegative)

/// Shows random phrases for an occasion, never the same one twice in a row.
class ToastPool final : public Object {
public:
    ToastPool(std::vector<std::string> phrasesPool, std::string prefabPath)
        : phrasesPool(std::move(phrasesPool)), prefabPath(std::move(prefabPath)) {}
    ~ToastPool() override { DisposeShowingToasts(); }

    bool IsShowing(Transform* root) const { return showingToasts.contains(root); }
    void Show(Transform& root);
    void DisposeShowingToasts();

private:
    int NextPhrase() const;

    std::vector<std::string> phrasesPool;
    std::string prefabPath;
    std::map<Transform*, Ref<Toast>> showingToasts;
    int latestShowedIndex = -1;
};

class ToastPoolFactory {
public:
    /// Null if the type has no phrases.
    static std::shared_ptr<ToastPool> Create(ToastType type);
};

/// Creates pools on demand.
template <class Key>
class ToastPoolCache {
public:
    using Provider = std::function<std::shared_ptr<ToastPool>(Key)>;
    explicit ToastPoolCache(Provider poolProvider) : poolProvider(std::move(poolProvider)) {}

    /// Null if there is no pool for the key; tries again the next time.
    std::shared_ptr<ToastPool> TryGetPool(Key key) {
        if (const auto found = cache.find(key); found != cache.end()) return found->second;
        auto pool = poolProvider(key);
        if (pool) cache.emplace(key, pool);
        return pool;
    }
    void DisposePools() {
        for (const auto& [key, pool] : cache) pool->DisposeShowingToasts();
        cache.clear();
    }

private:
    std::map<Key, std::shared_ptr<ToastPool>> cache;
    Provider poolProvider;
};

}  // namespace Mirovane
