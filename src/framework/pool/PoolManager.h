#pragma once
#include <memory>
#include <unordered_map>

#include "engine/base/OrderedMap.h"
#include "engine/scene/SceneObject.h"
#include "framework/pool/IPoolRestorable.h"

/// Objects that are used again instead of being made anew: taken from a pool, and parked out of sight
/// when they are given back.
namespace Modules::General::Pool {

class Pool;
class PoolManager;
class UnitGroup;

enum class PoolUnitStateType { None, Idle, Work };
REFLECT_ENUM(PoolUnitStateType, None, Idle, Work)

/// One pooled object and where it belongs.
class PoolUnit {
public:
    PoolUnit(Engine::Object* target, std::shared_ptr<Engine::Object> owned, UnitGroup& parentList)
        : target(target), owned(std::move(owned)), parentList(parentList) {}

    PoolUnitStateType State() const { return state; }
    /// None when the target is no scene object.
    Engine::SceneObject* GetTargetGo() const { return dynamic_cast<Engine::SceneObject*>(target.Get()); }
    void Restore();

private:
    friend class UnitGroup;

    Engine::Ref<Engine::Object> target;
    std::shared_ptr<Engine::Object> owned;  // plain objects live here, scene objects in the scene
    UnitGroup& parentList;
    PoolUnitStateType state = PoolUnitStateType::Idle;
};

/// The units made from one template.
class UnitGroup {
public:
    explicit UnitGroup(Pool& pool) : pool(pool) {}

    /// T is SceneObject, or a component that the template has, or any other class that is simply made.
    /// None without a template.
    template <class T>
    T* TakeUnit();
    void RestoreUnit(const std::shared_ptr<PoolUnit>& unit);
    /// Takes a scene object or a component of it, once.
    void SetTemplate(Engine::Object* newTemplate);

private:
    friend class PoolUnit;

    std::shared_ptr<PoolUnit> TakeIdle();
    void Make(Engine::Object* target, std::shared_ptr<Engine::Object> owned);

    Pool& pool;
    std::vector<std::shared_ptr<PoolUnit>> idleList;
    std::vector<std::shared_ptr<PoolUnit>> workList;
    Engine::Ref<Engine::SceneObject> templateObject;
};

/// The groups of one purpose.
class Pool {
public:
    explicit Pool(PoolManager& poolManager) : poolManager(poolManager) {}

    Engine::SceneObject* TakeSceneObject(Engine::SceneObject* templateObject);
    /// False when the object did not come from here.
    bool Restore(const Engine::Object* target);
    int CreatedCount() const { return createdCount; }

private:
    friend class UnitGroup;

    PoolManager& poolManager;
    std::unordered_map<int, std::unique_ptr<UnitGroup>> poolCache;  // by the template's instance id
    std::unordered_map<Engine::LifeToken, std::shared_ptr<PoolUnit>> unitGroupMark;
    int createdCount = 0;
};

class PoolManager {
public:
    static PoolManager& Instance();

    Pool& DefaultPool();
    /// The pool of that name, made when there is none.
    Pool& MakePool(const std::string& poolName = "Pool");

    Engine::Transform* WorkAnchor();
    Engine::Transform* IdleAnchor();

private:
    void EnsureAnchors();

    Engine::OrderedMap<std::string, std::unique_ptr<Pool>> pools;
    Pool* defaultPool = nullptr;
    Engine::Ref<Engine::Transform> workAnchor;
    Engine::Ref<Engine::Transform> idleAnchor;
};

template <class T>
T* UnitGroup::TakeUnit() {
    constexpr bool isInScene = std::is_same_v<T, Engine::SceneObject> || std::is_base_of_v<Engine::Component, T>;
    if (idleList.empty() || !TakeIdle()) {
        if constexpr (isInScene) {
            if (!templateObject) return nullptr;
            Make(Engine::Instantiate(templateObject.Get()), nullptr);
        } else {
            auto made = std::make_shared<T>();
            Make(made.get(), made);
        }
    }
    const PoolUnit& unit = *workList.back();
    if constexpr (std::is_base_of_v<Engine::Component, T>) return unit.GetTargetGo()->template GetComponent<T>();
    else return dynamic_cast<T*>(unit.target.Get());
}

}  // namespace Modules::General::Pool
