#pragma once
#include <functional>
#include <map>
#include <set>

#include "engine/tween/Tweens.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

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

/// A few words that pop up, stay for a second and shrink away.
class Toast final : public Component {
public:
    void SetText(const std::string& text);
    TweenSequence Show();
    /// Grows, then stays for a second.
    static TweenSequence AppearSequence(Transform& target);

protected:
    void OnWake() override { GetTransform().SetLocalScale(0); }
    void OnDestroy() override { Tweens::Kill(this); }

private:
    std::vector<Ref<Label>> labels;
    REFLECT(Toast, Component, labels)
};

/// Phrases for one occasion, never the same one twice running.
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
    /// None for a type without phrases.
    static std::shared_ptr<ToastPool> Create(ToastType type);
};

/// Makes a pool when it is first asked for.
template <class Key>
class ToastPoolCache {
public:
    using Provider = std::function<std::shared_ptr<ToastPool>(Key)>;
    explicit ToastPoolCache(Provider poolProvider) : poolProvider(std::move(poolProvider)) {}

    /// None when there is no pool for the key; it is asked for again next time.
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

/// Several places for toasts: each comes up where there is none yet, as far as that goes.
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
