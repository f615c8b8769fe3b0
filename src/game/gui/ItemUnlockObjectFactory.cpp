/*
 * Turns gameplay models into display models. Each Create overload instantiates one, strips or
 * turns it where its kind needs that, and passes it to CreateMeshCenterWrapper, which measures the
 * meshes and hangs the model under a new object at their vertical centre. The caller gets that
 * object and the position of the lowest point below it.
 */
#include "game/gui/ItemUnlockObjectFactory.h"

#include <algorithm>

#include "engine/render/MeshRenderer.h"
#include "game/base/AssetServices.h"
#include "game/grinding/GrindableRoot.h"
#include "game/grinding/Grinder.h"
#include "game/grinding/GrinderVfx.h"
#include "game/shooting/Cannon.h"

namespace Mirovane::Gui {

template <class T>
static void DestroyComponents(const SceneObject& object) {
    for (T* component : object.GetComponentsInChildren<T>(true)) DestroyNow(component);
}

ItemUnlockObject ItemUnlockObjectFactory::Create(GrinderSkinType type) const {
    SceneObject& grinder = assetServices.Grinder().InstantiateGrinder(type, nullptr)->Owner();
    DestroyComponents<Grinder>(grinder);
    DestroyComponents<GrinderVfx>(grinder);
    return CreateMeshCenterWrapper(grinder, true);  // its origin is where it cuts, far from its axle
}

ItemUnlockObject ItemUnlockObjectFactory::Create(CannonSkinType type) const {
    return CreateMeshCenterWrapper(assetServices.Cannon().InstantiateCannon(type, nullptr)->Owner());
}

ItemUnlockObject ItemUnlockObjectFactory::Create(GrindableType type) const {
    SceneObject* grindable = assetServices.Grindable().InstantiateGrindable(type, nullptr);
    if (Transform* trail = GrindableRoot::FindTrail(*grindable)) Destroy(&trail->Owner());
    if (std::ranges::count(UpsideDownGrindables, type) == 0) return CreateMeshCenterWrapper(*grindable);
    // The turn has to happen below a parent: bounds are measured in the source's own space, where
    // its own rotation wouldn't show. A mesh from 0 to 2 in height then counts as -2 to 0.
    SceneObject* flipRoot = SceneObject::Create(grindable->Name() + "_flip_root");
    Transform& flipped = grindable->GetTransform();
    flipped.SetParent(&flipRoot->GetTransform());
    flipped.SetLocalPosition(Vector3(0));
    flipped.SetLocalRotation(Euler(0, 0, 180));
    return CreateMeshCenterWrapper(*flipRoot);
}

ItemUnlockObject ItemUnlockObjectFactory::Create(TargetType type) const {
    return CreateMeshCenterWrapper(*assetServices.Target().InstantiateTarget(type, nullptr));
}

ItemUnlockObject ItemUnlockObjectFactory::CreateMeshCenterWrapper(SceneObject& source, bool centersDepth) {
    Transform& sourceTransform = source.GetTransform();
    Bounds bounds;
    for (const auto* renderer : source.GetComponentsInChildren<MeshRenderer>())
        if (const Mesh* mesh = renderer->SharedMesh())
            bounds.Encapsulate(GetSourceBoundsAddition(sourceTransform, renderer->GetTransform(), mesh->Bounds()));
    // Starts as a child of the source, so that the centre can be given in the source's space; then
    // it is detached, because the source becomes its child.
    SceneObject* wrapper = SceneObject::Create(source.Name() + "_mesh_center_wrapper", &sourceTransform);
    Transform& center = wrapper->GetTransform();
    center.SetLocalPosition({0, bounds.center.y, centersDepth ? bounds.center.z : 0});
    center.SetParent(nullptr);
    sourceTransform.SetParent(&center);
    // With bounds from -1 to 3 in height, the wrapper sits at 1 and the lowest point is at -2 from
    // there.
    return {wrapper, {0, -bounds.extents.y, 0}};
}

Bounds ItemUnlockObjectFactory::GetSourceBoundsAddition(const Transform& sourceTransform, const Transform& meshTransform,
                                                        const Bounds& meshBounds) {
    // Goes from the mesh's space to the world and from there to the source's space.
    return meshBounds.Transformed(sourceTransform.WorldToLocal() * meshTransform.LocalToWorld());
}

}  // namespace Mirovane::Gui
