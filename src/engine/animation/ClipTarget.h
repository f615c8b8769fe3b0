#pragma once
#include "engine/scene/RectTransform.h"

namespace Engine {

/// The value that a track animates: a property of an object in the scene, or one of its components.
class ClipTarget {
public:
    /// The name follows the syntax of a template's "set", relative to the root. Throws if there is no such value.
    ClipTarget(Transform& root, const std::string& name);

    Vector4 Read() const;
    void Write(const Vector4& value) const;
    /// Interpolates; rotations on the shortest path. Discrete values change immediately.
    Vector4 Blend(const Vector4& from, const Vector4& to, float t) const;
    /// True for bools, which can't be interpolated.
    bool IsDiscrete() const { return kind == Kind::Active || (kind == Kind::Member && member->type().kind == TypeKind::Bool); }

private:
    enum class Kind { Position, Rotation, Scale, Active, AnchoredPosition, SizeDelta, Member };

    bool FindMember(const std::string& name);
    void SelectAxis(const std::string& name);
    Vector4 ReadAll() const;

    Kind kind = Kind::Position;
    Ref<Transform> transform;
    Ref<Component> component;
    const Member* member = nullptr;
    void* owner = nullptr;  // the component as the class that declares the member
    int axis = -1;          // or colour component; -1 for the whole value
};

}  // namespace Engine
