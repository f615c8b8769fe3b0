/*
 * Connects the name of a clip's track to one value in the scene: a property of a transform, or a
 * field of a component. The constructor parses the name and throws a FormatError if it leads
 * nowhere, so that later calls needn't check it. Read and Write pass values as four numbers
 * whatever their type, and Blend mixes two of them. With an axis selected, the single number
 * travels in x.
 */
#include "engine/animation/ClipTarget.h"

#include <cstring>

#include "engine/base/Color.h"
#include "engine/base/Json.h"

namespace Engine {

namespace {

/// Types that can be stored as four numbers: numbers, bools, vectors and colours.
bool FitsFourNumbers(const TypeInfo& type) {
    // Reading and writing copy the bytes of the vector types into four floats, so a type listed
    // here must consist of at most four floats.
    return type.kind == TypeKind::Bool || type.kind == TypeKind::Integer || type.kind == TypeKind::Real || &type == &TypeOf<Vector2>() ||
           &type == &TypeOf<Vector3>() || &type == &TypeOf<Vector4>() || &type == &TypeOf<Color>();
}

}  // namespace

// For "Body/Arm.position.x", the part before the last slash finds the object Body. No component of
// it matches "Arm.position.x", so "Arm" is split off and found as a child, "position" gives the
// kind and "x" the axis.
ClipTarget::ClipTarget(Transform& root, const std::string& name) {
    static constexpr std::pair<std::string_view, Kind> kinds[] = {{"position", Kind::Position},
                                                                  {"rotation", Kind::Rotation},
                                                                  {"scale", Kind::Scale},
                                                                  {"active", Kind::Active},
                                                                  {"anchoredPosition", Kind::AnchoredPosition},
                                                                  {"sizeDelta", Kind::SizeDelta}};
    const size_t slash = name.rfind('/');
    transform = root.Find(slash == std::string::npos ? std::string_view() : std::string_view(name).substr(0, slash));
    std::string rest = slash == std::string::npos ? name : name.substr(slash + 1);
    if (!transform) throw FormatError("there is no object " + name.substr(0, slash));
    // Comes before splitting at dots, since class names contain dots themselves.
    if (FindMember(rest)) return;

    // "position.x" of this object, or "Arm.position.x" of a child.
    const auto split = [&rest] {
        const size_t dot = std::min(rest.find('.'), rest.size());
        std::string first = rest.substr(0, dot);
        rest.erase(0, dot + 1);
        return first;
    };
    std::string first = split();
    if (!rest.empty())
        if (Transform* child = transform->Find(first)) {
            transform = child;
            first = split();
        }
    const auto* found = std::find_if(std::begin(kinds), std::end(kinds), [&](const auto& each) { return each.first == first; });
    if (found == std::end(kinds)) throw FormatError("there is nothing named " + first + " on " + transform->Owner().Name());
    kind = found->second;
    const bool needsRect = kind == Kind::AnchoredPosition || kind == Kind::SizeDelta;
    // Reading and writing cast to RectTransform without a check and rely on this one.
    if (needsRect && !transform->Owner().GetRectTransform()) throw FormatError(transform->Owner().Name() + " has no RectTransform");
    // One rotation has several sets of Euler angles, so the other two axes may read back
    // differently from how they were written.
    if (kind == Kind::Rotation && !rest.empty()) throw FormatError("a single axis of a rotation cannot be animated");
    SelectAxis(rest);
}

/// Looks for "Class.field" or "Class.field.axis". Returns false if the object has no component of that class.
bool ClipTarget::FindMember(const std::string& name) {
    for (const auto& each : transform->Owner().Components()) {
        const std::string& type = each->Type().FullName();
        // With classes A and A.B, "A.B.field" belongs to the longer name.
        if (each->IsAlive() && name.starts_with(type + ".") && (!component || type.size() > component->Type().FullName().size()))
            component = each.get();
    }
    if (!component) return false;
    kind = Kind::Member;
    const TypeInfo& type = component->Type();
    std::string field = name.substr(type.FullName().size() + 1), rest;
    if (const size_t dot = field.find('.'); dot != std::string::npos) {
        rest = field.substr(dot + 1);
        field.erase(dot);
    }
    // From here on the name is taken to mean this component, so a wrong field throws instead of
    // returning false.
    const TypeInfo::Found found = type.FindMember(type.fromObject(component), field);
    if (!found || !found.member->CanBeSet()) throw FormatError("there is no field " + field + " in " + type.FullName());
    if (!FitsFourNumbers(found.member->type())) throw FormatError(field + " cannot be animated");
    member = found.member;
    owner = found.owner;
    SelectAxis(rest);
    return true;
}

void ClipTarget::SelectAxis(const std::string& name) {
    if (name.empty()) return;
    // Both sets of letters map to the same four places: "g" is at 5, and 5 % 4 = 1, the same as
    // "y". The size is checked as well, since "xy" would be found too.
    const size_t index = std::string_view("xyzwrgba").find(name);
    if (name.size() != 1 || index == std::string_view::npos) throw FormatError("there is no axis or colour component " + name);
    axis = static_cast<int>(index % 4);
}

Vector4 ClipTarget::ReadAll() const {
    switch (kind) {
        case Kind::Position:
            return Vector4(transform->LocalPosition(), 0);
        case Kind::Rotation:
            return Vector4(transform->LocalEulerAngles(), 0);
        case Kind::Scale:
            return Vector4(transform->LocalScale(), 0);
        case Kind::Active:
            return Vector4(transform->Owner().IsActive() ? 1 : 0);
        case Kind::AnchoredPosition:
            return Vector4(static_cast<RectTransform&>(*transform).AnchoredPosition(), 0, 0);
        case Kind::SizeDelta:
            return Vector4(static_cast<RectTransform&>(*transform).SizeDelta(), 0, 0);
        case Kind::Member:
            break;
    }
    // Starts as zeros and has room for the largest type that FindMember accepts. A Vector2 fills x
    // and y, and the others stay 0.
    alignas(16) unsigned char value[sizeof(Vector4)] = {};
    const TypeInfo& type = member->type();
    member->Get(owner, value);
    if (type.kind == TypeKind::Bool) return Vector4(value[0] ? 1 : 0);
    if (type.kind == TypeKind::Integer) return Vector4(static_cast<float>(ReadInteger({&type, value})));
    if (type.kind == TypeKind::Real) return Vector4(static_cast<float>(ReadReal({&type, value})));
    Vector4 numbers(0);
    std::memcpy(&numbers.x, value, type.size);
    return numbers;
}

Vector4 ClipTarget::Read() const {
    // `owner` was obtained from the component, so it may be used only while that still exists.
    // Without a target, reading gives zeros and writing does nothing.
    if (!transform || (kind == Kind::Member && !component)) return Vector4(0);
    const Vector4 all = ReadAll();
    return axis < 0 ? all : Vector4(all[axis]);
}

void ClipTarget::Write(const Vector4& given) const {
    if (!transform || (kind == Kind::Member && !component)) return;
    Vector4 value = given;
    if (axis >= 0) {
        // The other components are read afresh, so separate tracks for x and y don't overwrite
        // each other. Writing 5 to the y axis of (1, 2, 3) gives (1, 5, 3).
        value = ReadAll();
        value[axis] = given.x;
    }
    switch (kind) {
        case Kind::Position:
            return transform->SetLocalPosition(Vector3(value));
        case Kind::Rotation:
            return transform->SetLocalEulerAngles(Vector3(value));
        case Kind::Scale:
            return transform->SetLocalScale(Vector3(value));
        case Kind::Active:
            return transform->Owner().SetActive(value.x >= 0.5f);
        case Kind::AnchoredPosition:
            return static_cast<RectTransform&>(*transform).SetAnchoredPosition(Vector2(value));
        case Kind::SizeDelta:
            return static_cast<RectTransform&>(*transform).SetSizeDelta(Vector2(value));
        case Kind::Member:
            break;
    }
    alignas(16) unsigned char buffer[sizeof(Vector4)] = {};
    const TypeInfo& type = member->type();
    // Sampled values can lie between two valid ones: a bool becomes true from 0.5 on, and an
    // integer is rounded to the nearest, so 2.5 becomes 3.
    if (type.kind == TypeKind::Bool) buffer[0] = value.x >= 0.5f;
    else if (type.kind == TypeKind::Integer) WriteInteger({&type, buffer}, std::lround(value.x));
    else if (type.kind == TypeKind::Real) WriteReal({&type, buffer}, static_cast<double>(value.x));
    else std::memcpy(buffer, &value.x, type.size);
    member->Set(owner, buffer);
}

Vector4 ClipTarget::Blend(const Vector4& from, const Vector4& to, float t) const {
    if (t <= 0) return from;
    if (t >= 1) return to;
    // Nothing lies between discrete values, so the new one applies as soon as the weight is above
    // 0.
    if (IsDiscrete()) return to;
    if (kind != Kind::Rotation) return from + (to - from) * t;
    // Mixed as rotations, not angle by angle: halfway between 350 and 10 degrees, the plain
    // average would be 180, facing the opposite way.
    return Vector4(EulerAngles(Slerp(Euler(Vector3(from)), Euler(Vector3(to)), t)), 0);
}

}  // namespace Engine
