#pragma once
#include "engine/base/Curve.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

namespace Modules::UiKit {

enum class GradientType { Horizontal, Vertical, Radial, RadialAspectFitWidth, RadialAspectFitHeight };
REFLECT_ENUM(GradientType, Horizontal, Vertical, Radial, RadialAspectFitWidth, RadialAspectFitHeight)

/// A colour gradient behind everything its camera draws. Call SetDirty after a change.
class GradientBackground final : public Engine::Renderer {
public:
    static constexpr size_t MaximumColors = 6;

    Engine::Gradient Gradient{{{0, {0.9f, 0.9f, 0.9f, 1}}, {1, {0.7f, 0.7f, 0.7f, 1}}}};
    UiKit::GradientType GradientType = UiKit::GradientType::RadialAspectFitWidth;
    bool InvertDirection = false;
    float RadialOriginX = 0.5f;
    float RadialOriginY = 0.5f;
    /// Renders it once into a screen-sized texture, which is then only copied.
    bool UseBakedRenderTexture = false;

    void SetDirty() { isDirty = true; }
    void RebakeRenderTexture();
    static std::string GetKeywodForGradientType(UiKit::GradientType gradientType);

    Engine::Bounds Bounds() const override { return {GetTransform().Position(), Engine::Vector3(0)}; }
    void Draw(Engine::DrawList& list) override;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;

private:
    void Refresh();
    void UpdateMaterial();
    /// Position along the gradient for a point on the screen; must match the shader.
    float TimeAt(Engine::Vector2 position) const;

    Engine::Ref<Engine::Camera> ownCamera;
    std::string gradientShader = "Gradient";
    std::shared_ptr<Engine::Material> material;
    std::shared_ptr<Engine::Texture> bakedTexture;
    bool isDirty = true;

    REFLECT(GradientBackground, Engine::Renderer, gradientShader, Gradient, GradientType, InvertDirection, RadialOriginX, RadialOriginY,
            UseBakedRenderTexture)
};

}  // namespace Modules::UiKit
