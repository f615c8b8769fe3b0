#pragma once
#include "engine/scene/RectTransform.h"

namespace Engine {

/// The one value of a living object that a track moves.
class ClipTarget {
public:
    /// Named like a field of a template's "set", seen from the root. Throws when there is nothing of that name.
    ClipTarget(Transform& root, const std::string& name);

    Vector4 Read() const;
    void Write(const Vector4& value) const;
    /// From one value to another, as this kind of value does it.
    Vector4 Blend(const Vector4& from, const Vector4& to, float t) const;
    /// Has no values between yes and no.
    bool Switches() const { return kind == Kind::Active || (kind == Kind::Member && member->type().kind == TypeKind::Bool); }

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
