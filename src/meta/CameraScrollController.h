#pragma once
#include "meta/IPark.h"

namespace Modules::Meta {

class ScrollZone;

/// Drags the view of the park with the finger. After release it slows down gradually.
class CameraScrollController : public Component {
public:
    void Initialize(ScrollZone* zone) { scrollZone = zone; }
    bool IsTouchingNow() const { return isTouchingNow; }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnUpdate() override;
    void ListenToTouches();
    /// Converts a finger movement to a camera movement in the world.
    virtual Vector3 WorldMove(const Vector2& viewportMove) const;

    IPark* park = nullptr;
    bool isTouchingNow = false;

private:
    /// Recent finger positions, to measure the speed on release.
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
    Vector2 viewportVelocity;  // per second

    REFLECT(CameraScrollController, Component)
};

}  // namespace Modules::Meta
