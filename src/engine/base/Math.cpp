/*
 * Does the engine's geometry with free functions and small value types that keep no state. Public
 * angles are in degrees and become radians only around the trigonometry. Several functions test
 * for vectors without a direction and return a fallback instead of dividing by zero. Rotations
 * build on each other: RotationOf uses LookRotation, which turns to FromToRotation if `up` is of
 * no use, and that uses AngleAxis for half turns.
 */
#include "engine/base/Math.h"

#include <algorithm>
#include <limits>

namespace Engine {

void ExternalRecord<Vector2>::Describe(TypeBuilder<Vector2>& type) {
    type.Field<&Vector2::x>("x");
    type.Field<&Vector2::y>("y");
}
void ExternalRecord<Vector3>::Describe(TypeBuilder<Vector3>& type) {
    type.Field<&Vector3::x>("x");
    type.Field<&Vector3::y>("y");
    type.Field<&Vector3::z>("z");
}
void ExternalRecord<Vector4>::Describe(TypeBuilder<Vector4>& type) {
    type.Field<&Vector4::x>("x");
    type.Field<&Vector4::y>("y");
    type.Field<&Vector4::z>("z");
    type.Field<&Vector4::w>("w");
}
void ExternalRecord<Quaternion>::Describe(TypeBuilder<Quaternion>& type) {
    type.Field<&Quaternion::x>("x");
    type.Field<&Quaternion::y>("y");
    type.Field<&Quaternion::z>("z");
    type.Field<&Quaternion::w>("w");
}

float InverseLerp(float from, float to, float value) { return from == to ? 0.0f : Clamp01((value - from) / (to - from)); }

// The result is above -180 and at most 180. From 350 to 10, fmod gives -340, which becomes 20;
// from 10 to 350 it gives 340, which becomes -20.
float DeltaAngle(float from, float to) {
    float delta = std::fmod(to - from, 360.0f);
    if (delta < 0) delta += 360.0f;
    return delta > 180.0f ? delta - 360.0f : delta;
}

// The result isn't wrapped: halfway from 350 to 10 is 360, not 0.
float LerpAngle(float from, float to, float t) { return from + DeltaAngle(from, to) * Clamp01(t); }

bool Approximately(float a, float b) {
    // Keeps the tolerance above zero, since two zeros would otherwise fail the strict comparison.
    const float smallest = std::numeric_limits<float>::denorm_min() * 8;
    return std::fabs(b - a) < std::max(1e-6f * std::max(std::fabs(a), std::fabs(b)), smallest);
}

bool Approximately(const Vector3& a, const Vector3& b) { return glm::dot(a - b, a - b) < 1e-10f; }

Vector3 Normalized(const Vector3& v) {
    const float length = glm::length(v);
    return length > 1e-12f ? v / length : v;
}

Vector3 ProjectOnPlane(const Vector3& v, const Vector3& normal) {
    const float square = glm::dot(normal, normal);
    // Dividing by the squared length lets the normal have any length.
    return square < 1e-15f ? v : v - normal * (glm::dot(v, normal) / square);
}

float Angle(const Vector3& a, const Vector3& b) {
    const float lengths = std::sqrt(glm::dot(a, a) * glm::dot(b, b));
    // Rounding can push the cosine just past 1, where acos would return NaN.
    return lengths < 1e-15f ? 0 : Degrees(std::acos(std::clamp(glm::dot(a, b) / lengths, -1.0f, 1.0f)));
}

// The axis only decides the sign; the size is the full angle between the vectors. Forward to Right
// about Up is +90.
float SignedAngle(const Vector3& from, const Vector3& to, const Vector3& axis) {
    return std::copysign(Angle(from, to), glm::dot(axis, glm::cross(from, to)));
}

Vector3 Slerp(const Vector3& from, const Vector3& to, float t) {
    if (t <= 0) return from;
    if (t >= 1) return to;
    const float fromLength = glm::length(from), toLength = glm::length(to);
    if (fromLength < 1e-6f || toLength < 1e-6f) return Lerp(from, to, t);
    const Vector3 a = from / fromLength, b = to / toLength;
    const float angle = std::acos(std::clamp(glm::dot(a, b), -1.0f, 1.0f));
    Vector3 direction;
    // The sine of a tiny angle is too close to zero to divide by, and a straight line is as good
    // here.
    if (angle < 1e-4f) {
        direction = Normalized(Lerp(a, b, t));
    } else if (angle > Pi - 1e-3f) {  // opposite directions: any axis will do, but always the same
        // The cross product needs a helper that isn't nearly parallel to `a`, hence Right when `a`
        // is close to vertical.
        const Vector3 side = Normalized(glm::cross(a, std::fabs(a.y) < 0.9f ? Up : Right));
        direction = AngleAxis(Degrees(angle) * t, side) * a;
    } else {
        direction = (a * std::sin((1 - t) * angle) + b * std::sin(t * angle)) / std::sin(angle);
    }
    return direction * Lerp(fromLength, toLength, t);
}

Quaternion AngleAxis(float degrees, const Vector3& axis) { return glm::angleAxis(Radians(degrees), Normalized(axis)); }

Quaternion Euler(const Vector3& degrees) { return AngleAxis(degrees.y, Up) * AngleAxis(degrees.x, Right) * AngleAxis(degrees.z, Forward); }

// Undoes Euler up to equivalent angles: asin limits the pitch to 90 degrees either way, so
// Euler(100, 0, 0) comes back as about (80, 180, 180).
Vector3 EulerAngles(const Quaternion& rotation) {
    const Quaternion q = glm::normalize(rotation);
    // Entries of Ry * Rx * Rz.
    const float sinX = std::clamp(2 * (q.w * q.x - q.y * q.z), -1.0f, 1.0f);
    Vector3 radians;
    radians.x = std::asin(sinX);
    if (std::fabs(sinX) < 0.99999f) {
        radians.y = std::atan2(2 * (q.x * q.z + q.w * q.y), 1 - 2 * (q.x * q.x + q.y * q.y));
        radians.z = std::atan2(2 * (q.x * q.y + q.w * q.z), 1 - 2 * (q.x * q.x + q.z * q.z));
    } else {  // straight up or down, yaw and roll are the same rotation
        // The z axis is vertical here and no longer shows the yaw, so it is read from where the x
        // axis points.
        radians.y = std::atan2(2 * (q.w * q.y - q.x * q.z), 1 - 2 * (q.y * q.y + q.z * q.z));
        radians.z = 0;
    }
    Vector3 degrees(Degrees(radians.x), Degrees(radians.y), Degrees(radians.z));
    for (int i = 0; i < 3; ++i) {
        // Must come before the wrap, or a rounding error of -0.000001 would turn into 360.
        if (std::fabs(degrees[i]) < 1e-5f) degrees[i] = 0;
        if (degrees[i] < 0) degrees[i] += 360.0f;
    }
    return degrees;
}

Quaternion LookRotation(const Vector3& forward, const Vector3& up) {
    if (glm::dot(forward, forward) < 1e-12f) return Quaternion();
    const Vector3 z = Normalized(forward);
    Vector3 x = glm::cross(up, z);
    // `up` is zero or parallel to `forward`, so it can't define a side.
    if (glm::dot(x, x) < 1e-10f) return FromToRotation(Forward, z);
    x = Normalized(x);
    // The columns are the rotated axes. The second is recomputed, so `up` needn't be perpendicular
    // to `forward`.
    return glm::normalize(glm::quat_cast(glm::mat3(x, glm::cross(z, x), z)));
}

Quaternion FromToRotation(const Vector3& from, const Vector3& to) {
    const Vector3 a = Normalized(from), b = Normalized(to);
    const float cosine = glm::dot(a, b);
    // For opposite directions both the cross product and 1 + cosine vanish, so make a half turn
    // about some perpendicular axis.
    if (cosine < -0.99999f) return AngleAxis(180, glm::cross(a, std::fabs(a.x) < 0.9f ? Right : Up));
    const Vector3 axis = glm::cross(a, b);
    // Normalising halves the angle, as a quaternion needs: at 90 degrees, w and the axis both have
    // length 1 and become 0.707, the cosine and sine of 45 degrees.
    return glm::normalize(Quaternion(1 + cosine, axis.x, axis.y, axis.z));
}

float Angle(const Quaternion& a, const Quaternion& b) {
    const float dot = std::min(std::fabs(glm::dot(a, b)), 1.0f);
    // The dot product is the cosine of half the angle, hence the doubling. Angles below about 0.16
    // degrees count as 0.
    return dot > 0.999999f ? 0 : Degrees(std::acos(dot)) * 2;
}

Quaternion Slerp(const Quaternion& from, const Quaternion& to, float t) {
    if (t <= 0) return from;
    if (t >= 1) return to;
    return glm::slerp(from, to, t);
}

Quaternion Nlerp(const Quaternion& from, const Quaternion& to, float t) {
    t = Clamp01(t);
    // q and -q are the same rotation; taking the nearer one avoids the long way round.
    const Quaternion target = glm::dot(from, to) < 0 ? -to : to;
    return glm::normalize(from * (1 - t) + target * t);
}

Matrix4 ComposeMatrix(const Vector3& position, const Quaternion& rotation, const Vector3& scale) {
    Matrix4 matrix = glm::mat4_cast(rotation);
    // Scaling the columns applies the scale before the rotation, along the object's own axes.
    matrix[0] *= scale.x;
    matrix[1] *= scale.y;
    matrix[2] *= scale.z;
    matrix[3] = Vector4(position, 1);
    return matrix;
}

Vector3 PositionOf(const Matrix4& matrix) { return Vector3(matrix[3]); }

// The x column isn't read, so mirroring along x is lost. LookRotation normalises the others, which
// removes positive scale.
Quaternion RotationOf(const Matrix4& matrix) {
    const Vector3 z(matrix[2]), y(matrix[1]);
    return LookRotation(z, y);
}

Vector3 TransformPoint(const Matrix4& matrix, const Vector3& point) { return Vector3(matrix * Vector4(point, 1)); }
Vector3 TransformVector(const Matrix4& matrix, const Vector3& vector) { return Vector3(matrix * Vector4(vector, 0)); }

bool Plane::Raycast(const Ray& ray, float& distanceAlongRay) const {
    const float speed = glm::dot(ray.direction, normal);
    if (std::fabs(speed) < 1e-7f) return false;
    // Measured in lengths of the direction: from height 5 with direction (0, -2, 0), the ground is
    // at -5 / -2 = 2.5.
    distanceAlongRay = -DistanceTo(ray.origin) / speed;
    return true;
}

void Bounds::Encapsulate(const Vector3& point) { *this = Of(glm::min(Min(), point), glm::max(Max(), point)); }

void Bounds::Encapsulate(const Bounds& other) {
    Encapsulate(other.Min());
    Encapsulate(other.Max());
}

bool Bounds::Contains(const Vector3& point) const {
    const Vector3 offset = glm::abs(point - center);
    return offset.x <= extents.x && offset.y <= extents.y && offset.z <= extents.z;
}

Bounds Bounds::Transformed(const Matrix4& matrix) const {
    Bounds result;
    result.center = TransformPoint(matrix, center);
    // Each column is where an axis of the box goes, and the absolute parts add up. A cube with
    // extents 1, turned 45 degrees about y, gets 0.707 + 0.707 = 1.414 in x and z.
    for (int axis = 0; axis < 3; ++axis) result.extents += glm::abs(Vector3(matrix[axis])) * extents[axis];
    return result;
}

}  // namespace Engine
