#pragma once
#include "engine/tween/Tween.h"
#include "meta/IPark.h"

namespace Modules::Meta {

/// How a closed location looks: other ground, and the picture of what may stand there one day floats above.
class LocationLockVisual final : public Component {
public:
    void SetLockedImmediately(bool isLocked);
    /// The picture flies up to the camera, back, and is gone. The caller may add to it.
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

    REFLECT(LocationLockVisual, Component, buildingIconTransform, terrainRoot, earthStaticRoots)
};

}  // namespace Modules::Meta
