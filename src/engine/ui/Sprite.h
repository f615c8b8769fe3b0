#pragma once
#include "engine/base/Task.h"
#include "engine/render/Texture.h"
#include "engine/resources/Asset.h"
#include "engine/ui/Atlas.h"
#include "engine/ui/Outline.h"

namespace Engine {

/// A picture of the user interface: drawn from a recipe, sharp at every size, or taken from a texture.
///
///     { "class": "Engine.Sprite", "size": [136, 136], "edge": 8, "shadow": 6,
///       "layers": [
///         { "shape": "star 0 0 58 5 0.55 ~8", "fill": "#FFD84A gold" },
///         { "shape": "circle -14 10 6 + circle 14 10 6", "fill": "ink" } ] }
///
/// Places are in canvas units from the middle, y up. Layers lie one on the other, the first at the
/// bottom. A fill is a colour, or several from the top to the bottom of the shape; a share after a
/// colour is how much it covers: "white 22%". Colours are hex or the names in Palette.
///
/// A shape is made of these, joined by "+", cut away by "-" or limited by "&", from left to right:
///     circle x y radius            box x y width height [corner radius]
///     oval x y rx ry               star x y radius points depth      (depth 0.5: half way to the middle)
///     poly x y x y ...             blob x y x y ...                  (the same, but a smooth line)
///     line x y x y ... ~3          bend x y x y ... ~3               (open lines, six units thick)
///     arc x y radius from to ~3    (degrees from the right, counter-clockwise)
/// "~8" after one of them grows it by 8 all round, which also rounds its corners.
/// A layer without a shape takes that of the layer before.
///
/// A path to a PNG file may stand wherever a sprite is asked for.
///
/// "border" [left, bottom, right, top] are the parts that keep their form when an image is larger. With
/// only left and right given, the picture grows as a whole with its height: buttons, bars.
class Sprite : public Asset {
public:
    struct Layer {
        std::string shape;
        std::string fill = "white";
        float grow = 0;      // further out, or in when below 0
        float blur = 0;      // how far the border fades on both sides
        Vector2 move{0, 0};  // places the shape elsewhere
        float turn = 0;      // then turns it about the middle, in degrees

        REFLECT_RECORD(Layer, shape, fill, grow, blur, move, turn)
    };

    Vector2 size{100, 100};
    Vector4 border{0, 0, 0, 0};
    std::vector<Layer> layers;
    float edge = 0;  // a border round everything
    std::string edgeColor = "white";
    float drop = 0;    // how far the edge reaches further down, as that of letters does
    float shadow = 0;  // a soft one, that much lower
    float finest = 0;  // most pixels to a unit, for what may be soft; 0: as many as are seen
    Ref<Texture> texture;

    /// The whole texture as a sprite, which lives as long as the texture. None for none.
    static Sprite* Of(Texture* texture);

    /// The picture for a size on the screen. It reaches beyond the sprite's own size by the margin.
    struct Picture {
        Atlas::Place place;
        float margin = 0;
    };
    Picture Draw(float pixelsPerUnit);
    /// Has a worker paint it, so that it is there when it is drawn for the first time.
    Task<> PaintAhead(float pixelsPerUnit);
    /// RGBA pixels, rows from the bottom up; for tools and tests.
    std::vector<uint8_t> Paint(float pixelsPerUnit, int& width, int& height) const;
    float Margin() const;

protected:
    void OnLoaded() override;

private:
    std::vector<uint8_t> PaintArea(float pixelsPerUnit, int width, int height) const;

    /// The painted size that serves one on the screen.
    struct Fit {
        int scale;
        float pixelsPerUnit;
        Vector2 covered;
        int width, height;
    };
    Fit FitFor(float pixelsPerUnit) const;
    const Atlas::Place* Find(const Fit& fit) const;
    const Atlas::Place& Keep(const Fit& fit, Atlas::Place place);

    struct Drawn {
        int scale;
        unsigned generation;
        Atlas::Place place;
    };
    std::vector<Drawn> drawn;

    REFLECT(Sprite, Asset, size, border, layers, edge, edgeColor, drop, shadow, finest, texture)
};

}  // namespace Engine
