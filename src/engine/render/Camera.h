#pragma once
#include "engine/render/Material.h"
#include "engine/scene/Layers.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

/// What a camera wipes before it draws. One that clears depth alone, as the user interface's does, has
/// the depth for itself: it leaves it clear, so that a later camera can stand something on top.
enum class ClearMode { Skybox, Color, Depth, Nothing };
REFLECT_ENUM(ClearMode, Skybox, Color, Depth, Nothing)

/// Looks along its object's forward axis. Cameras draw by rising depth, each the layers of its mask.
/// Works without a picture card as well: poses, sizes and projections are plain numbers.
class Camera : public Component {
public:
    float fieldOfView = 60;  // from top to bottom, in degrees
    float nearPlane = 0.1f;
    float farPlane = 500;
    float depth = 0;
    unsigned layerMask = Layers::All;
    Color backgroundColor = Color::Hex(0x3FA2F2);
    bool drawsShadows = true;
    bool orthographic = false;
    float orthographicSize = 5;  // half the height
    Rect viewport{0, 0, 1, 1};   // its part of the picture

    /// The own mode, or the newest override that is still held. An override ends with its holder.
    ClearMode GetClearMode() const;
    void SetClearMode(ClearMode value) { clearMode = value; }
    void PushClearMode(const Object& holder, ClearMode mode);
    void PopClearMode(const Object& holder);

    /// Of the screen, unless it draws a picture of its own size.
    int PixelWidth() const;
    int PixelHeight() const;
    void SetPixelSize(int width, int height) { pixelWidth = width, pixelHeight = height; }
    float Aspect() const { return static_cast<float>(PixelWidth()) / static_cast<float>(PixelHeight()); }
    Matrix4 View() const;
    Matrix4 Projection() const;

    /// Pixels from the lower left, z the distance along the view.
    Vector3 WorldToScreen(const Vector3& world) const;
    Vector3 ScreenToWorld(const Vector3& screen) const;
    Ray ScreenRay(const Vector2& screen) const;

    /// Every setting but the pose.
    void CopySettings(const Camera& other);

    static const std::vector<Camera*>& All();  // running ones, by depth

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
            orthographicSize, clearMode)
};

/// A background drawn in place of the plain colour, on the camera's object.
class Skybox : public Component {
public:
    Ref<Material> material;
    REFLECT(Skybox, Component, material)
};

/// The sun: one a scene, shining along its forward axis, with a soft shadow.
class Light : public Component {
public:
    Color color = Color::Hex(0xFFF1D6);
    float strength = 0.95f;
    float shadowStrength = 0.82f;  // how much of the sun a shadow takes away

    static Light* Current();

protected:
    void OnEnable() override;
    void OnDisable() override;

    REFLECT(Light, Component, color, strength, shadowStrength)
};

/// Light from everywhere, and the haze that far things fade into. One for the scene.
struct Environment {
    Color ambientUp = Color::Hex(0xE0F4FF);
    Color ambientSide = Color::Hex(0xD1D9FB);
    Color ambientDown = Color::Hex(0xB2B2F2);
    float ambientStrength = 0.5f;
    Color fogColor = Color::Hex(0xD3F0FF);
    float fogStart = 40;
    float fogEnd = 160;

    /// The light that a sky, its horizon and the floor below give off.
    static Environment Of(const Color& sky, const Color& horizon, const Color& floor);
    static Environment& Current();

    REFLECT_RECORD(Environment, ambientUp, ambientSide, ambientDown, ambientStrength, fogColor, fogStart, fogEnd)
};

}  // namespace Engine
