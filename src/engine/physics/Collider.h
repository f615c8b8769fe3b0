#pragma once
#include <span>

#include "engine/mesh/Mesh.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

class ColliderShape;
class Rigidbody;

/// An object's shape for casts, triggers and rigid bodies. It follows its transform, scale included; movement
/// is visible to the very next cast.
///
/// A trigger doesn't block anything, but reports overlaps: components of both objects get OnTriggerEnter and
/// OnTriggerExit. Casts hit triggers as well.
class Collider : public Component {
public:
    bool IsTrigger() const { return isTrigger; }
    void SetIsTrigger(bool value);

    /// Replaces the shape by the convex hull of these points, in object space. With few points this is cheap
    /// enough for every frame. An empty list restores the original shape.
    void SetHull(std::span<const Vector3> points);
    bool HasHull() const { return !hull.empty(); }

    /// The axis-aligned box around it in world space.
    Engine::Bounds Bounds() const;
    /// The rigid body it belongs to, on its object or the nearest parent that has one; null if there is none.
    Rigidbody* Body() const;

protected:
    void OnEnable() override;
    void OnDisable() override;

    /// The shape defined by the derived class, used unless there is a hull.
    virtual std::shared_ptr<const ColliderShape> MakeShape() const = 0;
    /// Must be called when the result of MakeShape changes.
    void InvalidateShape();
    const ColliderShape* Shape() const;
    /// The mesh of the object's renderer; may be null.
    Mesh* RenderedMesh() const;

private:
    friend class Dynamics;
    friend class Physics;
    friend class PhysicsWorld;
    friend class Rigidbody;

    bool Ignores(const Collider& other) const;
    void FindBody();

    bool isTrigger = false;
    std::vector<Vector3> hull;
    mutable std::shared_ptr<const ColliderShape> shape;
    mutable std::shared_ptr<ColliderShape> ownHull;  // reused between hulls, to avoid allocations
    std::vector<int> ignored;                        // instance ids of colliders that this one passes through
    Ref<Rigidbody> body;
    int slot = -1;  // index in PhysicsWorld::entries, -1 while inactive

    REFLECT(Collider, Component, isTrigger, hull)
};

}  // namespace Engine
