#pragma once
#include "engine/physics/Collider.h"

namespace Engine {

/// A ball. Without a radius of its own it reaches to the sides of the mesh's box.
class SphereCollider : public Collider {
public:
    const Vector3& Center() const { return center; }
    float Radius() const { return radius.value_or(0.5f); }
    void SetSphere(const Vector3& center, float radius);

protected:
    void OnWake() override;
    std::shared_ptr<const ColliderShape> MakeShape() const override;

private:
    Vector3 center{0, 0, 0};
    std::optional<float> radius;

    REFLECT(SphereCollider, Collider, center, radius)
};

}  // namespace Engine
