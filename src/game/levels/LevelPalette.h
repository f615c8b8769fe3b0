#pragma once
#include "engine/render/Renderer.h"
#include "game/base/Game.h"

namespace Mirovane {

/// The colours of a level: its light, its sky for cameras without one of their own, and its scenery. What
/// uses the materials of Materials/Levels gets copies in these colours, so that one scenery serves many levels. Whoever
/// paints those materials themselves, in the colour "_Paint", paints every level.
/// The one that was switched on last gives the light. When none is on the light is as it was before the first.
class LevelPalette final : public Renderer {
public:
    Color sky = Color::Hex(0x3FA2F2);
    Color horizon = Color::Hex(0xD3F0FF);
    Color floor = Color::Hex(0x55AEF2);
    Color wall = Color::Hex(0x2E6FD0);
    float sight = 160;  // how far one sees through the haze
    Color sun = Color::Hex(0xFFF1D6);
    float sunStrength = 0.95f;

    Engine::Bounds Bounds() const override { return {GetTransform().Position(), Vector3(0)}; }
    void Draw(DrawList& list) override;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Tone {
        Ref<const Material> original;
        std::shared_ptr<Material> copy;
        Color own;
        unsigned version;  // of the original, when the copy was coloured
    };
    void ColorCopies();

    std::vector<Tone> tones;
    std::shared_ptr<Material> skyMaterial;

    REFLECT(LevelPalette, Renderer, sky, horizon, floor, wall, sight, sun, sunStrength)
};

}  // namespace Mirovane
