#pragma once
#include "engine/tween/Tween.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Moves the camera during one shot. Added to the shakes root, disabled until the shot leaves the cannon, and
/// destroyed after its closing move.
class CameraMotionBase : public Component {
public:
    /// Can only be called once; throws an invalid-operation error after that.
    virtual void SetTarget(Transform* newTarget);
    /// Called when the shot is over.
    void Finish() { OnFinish(); }

protected:
    virtual void OnFinish();
    void OnDestroy() override;

    /// The shot; throws an invalid-operation error if there is none.
    Transform& Target() const;
    /// Moves to a position within a second while it turns, then destroys this component.
    void Close(const Vector3& position, const Tween& turn);
    virtual void OnClosed() { Destroy(this); }

private:
    Ref<Transform> target;
    REFLECT(CameraMotionBase, Component)
};

}  // namespace Mirovane
