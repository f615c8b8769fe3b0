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

/// A box. Without a size of its own it fits the mesh that its object shows when it wakes.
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

/// The triangles of a mesh, or the convex hull around them. Takes the mesh as it is at that moment;
/// without one of its own, that of its object when it wakes. Only convex ones can fall.
class MeshCollider : public Collider {
public:
    Mesh* SharedMesh() const { return mesh; }
    bool IsConvex() const { return convex; }
    void SetMesh(Mesh* value, bool isConvex);

protected:
    void OnWake() override;
    std::shared_ptr<const ColliderShape> MakeShape() const override;

private:
    Ref<Mesh> mesh;
    bool convex = false;

    REFLECT(MeshCollider, Collider, mesh, convex)
};

}  // namespace Engine
