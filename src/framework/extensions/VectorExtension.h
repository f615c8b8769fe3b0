#pragma once
#include "engine/base/Math.h"

namespace Modules::General {

/// Arithmetic for Vector2 and Vector3. If both are mixed, the Vector2's z is 0.
class VectorExtension {
public:
    using Vector2 = Engine::Vector2;
    using Vector3 = Engine::Vector3;

    static Vector2 ToVector2(const Vector3& u) { return {u.x, u.y}; }
    static Vector3 ToVector3(const Vector2& w) { return {w.x, w.y, 0}; }
    static Vector3 Add(const Vector3& u, const Vector2& w) { return u + ToVector3(w); }
    static Vector3 Sub(const Vector3& u, const Vector2& w) { return u - ToVector3(w); }
    static Vector2 Add(const Vector2& w, const Vector3& u) { return w + ToVector2(u); }
    static Vector2 Sub(const Vector2& w, const Vector3& u) { return w - ToVector2(u); }

    static Vector3 Translate(const Vector3& u, float dx, float dy, float dz) { return u + Vector3(dx, dy, dz); }
    static Vector3 Translate(const Vector3& u, const Vector3& offset) { return u + offset; }
    static Vector3 Translate(const Vector3& u, const Vector2& offset) { return Add(u, offset); }
    static Vector2 Translate(const Vector2& w, float dx, float dy) { return w + Vector2(dx, dy); }
    static Vector2 Translate(const Vector2& w, const Vector2& offset) { return w + offset; }
    static Vector3 Translate(const Vector2& w, float dx, float dy, float dz) { return {w.x + dx, w.y + dy, dz}; }

    static Vector3 SetX(const Vector3& u, float x) { return {x, u.y, u.z}; }
    static Vector3 SetY(const Vector3& u, float y) { return {u.x, y, u.z}; }
    static Vector3 SetZ(const Vector3& u, float z) { return {u.x, u.y, z}; }
    static Vector2 SetX(const Vector2& w, float x) { return {x, w.y}; }
    static Vector2 SetY(const Vector2& w, float y) { return {w.x, y}; }
    static Vector3 FlipX(const Vector3& u) { return {-u.x, u.y, u.z}; }
    static Vector3 FlipY(const Vector3& u) { return {u.x, -u.y, u.z}; }
    static Vector3 FlipZ(const Vector3& u) { return {u.x, u.y, -u.z}; }
    static Vector2 FlipX(const Vector2& w) { return {-w.x, w.y}; }
    static Vector2 FlipY(const Vector2& w) { return {w.x, -w.y}; }

    /// True if every coordinate differs by less than epsilon.
    static bool CompareTo(const Vector3& a, const Vector3& b, float epsilon) {
        return CompareTo(ToVector2(a), ToVector2(b), epsilon) && std::abs(a.z - b.z) < epsilon;
    }
    static bool CompareTo(const Vector2& a, const Vector2& b, float epsilon) {
        return std::abs(a.x - b.x) < epsilon && std::abs(a.y - b.y) < epsilon;
    }
    /// Clamps each coordinate.
    static Vector3 Clamp(const Vector3& u, float min, float max) { return glm::min(glm::max(u, min), max); }
    static Vector2 Clamp(const Vector2& w, float min, float max) { return glm::min(glm::max(w, min), max); }
};

}  // namespace Modules::General
