#pragma once
#include <vector>

#include "engine/base/Math.h"
#include "engine/scene/Component.h"

namespace Engine {

enum class Space { World, Self };

/// An object's position, rotation and scale relative to its parent, and its place in the hierarchy.
class Transform : public Component {
public:
    Vector3 Position() const { return PositionOf(LocalToWorld()); }
    void SetPosition(const Vector3& position);
    const Vector3& LocalPosition() const { return localPosition; }
    virtual void SetLocalPosition(const Vector3& position);

    Quaternion Rotation() const;
    void SetRotation(const Quaternion& rotation);
    const Quaternion& LocalRotation() const { return localRotation; }
    void SetLocalRotation(const Quaternion& rotation);
    Vector3 EulerAngles() const { return Engine::EulerAngles(Rotation()); }
    void SetEulerAngles(const Vector3& degrees) { SetRotation(Euler(degrees)); }
    Vector3 LocalEulerAngles() const { return Engine::EulerAngles(localRotation); }
    void SetLocalEulerAngles(const Vector3& degrees) { SetLocalRotation(Euler(degrees)); }

    const Vector3& LocalScale() const { return localScale; }
    void SetLocalScale(const Vector3& scale);
    void SetLocalScale(float scale) { SetLocalScale(Vector3(scale)); }
    /// The world scale, as far as three numbers can express it.
    Vector3 WorldScale() const;

    void SetPositionAndRotation(const Vector3& position, const Quaternion& rotation);

    /// Its axes in world space.
    Vector3 Right() const { return Rotation() * Engine::Right; }
    Vector3 Up() const { return Rotation() * Engine::Up; }
    Vector3 Forward() const { return Rotation() * Engine::Forward; }
    /// Rotates so that the axis points that way; no-op for a zero direction.
    void SetForward(const Vector3& direction);

    void Translate(const Vector3& move, Space space = Space::Self);
    void Rotate(const Vector3& degrees, Space space = Space::Self);
    void Rotate(const Vector3& axis, float degrees, Space space = Space::Self);
    void LookAt(const Vector3& point, const Vector3& up = Engine::Up);

    const Matrix4& LocalToWorld() const;
    /// Axes with a scale of 0 map to 0.
    Matrix4 WorldToLocal() const;
    Vector3 TransformPoint(const Vector3& local) const { return Engine::TransformPoint(LocalToWorld(), local); }
    Vector3 TransformVector(const Vector3& local) const { return Engine::TransformVector(LocalToWorld(), local); }
    Vector3 TransformDirection(const Vector3& local) const { return Rotation() * local; }
    Vector3 InverseTransformPoint(const Vector3& world) const { return Engine::TransformPoint(WorldToLocal(), world); }
    Vector3 InverseTransformVector(const Vector3& world) const { return Engine::TransformVector(WorldToLocal(), world); }
    Vector3 InverseTransformDirection(const Vector3& world) const { return glm::inverse(Rotation()) * world; }

    Transform* Parent() const { return parent; }
    /// Keeps either the pose in world space or the one relative to the parent.
    void SetParent(Transform* parent, bool keepWorldPose = true);
    Transform* Root() const;
    bool IsChildOf(const Transform* other) const;  // true for itself too

    int ChildCount() const { return static_cast<int>(children.size()); }
    Transform* Child(int index) const;
    const std::vector<Transform*>& Children() const { return children; }
    /// Finds a descendant by path, like "Body/Wheel"; itself for an empty path.
    Transform* Find(std::string_view path) const;
    int SiblingIndex() const;
    void SetSiblingIndex(int index);
    void SetAsFirstSibling() { SetSiblingIndex(0); }
    void SetAsLastSibling() { SetSiblingIndex(1 << 30); }

    /// Changes whenever its world transform may have changed, for code that caches it. After a change it
    /// stays the same until the matrix has been read.
    unsigned Version() const { return version; }

protected:
    void MarkMoved();
    virtual void OnParentRectChanged() {}
    /// Called when its parent or its order among siblings changes.
    virtual void OnOrderChanged() {}

    Vector3 localPosition{0, 0, 0};
    Quaternion localRotation;
    Vector3 localScale{1, 1, 1};

private:
    friend class SceneObject;
    friend class Scene;
    friend class RectTransform;
    friend class TemplateReader;
    friend class Instantiation;

    /// The world rotation. Negates the signs of axes along which the object is mirrored; they start with 1.
    Quaternion GetRotation(Vector3& signs) const;
    void Detach();

    Transform* parent = nullptr;
    std::vector<Transform*> children;
    mutable Matrix4 localToWorld;
    mutable bool moved = true;
    unsigned version = 0;

    REFLECT(Transform, Component)
};

}  // namespace Engine

#include "engine/scene/SceneObject.inl"
