/*
 * Paints a colour gradient behind what one camera draws, either computed by the shader or copied
 * from a texture baked on the processor. Changes to the public fields take effect through a dirty
 * flag: the late update or the draw, whichever comes first, calls Refresh, which fills the
 * material and then bakes if asked. TimeAt repeats the shader's calculation for the bake, so a
 * change to one needs the same change in the other.
 */
#include "uikit/GradientBackground.h"

#include <algorithm>
#include <cmath>

#include "engine/render/Backdrop.h"
#include "framework/log/CustomDebug.h"

namespace Modules::UiKit {

using namespace Engine;

void GradientBackground::OnWake() {
    Renderer::OnWake();
    ownCamera = GetComponent<Camera>();
    material = std::make_shared<Material>();
    material->shader = gradientShader;
}

// The component itself identifies the pushed clear mode, so OnDisable has to pass the same object
// to take it back.
void GradientBackground::OnEnable() {
    ownCamera->PushClearMode(*this, ClearMode::Color);
    SetDirty();
}

void GradientBackground::OnDisable() {
    if (ownCamera) ownCamera->PopClearMode(*this);
}

// A baked texture has one pixel per camera pixel, so a new camera size requires another bake even
// if no field has changed.
void GradientBackground::OnLateUpdate() {
    const bool hasNewSize = UseBakedRenderTexture && bakedTexture &&
                            (bakedTexture->Width() != ownCamera->PixelWidth() || bakedTexture->Height() != ownCamera->PixelHeight());
    if (isDirty || hasNewSize) Refresh();
}

// The material comes first because UpdateMaterial gives an empty gradient a key, which the bake
// then relies on. The flag is cleared last, so it stays set if an exception interrupts the work.
void GradientBackground::Refresh() {
    UpdateMaterial();
    if (UseBakedRenderTexture) RebakeRenderTexture();
    isDirty = false;
}

// The keywords must stay in the order of the enum, whose value is the index. A negative value
// becomes a huge size_t, so the one comparison rejects it too.
std::string GradientBackground::GetKeywodForGradientType(UiKit::GradientType gradientType) {
    static constexpr const char* Keywords[] = {"HORIZONTAL_GRADIENT", "VERTICAL_GRADIENT", "RADIAL_FIT_GRADIENT",
                                               "RADIAL_ASPECT_WIDTH_GRADIENT", "RADIAL_ASPECT_HEIGHT_GRADIENT"};
    const auto index = static_cast<size_t>(gradientType);
    if (index >= std::size(Keywords)) throw ArgumentOutOfRangeError("gradientType");
    return Keywords[index];
}

void GradientBackground::UpdateMaterial() {
    auto& keys = Gradient.keys;
    if (keys.empty()) keys.resize(1);
    if (keys.size() > MaximumColors) General::CustomDebug::LogWarning("Only the first six colours of a gradient are shown");
    const size_t count = std::min(keys.size(), MaximumColors);
    // Unused slots get time 1 and repeat the last colour. Keys at 0, 0.5 and 1 give the times (0,
    // 0.5, 1, 1) and (1, 1, 1, 1), and colours 3 to 5 equal colour 2.
    Vector4 times[2]{Vector4(1), Vector4(1)};
    for (size_t i = 0; i < MaximumColors; ++i) {
        material->SetColor("_GradientColor" + std::to_string(i), keys[std::min(i, count - 1)].color);
        if (i < count) times[i / 4][static_cast<int>(i % 4)] = keys[i].time;
    }
    material->SetVector("_GradientTimes", times[0]);
    material->SetVector("_GradientLastTimes", times[1]);
    const float aspect = ownCamera->Aspect();
    material->SetFloat("_ScreenRatioWidthDividedByHeight", aspect);
    material->SetFloat("_ScreenRatioHeightDividedByWidth", 1 / aspect);
    material->SetVector("_GradientOrigin", {RadialOriginX, RadialOriginY, 0, 0});
    material->SetFloat("_InvertDirection", InvertDirection ? 1 : 0);
    // Loops over a copy, so that disabling a keyword can't disturb the iteration. This also clears
    // BAKED_GRADIENT after baking is switched off.
    for (const std::string& keyword : std::vector(material->keywords)) material->DisableKeyword(keyword);
    material->EnableKeyword(GetKeywodForGradientType(GradientType));
    if (UseBakedRenderTexture) material->EnableKeyword("BAKED_GRADIENT");
}

// With the origin in the centre and an aspect of 2, the middle of the right edge gives 1 when
// fitted to the width and 2 when fitted to the height; the middle of the top edge gives 0.5 and 1.
// Results can leave the range from 0 to 1, so the caller clamps them.
float GradientBackground::TimeAt(Vector2 position) const {
    const float aspect = ownCamera->Aspect();
    Vector2 offset = (position - Vector2(RadialOriginX, RadialOriginY)) * 2.0f;
    float time = 0;
    switch (GradientType) {
        case UiKit::GradientType::Horizontal:
            time = position.x;
            break;
        case UiKit::GradientType::Vertical:
            time = position.y;
            break;
        case UiKit::GradientType::RadialAspectFitWidth:
            time = glm::length(Vector2(offset.x, offset.y / aspect));
            break;
        case UiKit::GradientType::RadialAspectFitHeight:
            time = glm::length(Vector2(offset.x * aspect, offset.y));
            break;
        default:
            time = glm::length(offset);
    }
    return InvertDirection ? 1 - time : time;
}

// The size must be right before the loop, which writes four bytes per pixel without checking the
// end. Samples lie at pixel centres: a width of 4 gives 0.125 to 0.875. Keys beyond the maximum
// are dropped from a copy, to match the material. A channel of 0.5 becomes 127.5 and is stored as
// 128.
void GradientBackground::RebakeRenderTexture() {
    const int width = ownCamera->PixelWidth(), height = ownCamera->PixelHeight();
    if (!bakedTexture) bakedTexture = Texture::Create(width, height);
    if (bakedTexture->Width() != width || bakedTexture->Height() != height) bakedTexture->Resize(width, height, Texture::Kind::Color);
    bakedTexture->mipMaps = false;
    auto visible = Gradient;
    visible.keys.resize(std::min(visible.keys.size(), MaximumColors));
    auto pixel = bakedTexture->pixels.begin();
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x) {
            const Vector2 position((static_cast<float>(x) + 0.5f) / static_cast<float>(width),
                                   (static_cast<float>(y) + 0.5f) / static_cast<float>(height));
            const Color color = visible.Evaluate(std::clamp(TimeAt(position), 0.0f, 1.0f));
            for (const float channel : {color.r, color.g, color.b, color.a}) *pixel++ = static_cast<uint8_t>(std::lround(channel * 255));
        }
    }
    bakedTexture->Touch();
    material->SetTexture("_MainTex", bakedTexture.get());
}

// Ignores the lists of other cameras. The second check of the flag catches changes made after the
// late update.
void GradientBackground::Draw(DrawList& list) {
    if (&list.Camera() != ownCamera) return;
    if (isDirty) Refresh();
    list.Add(Backdrop(*ownCamera, *material));
}

}  // namespace Modules::UiKit
