#pragma once
#include <cmath>
#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/mat4x4.hpp>
#include <glm/vec2.hpp>
#include <glm/vec3.hpp>
#include <glm/vec4.hpp>
#include <vector>

#include "engine/base/Reflect.h"

/// Coordinates are left-handed: x right, y up, z forward. Angles in JSON are Euler angles in degrees, applied
/// in the order z, x, y; a positive pitch looks down.
namespace Engine {

using Vector2 = glm::vec2;
using Vector3 = glm::vec3;
using Vector4 = glm::vec4;
using Quaternion = glm::quat;  // default-constructed: identity
using Matrix4 = glm::mat4;     // default-constructed: identity

inline constexpr float Pi = 3.14159265f;
inline constexpr Vector3 Right{1, 0, 0};
inline constexpr Vector3 Up{0, 1, 0};
inline constexpr Vector3 Forward{0, 0, 1};

inline float Radians(float degrees) { return degrees * (Pi / 180.0f); }
inline float Degrees(float radians) { return radians * (180.0f / Pi); }
inline float Clamp01(float value) { return value < 0 ? 0 : value > 1 ? 1 : value; }

/// Clamped, and exact at both ends.
template <class T>
T Lerp(const T& from, const T& to, float t) {
    if (t <= 0) return from;
    if (t >= 1) return to;
    return from + (to - from) * t;
}
/// Extrapolates beyond both ends, as overshooting eases need; exact at both ends.
template <class T>
T LerpUnclamped(const T& from, const T& to, float t) {
    return t == 0 ? from : t == 1 ? to : from + (to - from) * t;
}
inline int LerpUnclamped(int from, int to, float t) {
    return static_cast<int>(from + std::lround((static_cast<double>(to) - from) * static_cast<double>(t)));
}
/// Position of a value between from and to, clamped to 0..1; 0 if from equals to.
float InverseLerp(float from, float to, float value);
/// Interpolates between angles in degrees, the shorter way round.
float LerpAngle(float from, float to, float t);
float DeltaAngle(float from, float to);
/// Equal to within a millionth of the larger magnitude.
bool Approximately(float a, float b);
/// Equal if less than 0.00001 apart.
bool Approximately(const Vector3& a, const Vector3& b);

/// The vector at length 1; a zero vector is returned unchanged.
Vector3 Normalized(const Vector3& v);
Vector3 ProjectOnPlane(const Vector3& v, const Vector3& normal);
float Angle(const Vector3& a, const Vector3& b);
/// Angle from one direction to another about an axis, from -180 to 180 degrees.
float SignedAngle(const Vector3& from, const Vector3& to, const Vector3& axis);
/// Interpolates direction and length separately.
Vector3 Slerp(const Vector3& from, const Vector3& to, float t);

Quaternion Euler(const Vector3& degrees);
inline Quaternion Euler(float x, float y, float z) { return Euler(Vector3(x, y, z)); }
/// In degrees, each from 0 to 360.
Vector3 EulerAngles(const Quaternion& rotation);
Quaternion AngleAxis(float degrees, const Vector3& axis);
/// Rotation that looks along `forward` with its top towards `up`; identity if `forward` is zero.
Quaternion LookRotation(const Vector3& forward, const Vector3& up = Up);
/// The shortest rotation from one direction to another.
Quaternion FromToRotation(const Vector3& from, const Vector3& to);
float Angle(const Quaternion& a, const Quaternion& b);
Quaternion Slerp(const Quaternion& from, const Quaternion& to, float t);
inline Quaternion LerpUnclamped(const Quaternion& from, const Quaternion& to, float t) {
    return t == 0 ? from : t == 1 ? to : glm::slerp(from, to, t);
}
/// Normalised linear interpolation, the shorter way round.
Quaternion Nlerp(const Quaternion& from, const Quaternion& to, float t);

Matrix4 ComposeMatrix(const Vector3& position, const Quaternion& rotation, const Vector3& scale);
Vector3 PositionOf(const Matrix4& matrix);
Quaternion RotationOf(const Matrix4& matrix);
Vector3 TransformPoint(const Matrix4& matrix, const Vector3& point);
Vector3 TransformVector(const Matrix4& matrix, const Vector3& vector);

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;

    Vector2 Min() const { return {x, y}; }
    Vector2 Max() const { return {x + width, y + height}; }
    Vector2 Size() const { return {width, height}; }
    Vector2 Center() const { return {x + width / 2, y + height / 2}; }
    bool Contains(const Vector2& p) const { return p.x >= x && p.y >= y && p.x < x + width && p.y < y + height; }
    bool operator==(const Rect&) const = default;

    REFLECT_RECORD(Rect, x, y, width, height)
};

struct Ray {
    Vector3 origin;
    Vector3 direction{0, 0, 1};
    Vector3 At(float distance) const { return origin + direction * distance; }
};

/// All points with dot(normal, point) + distance = 0. The normal points to the positive side.
struct Plane {
    Vector3 normal{0, 1, 0};
    float distance = 0;

    Plane() = default;
    Plane(const Vector3& normal, const Vector3& point) : normal(Normalized(normal)), distance(-glm::dot(this->normal, point)) {}
    float DistanceTo(const Vector3& point) const { return glm::dot(normal, point) + distance; }
    /// Distance along the ray, negative if the plane is behind it; returns false if they are parallel.
    bool Raycast(const Ray& ray, float& distanceAlongRay) const;
};

/// An axis-aligned bounding box that grows to include what is added.
struct Bounds {
    Vector3 center;
    Vector3 extents;  // half the size

    static Bounds Of(const Vector3& min, const Vector3& max) { return {(min + max) * 0.5f, (max - min) * 0.5f}; }
    Vector3 Min() const { return center - extents; }
    Vector3 Max() const { return center + extents; }
    Vector3 Size() const { return extents * 2.0f; }
    void Encapsulate(const Vector3& point);
    void Encapsulate(const Bounds& other);
    bool Contains(const Vector3& point) const;
    /// The axis-aligned box around this one after a transformation.
    Bounds Transformed(const Matrix4& matrix) const;

    REFLECT_RECORD(Bounds, center, extents)
};

template <>
struct ExternalRecord<Vector2> {
    static void Describe(TypeBuilder<Vector2>& type);
};
template <>
struct ExternalRecord<Vector3> {
    static void Describe(TypeBuilder<Vector3>& type);
};
template <>
struct ExternalRecord<Vector4> {
    static void Describe(TypeBuilder<Vector4>& type);
};
template <>
struct ExternalRecord<Quaternion> {
    static void Describe(TypeBuilder<Quaternion>& type);
};

}  // namespace Engine
