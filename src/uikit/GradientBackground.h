#pragma once
#include "engine/base/Curve.h"
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"

namespace Modules::UiKit {

enum class GradientType { Horizontal, Vertical, Radial, RadialAspectFitWidth, RadialAspectFitHeight };
REFLECT_ENUM(GradientType, Horizontal, Vertical, Radial, RadialAspectFitWidth, RadialAspectFitHeight)

/// Colours that run into each other behind all that its camera draws. What is changed shows after SetDirty.
class GradientBackground final : public Engine::Renderer {
public:
    static constexpr size_t MaximumColors = 6;

    Engine::Gradient Gradient;
    UiKit::GradientType GradientType = UiKit::GradientType::RadialAspectFitWidth;
    bool InvertDirection = false;
    float RadialOriginX = 0.5f;
    float RadialOriginY = 0.5f;
    /// Painted once into a picture of the screen's size, and then only copied.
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
    /// How far along the gradient a place of the picture lies; the shader reckons the same way.
    float TimeAt(Engine::Vector2 place) const;

    Engine::Ref<Engine::Camera> ownCamera;
    std::shared_ptr<Engine::Material> gradientMaterial, bakedMaterial;
    std::shared_ptr<Engine::Texture> bakedTexture;
    bool isDirty = true;

    REFLECT(GradientBackground, Engine::Renderer, Gradient, GradientType, InvertDirection, RadialOriginX, RadialOriginY,
            UseBakedRenderTexture)
};

}  // namespace Modules::UiKit
