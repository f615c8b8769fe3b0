#pragma once
#include <memory>
#include <unordered_map>

#include "engine/base/OrderedMap.h"
#include "engine/scene/SceneObject.h"
#include "framework/pool/IPoolRestorable.h"

/// Object pooling: returned objects are hidden, and reused later.
namespace Modules::General::Pool {

class Pool;
class PoolManager;
class UnitGroup;

enum class PoolUnitStateType { None, Idle, Work };
REFLECT_ENUM(PoolUnitStateType, None, Idle, Work)

/// A pooled object and the group it belongs to.
class PoolUnit {
public:
    PoolUnit(Engine::Object* target, std::shared_ptr<Engine::Object> owned, UnitGroup& parentList)
        : target(target), owned(std::move(owned)), parentList(parentList) {}

    PoolUnitStateType State() const { return state; }
    /// Null if the target isn't a scene object.
    Engine::SceneObject* GetTargetGo() const { return dynamic_cast<Engine::SceneObject*>(target.Get()); }
    void Restore();

private:
    friend class UnitGroup;

    Engine::Ref<Engine::Object> target;
    std::shared_ptr<Engine::Object> owned;  // plain objects; scene objects are owned by the scene
    UnitGroup& parentList;
    PoolUnitStateType state = PoolUnitStateType::Idle;
};

/// All units made from one template.
class UnitGroup {
public:
    explicit UnitGroup(Pool& pool) : pool(pool) {}

    /// Returns an idle object, or creates one. T is SceneObject or a component of the template; without a template the
    /// result is null. Objects of any other class are default-constructed.
    template <class T>
    T* TakeUnit();
    void RestoreUnit(const std::shared_ptr<PoolUnit>& unit);
    /// Accepts a scene object or one of its components; can only be set once.
    void SetTemplate(Engine::Object* newTemplate);

private:
    friend class PoolUnit;

    /// Moves an idle unit to the work list; null if there is none.
    std::shared_ptr<PoolUnit> TakeIdle();
    /// Adds a unit for a new object, which is immediately in use.
    void AddUnit(Engine::Object* target, std::shared_ptr<Engine::Object> owned);

    Pool& pool;
    std::vector<std::shared_ptr<PoolUnit>> idleList;
    std::vector<std::shared_ptr<PoolUnit>> workList;
    Engine::Ref<Engine::SceneObject> templateObject;
};

/// The groups that serve one purpose.
class Pool {
public:
    explicit Pool(PoolManager& poolManager) : poolManager(poolManager) {}

    Engine::SceneObject* TakeSceneObject(Engine::SceneObject* templateObject);
    /// Accepts the object or one of its components; false if it doesn't belong to this pool.
    bool Restore(const Engine::Object* target);
    int CreatedCount() const { return createdCount; }

private:
    friend class UnitGroup;

    PoolManager& poolManager;
    std::unordered_map<int, std::unique_ptr<UnitGroup>> poolCache;  // keyed by the template's instance id
    std::unordered_map<Engine::LifeToken, std::shared_ptr<PoolUnit>> unitGroupMark;
    int createdCount = 0;
};

class PoolManager {
public:
    static PoolManager& Instance();

    /// The default pool.
    class Pool& Pool();
    /// The pool with that name, created on demand.
    class Pool& MakePool(const std::string& poolName = "Pool");

    Engine::Transform* WorkAnchor();
    Engine::Transform* IdleAnchor();

private:
    void EnsureAnchors();

    Engine::OrderedMap<std::string, std::unique_ptr<class Pool>> pools;
    class Pool* defaultPool = nullptr;
    Engine::Ref<Engine::Transform> workAnchor;
    Engine::Ref<Engine::Transform> idleAnchor;
};

template <class T>
T* UnitGroup::TakeUnit() {
    constexpr bool isInScene = std::is_same_v<T, Engine::SceneObject> || std::is_base_of_v<Engine::Component, T>;
    if (idleList.empty() || !TakeIdle()) {
        if constexpr (isInScene) {
            if (!templateObject) return nullptr;
            AddUnit(Engine::Instantiate(templateObject.Get()), nullptr);
        } else {
            auto object = std::make_shared<T>();
            AddUnit(object.get(), object);
        }
    }
    const PoolUnit& unit = *workList.back();
    if constexpr (std::is_base_of_v<Engine::Component, T>) return unit.GetTargetGo()->template GetComponent<T>();
    else return dynamic_cast<T*>(unit.target.Get());
}

}  // namespace Modules::General::Pool
