/*
 * Stores a pose relative to the parent and derives the world pose from it on demand. The setters
 * change local values and call MarkMoved, which flags the subtree; LocalToWorld rebuilds a flagged
 * matrix at the next read, parents first. World-space setters convert into the parent's space and
 * end in the local ones. The hierarchy is held both as parent pointers and as child lists, with
 * the scene's roots as the top-level list, so code that moves an object must update both.
 */
#include "engine/scene/Transform.h"

#include <algorithm>

#include "engine/scene/SceneState.h"

namespace Engine {

void Transform::MarkMoved() {
    // If this one is flagged, its descendants are too: a child clears its flag only after reading
    // its parent's matrix, which clears the parent's first.
    if (moved) return;
    moved = true;
    ++version;
    for (Transform* child : children) child->MarkMoved();
}

const Matrix4& Transform::LocalToWorld() const {
    if (moved) {
        localToWorld = ComposeMatrix(localPosition, localRotation, localScale);
        if (parent) localToWorld = parent->LocalToWorld() * localToWorld;
        moved = false;
    }
    return localToWorld;
}

// Undoes translation, rotation and scale one level at a time, so that a scale of 0 needs no
// division. With position 10 and scale 2 on x, 14 in the parent becomes (14 - 10) / 2 = 2. The
// result isn't cached.
Matrix4 Transform::WorldToLocal() const {
    const auto invert = [](float scale) { return scale == 0 ? 0.0f : 1 / scale; };
    const Quaternion rotation = glm::inverse(localRotation);
    const Vector3 scale(invert(localScale.x), invert(localScale.y), invert(localScale.z));
    Matrix4 parentToLocal = glm::mat4_cast(rotation);
    parentToLocal[3] = Vector4(rotation * -localPosition, 1);
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 3; ++row) parentToLocal[column][row] *= scale[row];
    return parent ? parentToLocal * parent->WorldToLocal() : parentToLocal;
}

void Transform::SetPosition(const Vector3& position) { SetLocalPosition(parent ? parent->InverseTransformPoint(position) : position); }

void Transform::SetLocalPosition(const Vector3& position) {
    if (localPosition == position) return;
    localPosition = position;
    MarkMoved();
}

/// A rotation as it appears below an object that is mirrored along the axes with a negative sign, and back.
static Quaternion Mirror(const Quaternion& rotation, const Vector3& signs) {
    // With signs (-1, 1, 1), x stays while y and z are negated. Applying it twice changes nothing,
    // so it serves both directions.
    return {rotation.w, rotation.x * signs.y * signs.z, rotation.y * signs.x * signs.z, rotation.z * signs.x * signs.y};
}

Quaternion Transform::Rotation() const {
    Vector3 signs(1);
    return GetRotation(signs);
}

Quaternion Transform::GetRotation(Vector3& signs) const {
    Quaternion rotation = localRotation;
    if (parent) {
        const Quaternion outer = parent->GetRotation(signs);
        rotation = outer * Mirror(localRotation, signs);
    }
    // Its own mirroring affects only its children, so the signs change after its rotation is
    // computed. Two mirrored levels on one axis cancel out.
    for (int i = 0; i < 3; ++i)
        if (localScale[i] < 0) signs[i] = -signs[i];
    return rotation;
}

void Transform::SetRotation(const Quaternion& rotation) {
    if (!parent) return SetLocalRotation(rotation);
    Vector3 signs(1);
    const Quaternion outer = parent->GetRotation(signs);
    // Solves world = outer * Mirror(local) for local.
    SetLocalRotation(Mirror(glm::inverse(outer) * rotation, signs));
}

void Transform::SetLocalRotation(const Quaternion& rotation) {
    localRotation = glm::normalize(rotation);
    MarkMoved();
}

void Transform::SetLocalScale(const Vector3& scale) {
    if (localScale == scale) return;
    localScale = scale;
    MarkMoved();
}

Vector3 Transform::WorldScale() const {
    // A nonuniform scale above a rotation also leaves shear outside the diagonal, which is
    // dropped.
    const glm::mat3 unrotated = glm::mat3_cast(glm::inverse(Rotation())) * glm::mat3(LocalToWorld());
    return {unrotated[0][0], unrotated[1][1], unrotated[2][2]};
}

void Transform::SetPositionAndRotation(const Vector3& position, const Quaternion& rotation) {
    SetPosition(position);
    SetRotation(rotation);
}

void Transform::SetForward(const Vector3& direction) {
    if (glm::dot(direction, direction) > 1e-12f) SetRotation(LookRotation(direction));
}

