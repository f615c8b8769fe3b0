#pragma once
#include "engine/physics/Collider.h"

namespace Engine {

/// A box. If no size is set, it takes the bounds of the object's mesh on waking.
class BoxCollider : public Collider {
public:
    const Vector3& Center() const { return center; }
    Vector3 Size() const { return size.value_or(Vector3(1)); }
    void SetBox(const Vector3& center, const Vector3& size);

protected:
    void OnWake() override;
    std::shared_ptr<const ColliderShape> MakeShape() const override;

private:
    Vector3 center{0, 0, 0};
    std::optional<Vector3> size;

    REFLECT(BoxCollider, Collider, center, size)
};

}  // namespace Engine
