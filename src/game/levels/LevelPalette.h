#pragma once
#include "engine/render/Renderer.h"
#include "game/base/Game.h"

namespace Mirovane {

/// A level's colours: lighting, sky (for cameras without their own) and scenery. Everything that uses the
/// materials in Materials/Levels gets recoloured copies, so that levels can share their scenery. Changing the
/// colour "_Paint" of the original materials affects all levels. The most recently activated palette determines
/// the lighting; when none is active, the original lighting returns.
class LevelPalette final : public Renderer {
public:
    Color sky = Color::Hex(0x3FA2F2);
    Color horizon = Color::Hex(0xD3F0FF);
    Color floor = Color::Hex(0x55AEF2);
    Color wall = Color::Hex(0x2E6FD0);
    float fogEnd = 160;  // the distance at which fog hides everything
    Color sun = Color::Hex(0xFFF1D6);
    float sunStrength = 0.95f;

    Engine::Bounds Bounds() const override { return {GetTransform().Position(), Vector3(0)}; }
    void Draw(DrawList& list) override;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnUpdate() override { ColorCopies(); }

private:
    struct RecoloredMaterial {
        Ref<const Material> original;
        std::shared_ptr<Material> copy;
        Color levelColor;
        unsigned version;  // of the original material, when the copy was coloured
    };
    void ColorCopies();

    std::vector<RecoloredMaterial> recolored;
    std::shared_ptr<Material> skyMaterial;

    REFLECT(LevelPalette, Renderer, sky, horizon, floor, wall, fogEnd, sun, sunStrength)
};

}  // namespace Mirovane
