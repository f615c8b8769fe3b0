/*
 * Turns a camera's settings into matrices and converts between world and screen positions. Both
 * conversions and the aspect ratio rest on PixelRect, so they agree on the area drawn to. Enabled
 * cameras register themselves in a shared list, which All sorts by depth on request. Clear mode
 * overrides form a stack in which the latest one with a living holder wins.
 */
#include "engine/render/Camera.h"

#include "engine/render/Screen.h"

namespace Engine {

static std::vector<Camera*>& Cameras() {
    // Never freed, so cameras that are disabled while the program exits still find the list.
    static auto* cameras = new std::vector<Camera*>();
    return *cameras;
}

ClearMode Camera::GetClearMode() const {
    for (size_t i = overrides.size(); i-- > 0;)
        if (overrides[i].holder.IsAlive()) return overrides[i].mode;
    return clearMode;
}

void Camera::PushClearMode(const Object& holder, ClearMode mode) {
    std::erase_if(overrides, [](const Override& each) { return !each.holder.IsAlive(); });
    overrides.push_back({holder.Life(), mode});
}

void Camera::PopClearMode(const Object& holder) {
    for (size_t i = overrides.size(); i-- > 0;) {
        // Removes just the holder's latest override; a holder that pushed twice has to pop twice.
        if (overrides[i].holder != holder.Life()) continue;
        overrides.erase(overrides.begin() + static_cast<std::ptrdiff_t>(i));
        return;
    }
}

Rect Camera::PixelRect() const {
    const Vector2 whole(pixelWidth > 0 ? pixelWidth : Screen::Width(), pixelHeight > 0 ? pixelHeight : Screen::Height());
    // At least one pixel each way, so that Aspect doesn't divide by zero.
    const Vector2 from = glm::floor(viewport.Min() * whole), size = glm::max(glm::floor(viewport.Size() * whole), Vector2(1));
    return {from.x, from.y, size.x, size.y};
}

Matrix4 Camera::View() const {
    // The conjugate of a unit quaternion is its inverse. The translation applies first, then the
    // turn.
    const Matrix4 turn = glm::mat4_cast(glm::conjugate(GetTransform().Rotation()));
    return glm::translate(turn, -GetTransform().Position());
}

Matrix4 Camera::Projection() const {
    if (!orthographic) return glm::perspectiveLH_NO(Radians(fieldOfView), Aspect(), nearPlane, farPlane);
    const float width = orthographicSize * Aspect();
    return glm::orthoLH_NO(-width, width, -orthographicSize, orthographicSize, nearPlane, farPlane);
}

Vector3 Camera::WorldToScreen(const Vector3& world) const {
    const Vector4 view = View() * Vector4(world, 1);
    const Vector4 clip = Projection() * view;
    // Avoids a division by zero for points in the camera's own plane.
    const float w = std::abs(clip.w) < 1e-6f ? 1e-6f : clip.w;
    const Rect pixels = PixelRect();
    return {pixels.Min() + (Vector2(clip) / w + 1.0f) / 2.0f * pixels.Size(), view.z};
}

Vector3 Camera::ScreenToWorld(const Vector3& screen) const {
    const Rect pixels = PixelRect();
    const Vector2 position = (Vector2(screen) - pixels.Min()) / pixels.Size() * 2.0f - 1.0f;
    // Half the height of the view at this distance: with 60 degrees and z = 10, about 5.77. An
    // orthographic view has the same height at every distance.
    const float half = orthographic ? orthographicSize : std::tan(Radians(fieldOfView) / 2) * screen.z;
    const Vector3 local(position.x * half * Aspect(), position.y * half, screen.z);
    return GetTransform().Position() + GetTransform().Rotation() * local;
}

Ray Camera::ScreenRay(const Vector2& screen) const {
    const Vector3 start = ScreenToWorld({screen, nearPlane});
    return {start, Normalized(ScreenToWorld({screen, nearPlane + 1}) - start)};
}

void Camera::CopySettings(const Camera& other) {
    fieldOfView = other.fieldOfView;
    nearPlane = other.nearPlane;
    farPlane = other.farPlane;
    depth = other.depth;
    layerMask = other.layerMask;
    backgroundColor = other.backgroundColor;
    drawsShadows = other.drawsShadows;
    orthographic = other.orthographic;
    orthographicSize = other.orthographicSize;
    viewport = other.viewport;
    // Takes the mode in effect, which may be an override of the other camera. The overrides
    // themselves aren't copied.
    clearMode = other.GetClearMode();
}

const std::vector<Camera*>& Camera::All() {
    // Usually already sorted, so this takes few steps and doesn't allocate.
    std::vector<Camera*>& cameras = Cameras();
    // The strict comparison keeps cameras of equal depth in their present order.
    for (size_t i = 1; i < cameras.size(); ++i)
        for (size_t k = i; k > 0 && cameras[k]->depth < cameras[k - 1]->depth; --k) std::swap(cameras[k], cameras[k - 1]);
    return cameras;
}

void Camera::OnEnable() { Cameras().push_back(this); }
void Camera::OnDisable() { std::erase(Cameras(), this); }

}  // namespace Engine