void Transform::Translate(const Vector3& move, Space space) {
    // A move in Self space is rotated but not scaled, so its length is in world units.
    SetPosition(Position() + (space == Space::Self ? TransformDirection(move) : move));
}

void Transform::Rotate(const Vector3& degrees, Space space) {
    // A factor on the right turns about the object's own axes, one on the left about the world's.
    if (space == Space::Self) SetLocalRotation(localRotation * Euler(degrees));
    else SetRotation(Euler(degrees) * Rotation());
}

void Transform::Rotate(const Vector3& axis, float degrees, Space space) {
    if (space == Space::Self) SetLocalRotation(localRotation * AngleAxis(degrees, axis));
    else SetRotation(AngleAxis(degrees, axis) * Rotation());
}

void Transform::LookAt(const Vector3& point, const Vector3& up) {
    const Vector3 direction = point - Position();
    if (glm::dot(direction, direction) > 1e-12f) SetRotation(LookRotation(direction, up));
}

// Leaves the object in no list; the caller must add it to the new one.
void Transform::Detach() {
    if (parent) {
        std::erase(parent->children, this);
        parent = nullptr;
    } else {
        std::erase(SceneState::Get().roots, owner);
    }
}

void Transform::SetParent(Transform* newParent, bool keepWorldPose) {
    if (newParent == parent) return;
    if (newParent && !newParent->IsAlive()) throw ObjectDisposedError(newParent->owner->Name());
    // IsChildOf includes the object itself. A cycle would make the walks up the parents endless.
    if (newParent && newParent->IsChildOf(this)) throw ArgumentError("An object cannot be moved under itself", "parent");
    // Read before Detach, while the old parents still count.
    const Vector3 position = Position();
    const Quaternion rotation = Rotation();
    const Vector3 scale = WorldScale();

    Detach();
    parent = newParent;
    if (parent) parent->children.push_back(this);
    else if (!owner->isTemplate) SceneState::Get().roots.push_back(owner);
    // MarkMoved skips flagged objects, so the flag is cleared to make sure that the version rises
    // and the children are marked.
    moved = false;
    MarkMoved();
    if (keepWorldPose) {
        SetPositionAndRotation(position, rotation);
        const Vector3 parentScale = parent ? parent->WorldScale() : Vector3(1);
        Vector3 local = localScale;
        // World scale 6 below a parent of 3 gives 2. Where the parent has 0, the local scale
        // stays.
        for (int i = 0; i < 3; ++i)
            if (parentScale[i] != 0) local[i] = scale[i] / parentScale[i];
        SetLocalScale(local);
    }
    OnParentRectChanged();
    OnOrderChanged();
    // Comes last, when pose and place are final. At the top level, the missing parent counts as
    // active.
    owner->UpdateActivity(!parent || parent->owner->activeInScene);
}

Transform* Transform::Root() const {
    const Transform* at = this;
    while (at->parent) at = at->parent;
    return const_cast<Transform*>(at);
}

bool Transform::IsChildOf(const Transform* other) const {
    for (const Transform* at = this; at; at = at->parent)
        if (at == other) return true;
    return false;
}

Transform* Transform::Child(int index) const {
    if (index < 0 || index >= ChildCount()) throw ArgumentOutOfRangeError("index", "There is no such child");
    return children[static_cast<size_t>(index)];
}

Transform* Transform::Find(std::string_view path) const {
    if (path.empty()) return const_cast<Transform*>(this);
    const size_t slash = path.find('/');
    const std::string_view first = path.substr(0, slash);
    for (const Transform* child : children) {
        if (child->owner->Name() != first) continue;
        // Names may repeat: if the rest of the path isn't below this child, the search goes on
        // with its siblings.
        if (Transform* found = child->Find(slash == std::string_view::npos ? std::string_view() : path.substr(slash + 1))) return found;
    }
    return nullptr;
}

int Transform::SiblingIndex() const {
    if (parent) return static_cast<int>(std::find(parent->children.begin(), parent->children.end(), this) - parent->children.begin());
    const auto& roots = SceneState::Get().roots;
    return static_cast<int>(std::find(roots.begin(), roots.end(), owner) - roots.begin());
}

void Transform::SetSiblingIndex(int index) {
    const auto move = [index](auto& list, auto* item) {
        // Removed first, so the index counts only the other siblings: with 3 in the list, index 5
        // is clamped to 2, the end.
        std::erase(list, item);
        list.insert(list.begin() + std::clamp<std::ptrdiff_t>(index, 0, std::ssize(list)), item);
    };
    if (parent) move(parent->children, this);
    else move(SceneState::Get().roots, owner);
    OnOrderChanged();
}

}  // namespace Engine
