#pragma once
#include <span>

#include "engine/mesh/Mesh.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

class ColliderShape;
class Rigidbody;

/// The body of an object for casts, triggers and things that fall. It follows its transform, scale
/// included, and what moved is seen by the very next cast.
///
/// A trigger lets everything through and tells of it: components of both objects get
/// OnTriggerEnter and OnTriggerExit. Casts see triggers as well.
class Collider : public Component {
public:
    bool IsTrigger() const { return isTrigger; }
    void SetIsTrigger(bool value);

    /// Takes the form of the convex hull of these points, in the space of its object, whatever it was
    /// before. Cheap enough for every frame while they are few. No points give its own form back.
    void SetHull(std::span<const Vector3> points);
    bool HasHull() const { return !hull.empty(); }

    /// The upright box around it in the world.
    Engine::Bounds Bounds() const;
    /// The body that it belongs to: of its object or the nearest one above.
    Rigidbody* Body() const;

protected:
    void OnEnable() override;
    void OnDisable() override;

    /// The form as its class knows it.
    virtual std::shared_ptr<const ColliderShape> MakeShape() const = 0;
    /// For derived classes: what MakeShape goes by is another.
    void Reshape();
    const ColliderShape* Shape() const;
    /// What its object shows.
    Mesh* ShownMesh() const;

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
    mutable std::shared_ptr<ColliderShape> ownHull;  // kept from hull to hull, for its memory
    std::vector<int> ignored;                        // instance ids of colliders that it passes through
    Ref<Rigidbody> body;
    int slot = -1;  // its place among the colliders that are on

    REFLECT(Collider, Component, isTrigger, hull)
};

}  // namespace Engine
