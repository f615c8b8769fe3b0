#pragma once
#include "meta/IPark.h"

namespace Modules::Meta {

class CameraScrollController;

/// Free look: dragging moves over the park, a tap zooms in, another one zooms out.
class FreeLookCameraController : public Component {
public:
    static constexpr float MoveDuration = 0.5f;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;
    /// Adds it disabled.
    virtual CameraScrollController* AddScrollController();

private:
    void SetActive(bool isActive);
    void StopFreeLook() { SetActive(false); }
    void OnTouchBegan();
    void OnTouchEnded();
    void OnItemOpened(DecorObject* decorObject);
    Transform* FindTappedAnchor() const;
    bool IsTap() const;
    void ZoomIn(const Transform& anchor);
    void ZoomOut();
    Vector3 ReturnOffset() const;

    IPark* park = nullptr;
    Ref<CameraScrollController> scrollController;
    bool isZooming = false;
    bool isTouching = false;
    Vector2 startTouchViewportPosition;

    REFLECT(FreeLookCameraController, Component)
};

}  // namespace Modules::Meta
