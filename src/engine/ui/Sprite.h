#pragma once
#include "engine/base/Task.h"
#include "engine/render/Texture.h"
#include "engine/resources/Asset.h"
#include "engine/ui/Atlas.h"
#include "engine/ui/Outline.h"

namespace Engine {

/// A user-interface image: painted from a recipe, sharp at every size, or taken from a texture.
///
///     { "class": "Engine.Sprite", "size": [136, 136], "edge": 8, "shadow": 6,
///       "layers": [
///         { "shape": "star 0 0 58 5 0.55 ~8", "fill": "#FFD84A gold" },
///         { "shape": "circle -14 10 6 + circle 14 10 6", "fill": "ink" } ] }
///
/// Positions are in canvas units from the centre, y up. Layers are painted in order, the first at the bottom. A
/// fill is one colour, or several from the top to the bottom of the shape; a percentage after a colour is its
/// opacity: "white 22%". Colours are hex or Palette names.
///
/// A shape combines these from left to right, with "+" for union, "-" for difference and "&" for intersection:
///     circle x y radius            box x y width height [corner radius]
///     oval x y rx ry               star x y radius points depth      (depth 0.5: half way to the middle)
///     poly x y x y ...             blob x y x y ...                  (the same, but a smooth line)
///     line x y x y ... ~3          bend x y x y ... ~3               (open lines, six units thick)
///     arc x y radius from to ~3    (degrees from the right, counter-clockwise)
/// "~8" after one of them grows it by 8 on all sides, which also rounds its corners. A layer without a shape
/// reuses that of the previous layer.
///
/// The path of a PNG file can be used wherever a sprite is expected.
///
/// "border" [left, bottom, right, top] defines the parts that aren't stretched when an image is larger. With
/// only left and right given, the whole image scales with its height, as for buttons and bars.
class Sprite : public Asset {
public:
    struct Layer {
        std::string shape;
        std::string fill = "white";
        float grow = 0;      // enlarges the shape, or shrinks it if negative
        float blur = 0;      // width of the soft border on each side
        Vector2 move{0, 0};  // offset of the shape
        float turn = 0;      // rotation about the sprite's centre in degrees, after `move`

        REFLECT_RECORD(Layer, shape, fill, grow, blur, move, turn)
    };

    Vector2 size{100, 100};
    Vector4 border{0, 0, 0, 0};
    std::vector<Layer> layers;
    float edge = 0;  // outline around everything
    std::string edgeColor = "white";
    float drop = 0;    // extra outline at the bottom, as letters have it
    float shadow = 0;  // offset of a soft shadow below
    float finest = 0;  // maximum pixels per unit, for soft images; 0: no limit
    Ref<Texture> texture;

    /// The whole texture as a sprite, which lives as long as the texture. Null for null.
    static Sprite* Of(Texture* texture);

    /// The image painted for a size on the screen. It exceeds the sprite's own size by the margin.
    struct Picture {
        Atlas::Region region;
        float margin = 0;
    };
    Picture Draw(float pixelsPerUnit);
    /// Paints it on a worker thread, so that it is ready when first drawn.
    Task<> PaintAhead(float pixelsPerUnit);
    /// RGBA pixels, bottom row first; for tools and tests.
    std::vector<uint8_t> Paint(float pixelsPerUnit, int& width, int& height) const;
    float Margin() const;

protected:
    void OnLoaded() override;

private:
    std::vector<uint8_t> PaintArea(float pixelsPerUnit, int width, int height) const;

    /// The resolution to paint for a given size on the screen.
    struct Fit {
        int scale;
        float pixelsPerUnit;
        Vector2 covered;
        int width, height;
    };
    Fit FitFor(float pixelsPerUnit) const;
    const Atlas::Region* Find(const Fit& fit) const;
    const Atlas::Region& Keep(const Fit& fit, Atlas::Region region);

    struct Drawn {
        int scale;
        unsigned generation;
        Atlas::Region region;
    };
    std::vector<Drawn> drawn;

    REFLECT(Sprite, Asset, size, border, layers, edge, edgeColor, drop, shadow, finest, texture)
};

}  // namespace Engine
