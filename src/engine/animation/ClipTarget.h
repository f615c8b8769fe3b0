#pragma once
#include "engine/scene/RectTransform.h"

namespace Engine {

/// The value of a live object that a track animates.
class ClipTarget {
public:
    /// The name follows the syntax of a template's "set", relative to the root. Throws if nothing has that name.
    ClipTarget(Transform& root, const std::string& name);

    Vector4 Read() const;
    void Write(const Vector4& value) const;
    /// Interpolates in the way that suits this kind of value.
    Vector4 Blend(const Vector4& from, const Vector4& to, float t) const;
    /// True for values that can't be interpolated, such as bools.
    bool IsDiscrete() const { return kind == Kind::Active || (kind == Kind::Member && member->type().kind == TypeKind::Bool); }

private:
    enum class Kind { Position, Rotation, Scale, Active, AnchoredPosition, SizeDelta, Member };

    bool FindComponent(const std::string& name);
    void TakePart(const std::string& part);
    Vector4 ReadWhole() const;

    Kind kind = Kind::Position;
    Ref<Transform> transform;
    Ref<Component> component;
    const Member* member = nullptr;
    void* owner = nullptr;  // the component as the class that declares the member
    int part = -1;          // -1 for the whole value
};

}  // namespace Engine
