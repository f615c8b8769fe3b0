#pragma once
#include "engine/render/Material.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// What a camera clears before it draws. With Depth it is an overlay, like the user interface: drawn without
/// fog, and the depth buffer is cleared again afterwards, so that later cameras can draw on top.
enum class ClearMode { Skybox, Color, Depth, Nothing };
REFLECT_ENUM(ClearMode, Skybox, Color, Depth, Nothing)

/// Looks along its object's forward axis. Cameras draw in order of depth, each the layers in its mask.
/// Everything here also works without a GPU.
class Camera : public Component {
public:
    float fieldOfView = 60;  // vertical, in degrees
    float nearPlane = 0.1f;
    float farPlane = 500;
    float depth = 0;
    unsigned layerMask = Layers::All;
    Color backgroundColor = Color::Hex(0x3FA2F2);
    bool drawsShadows = true;
    bool orthographic = false;
    float orthographicSize = 5;  // half the height
    Rect viewport{0, 0, 1, 1};   // part of the screen it covers, from 0 to 1

    /// The camera's own mode, or its latest override. Overrides end with PopClearMode or with their holder.
    ClearMode GetClearMode() const;
    void SetClearMode(ClearMode value) { clearMode = value; }
    void PushClearMode(const Object& holder, ClearMode mode);
    void PopClearMode(const Object& holder);

    /// The viewport in pixels. Call SetPixelSize if the render target doesn't have the screen's size.
    Rect PixelRect() const;
    int PixelWidth() const { return static_cast<int>(PixelRect().width); }
    int PixelHeight() const { return static_cast<int>(PixelRect().height); }
    void SetPixelSize(int width, int height) { pixelWidth = width, pixelHeight = height; }
    float Aspect() const { return static_cast<float>(PixelWidth()) / static_cast<float>(PixelHeight()); }
    Matrix4 View() const;
    Matrix4 Projection() const;

    /// Screen positions are in pixels from the screen's lower left corner, like the pointer's; z is the distance along
    /// the view direction.
    Vector3 WorldToScreen(const Vector3& world) const;
    Vector3 ScreenToWorld(const Vector3& screen) const;
    Ray ScreenRay(const Vector2& screen) const;

    /// Copies everything but the transform.
    void CopySettings(const Camera& other);

    static const std::vector<Camera*>& All();  // active ones, sorted by depth

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Override {
        LifeToken holder;
        ClearMode mode;
    };
    ClearMode clearMode = ClearMode::Color;
    int pixelWidth = 0, pixelHeight = 0;
    std::vector<Override> overrides;

    REFLECT(Camera, Component, fieldOfView, nearPlane, farPlane, depth, layerMask, backgroundColor, drawsShadows, orthographic,
            orthographicSize, viewport, clearMode)
};

}  // namespace Engine
