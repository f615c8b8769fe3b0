#pragma once
#include "engine/tween/Tween.h"
#include "meta/IPark.h"

namespace Modules::Meta {

/// The appearance of a locked location: different ground, with the icon of a building floating above.
class LocationLockVisual final : public Component {
public:
    void SetLockedImmediately(bool isLocked);
    /// The icon flies to the camera and back, then disappears. Callers may append to the sequence.
    TweenSequence UnlockAnimated();
    void SetTerrainActive(bool isActive);
    void SetStaticRootsActive(bool isActive);

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void FinishUnlock();

    Ref<Transform> buildingIconTransform;
    Ref<SceneObject> terrainRoot;
    std::vector<Ref<SceneObject>> earthStaticRoots;
    Vector3 savedPosition;
    Quaternion savedRotation;
    Vector3 savedScale;

    REFLECT(LocationLockVisual, Component, buildingIconTransform, terrainRoot, earthStaticRoots)
};

}  // namespace Modules::Meta
