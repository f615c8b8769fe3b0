#pragma once
#include "engine/tween/Tween.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Moves the camera while one shot flies. Sits on the shakes root, switched off until the shot leaves the
/// cannon, and removes itself after its closing move.
class CameraMotionBase : public Component {
public:
    /// Once only: an invalid operation afterwards.
    virtual void SetTarget(Transform* newTarget);
    /// The shot is over.
    void Finish() {
        if (!isWatching) OnFinish();
    }
    /// Leaves the shot alone and steps back, to see what happens at a place.
    void Watch(const Vector3& place);

protected:
    virtual void OnFinish();
    void OnDestroy() override;

    /// The shot; an invalid operation when there is none.
    Transform& Target() const;
    /// Flies to a place within a second while it turns, then destroys this component.
    void Close(const Vector3& position, const Tween& turn);
    virtual void OnClosed() { Destroy(this); }

private:
    Ref<Transform> target;
    bool isWatching = false;
    REFLECT(CameraMotionBase, Component)
};

}  // namespace Mirovane
