#pragma once
#include "meta/IPark.h"

namespace Modules::Meta {

class ScrollZone;

/// Drags the park under the finger. Let go, it glides on and slows down, the same way at every frame rate.
class CameraScrollController : public Component {
public:
    void Initialize(ScrollZone* zone) { scrollZone = zone; }
    bool IsTouchingNow() const { return isTouchingNow; }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnUpdate() override;
    void ListenToTouches();
    /// Where the ground goes under a finger that moves like that.
    virtual Vector3 WorldMove(const Vector2& viewportMove) const;

    IPark* park = nullptr;
    bool isTouchingNow = false;

private:
    /// Where the finger was, for the last moments of a drag.
    struct Sample {
        float time;
        Vector2 position;
    };
    Vector2 Drag(const Vector2& touch);
    Vector2 Glide();
    Vector2 DragVelocity() const;

    Ref<ScrollZone> scrollZone;
    bool isUnderTouch = false;
    std::vector<Sample> samples;
    Vector2 viewportVelocity;  // a second

    REFLECT(CameraScrollController, Component)
};

}  // namespace Modules::Meta
