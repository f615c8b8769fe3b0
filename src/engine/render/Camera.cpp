#include "engine/render/Camera.h"

#include "engine/base/Statics.h"
#include "engine/render/Screen.h"

namespace Engine {

namespace {

std::vector<Camera*>& Cameras() {
    static auto* cameras = new std::vector<Camera*>();
    return *cameras;
}
std::vector<Light*>& Lights() {
    static auto* lights = new std::vector<Light*>();
    return *lights;
}
Environment environment;

float FromLight(float light) { return light <= 0.0031308f ? light * 12.92f : 1.055f * std::pow(light, 1 / 2.4f) - 0.055f; }

const Statics::Reset reset{[] { environment = {}; }};

}  // namespace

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
        if (overrides[i].holder != holder.Life()) continue;
        overrides.erase(overrides.begin() + static_cast<std::ptrdiff_t>(i));
        return;
    }
}

static int Share(int pixels, float share) { return std::max(static_cast<int>(static_cast<float>(pixels) * share), 1); }
int Camera::PixelWidth() const { return Share(pixelWidth > 0 ? pixelWidth : Screen::Width(), viewport.width); }
int Camera::PixelHeight() const { return Share(pixelHeight > 0 ? pixelHeight : Screen::Height(), viewport.height); }

Matrix4 Camera::View() const {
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
    const float w = std::abs(clip.w) < 1e-6f ? 1e-6f : clip.w;
    return {(clip.x / w + 1) / 2 * static_cast<float>(PixelWidth()), (clip.y / w + 1) / 2 * static_cast<float>(PixelHeight()), view.z};
}

Vector3 Camera::ScreenToWorld(const Vector3& screen) const {
    const Vector2 place{screen.x / static_cast<float>(PixelWidth()) * 2 - 1, screen.y / static_cast<float>(PixelHeight()) * 2 - 1};
    const float half = orthographic ? orthographicSize : std::tan(Radians(fieldOfView) / 2) * screen.z;
    const Vector3 local(place.x * half * Aspect(), place.y * half, screen.z);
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
    clearMode = other.GetClearMode();
}

const std::vector<Camera*>& Camera::All() {
    // Nearly always in order already: a few steps, and nothing is allocated.
    std::vector<Camera*>& cameras = Cameras();
    for (size_t i = 1; i < cameras.size(); ++i)
        for (size_t k = i; k > 0 && cameras[k]->depth < cameras[k - 1]->depth; --k) std::swap(cameras[k], cameras[k - 1]);
    return cameras;
}

void Camera::OnEnable() { Cameras().push_back(this); }
void Camera::OnDisable() { std::erase(Cameras(), this); }

Light* Light::Current() { return Lights().empty() ? nullptr : Lights().back(); }
void Light::OnEnable() { Lights().push_back(this); }
void Light::OnDisable() { std::erase(Lights(), this); }

/// Light that bodies keep their own colours in. Straight from a blue sky it would turn a yellow one green on
/// its dark side, so red and green stay close together and no part is missing.
static Color Mild(const Vector4& light) {
    Vector3 parts = glm::max(Vector3(light), Vector3(std::max({light.x, light.y, light.z}) / 2));
    const float warmth = 0.92f * std::max(parts.x, parts.y);
    parts.x = std::max(parts.x, warmth), parts.y = std::max(parts.y, warmth);
    return {FromLight(parts.x), FromLight(parts.y), FromLight(parts.z)};
}

Environment Environment::Of(const Color& sky, const Color& horizon, const Color& floor) {
    Environment result;
    result.ambientUp = Lerp(horizon, White, 0.3f);
    result.ambientSide = Mild(Lerp(horizon.Linear(), sky.Linear(), 0.35f));
    result.ambientDown = Mild(floor.Linear());
    result.fogColor = horizon;
    return result;
}

Environment& Environment::Current() { return environment; }

}  // namespace Engine
