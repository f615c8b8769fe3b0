/*
 * Keeps a pool per name, in each pool a group per template, and in each group an idle and a work
 * list. Taking an object moves its unit from idle to work, or creates one if none is idle;
 * restoring moves it back. Scene objects also change their parent between two anchors, of which
 * the idle one is inactive. The scene may destroy objects and anchors at any time, so both are
 * checked before use.
 */
#include "framework/pool/PoolManager.h"

#include "engine/base/Log.h"
#include "engine/base/Statics.h"

namespace Modules::General::Pool {

using namespace Engine;

static std::unique_ptr<PoolManager>& TheManager() {
    static auto* manager = new std::unique_ptr<PoolManager>();
    return *manager;
}
static const Statics::Reset reset{[] { TheManager().reset(); }};

void PoolUnit::Restore() {
    for (const auto& unit : parentList.workList)
        if (unit.get() == this) return parentList.RestoreUnit(std::shared_ptr(unit));
}

std::shared_ptr<PoolUnit> UnitGroup::TakeIdle() {
    // A change of scenes destroys pooled objects, too.
    std::erase_if(idleList, [](const auto& unit) { return !unit->target; });
    if (idleList.empty()) return nullptr;
    std::shared_ptr<PoolUnit> unit = idleList.front();
    idleList.erase(idleList.begin(), idleList.begin() + 1);
    // Must go to the end, where TakeUnit looks for the unit it has just taken.
    workList.push_back(unit);
    unit->state = PoolUnitStateType::Work;
    if (const SceneObject* object = unit->GetTargetGo()) object->GetTransform().SetParent(pool.poolManager.WorkAnchor());
    return unit;
}

void UnitGroup::AddUnit(Object* target, std::shared_ptr<Object> owned) {
    std::erase_if(workList, [](const auto& unit) { return !unit->target; });
    // Without this, the map would keep the units of destroyed objects forever.
    std::erase_if(pool.unitGroupMark, [](const auto& entry) { return !entry.first.IsAlive(); });
    idleList.push_back(std::make_shared<PoolUnit>(target, std::move(owned), *this));
    pool.unitGroupMark[target->Life()] = idleList.back();
    ++pool.createdCount;
    // TakeUnit adds a unit only when no idle one is left, so this takes the new one.
    TakeIdle();
}

void UnitGroup::RestoreUnit(const std::shared_ptr<PoolUnit>& unit) {
    // Restoring twice would put the unit into the idle list twice, and two users would get the
    // same object.
    if (unit->state != PoolUnitStateType::Work) return;
    std::erase(workList, unit);
    // Set before the callbacks, so that one that restores this object again has no effect.
    unit->state = PoolUnitStateType::Idle;
    if (const SceneObject* object = unit->GetTargetGo()) {
        for (IPoolRestorable* component : object->GetComponents<IPoolRestorable>()) component->Restore();
        object->GetTransform().SetParent(pool.poolManager.IdleAnchor());
    }
    idleList.push_back(unit);  // last, since the callbacks above may take objects from the pool
}

void UnitGroup::SetTemplate(Object* newTemplate) {
    if (templateObject) return Log::Error("You can't reset the template!");
    // A component stands for its whole object, since that is what gets copied.
    if (const auto* component = dynamic_cast<Component*>(newTemplate)) templateObject = &component->Owner();
    else templateObject = dynamic_cast<SceneObject*>(newTemplate);
}

SceneObject* Pool::TakeSceneObject(SceneObject* templateObject) {
    // All calls without a template share the group with key 0, which returns null.
    std::unique_ptr<UnitGroup>& group = poolCache[templateObject ? templateObject->InstanceId() : 0];
    if (!group) {
        group = std::make_unique<UnitGroup>(*this);
        group->SetTemplate(templateObject);
    }
    return group->TakeUnit<SceneObject>();
}

bool Pool::Restore(const Object* target) {
    // Units of scene objects are registered under the object, not under its components.
    if (const auto* component = dynamic_cast<const Component*>(target)) target = &component->Owner();
    const auto found = unitGroupMark.find(IdentityOf(target));
    if (found == unitGroupMark.end()) return false;
    found->second->Restore();
    return true;
}

PoolManager& PoolManager::Instance() {
    if (!TheManager()) {
        TheManager() = std::make_unique<PoolManager>();
        TheManager()->EnsureAnchors();
    }
    return *TheManager();
}

Pool& PoolManager::Pool() {
    // The same pool as MakePool("Pool"). The pointer stays valid when pools are added, since the
    // map holds them by unique_ptr.
    if (!defaultPool) defaultPool = &MakePool();
    return *defaultPool;
}

Pool& PoolManager::MakePool(const std::string& poolName) {
    std::unique_ptr<class Pool>& pool = pools[poolName];
    if (!pool) pool = std::make_unique<class Pool>(*this);
    return *pool;
}

void PoolManager::EnsureAnchors() {
    // If either anchor is gone, both are made anew under a new root.
    if (workAnchor && idleAnchor) return;
    Transform* root = &SceneObject::Create("PoolManager")->GetTransform();
    workAnchor = &SceneObject::Create("Work", root)->GetTransform();
    idleAnchor = &SceneObject::Create("Idle", root)->GetTransform();
    idleAnchor->Owner().SetActive(false);
}

Transform* PoolManager::WorkAnchor() {
    EnsureAnchors();
    return workAnchor;
}

Transform* PoolManager::IdleAnchor() {
    EnsureAnchors();
    return idleAnchor;
}

}  // namespace Modules::General::Pool
