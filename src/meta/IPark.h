#pragma once
#include "engine/render/Camera.h"
#include "meta/ParkEvents.h"

namespace Modules::Meta {

class DecorItem;

/// How the camera scrolls under the finger.
class ScrollData {
public:
    float WidthSensitivity() const { return widthSensitivity; }
    float Inertia() const { return inertia; }
    float InertiaStopSpeed() const { return inertiaStopSpeed; }

private:
    float widthSensitivity = 0;  // world units for a drag across a phone's screen
    float inertia = 0;           // fraction of the speed left after a second
    float inertiaStopSpeed = 0;  // screen widths per second
    REFLECT_RECORD(ScrollData, widthSensitivity, inertia, inertiaStopSpeed)
};

/// Effects around an item while its variant is chosen.
enum class ItemGroupVfxType { None, Spot, Switch, Get };
REFLECT_ENUM(ItemGroupVfxType, None, Spot, Switch, Get)

/// What the parts of a park need from the program. Implemented by a component on the park's root object.
class IPark {
public:
    virtual ~IPark() = default;
    virtual ParkEvents& Events() = 0;
    virtual ParkDecorEvents& DecorEvents() = 0;

    virtual Camera& ParkCamera() = 0;
    /// The object to move; shakes are applied below it.
    virtual Transform& CameraRoot() = 0;
    virtual const ScrollData& Scrolling() = 0;
    /// The camera position for the first location.
    virtual Transform& StartAnchor() = 0;

    virtual bool IsLocationUnlocked(const std::string& locationId) = 0;
    virtual void RegisterDecorObjects(const std::vector<DecorObject*>& objects) = 0;
    virtual bool IsDecorItemCompleted(const std::string& locationId, const DecorItem& item) = 0;
    virtual void CompleteDecorItem(const std::string& locationId, const DecorItem& item) = 0;

    virtual SceneObject* InstantiateItemVfx(ItemGroupVfxType type, const std::string& shape, Transform* parent) = 0;
    virtual SceneObject* InstantiateLocationUnlockVfx(Transform* parent) = 0;
    virtual Transform* InstantiateTutorialFinger(Transform* parent) = 0;

    /// The park that contains this component; throws if there is none.
    static IPark& Of(const Component& part);
};

}  // namespace Modules::Meta
