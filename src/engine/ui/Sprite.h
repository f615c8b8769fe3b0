#pragma once
#include "engine/base/Task.h"
#include "engine/render/Texture.h"
#include "engine/resources/Asset.h"
#include "engine/ui/Atlas.h"
#include "engine/ui/Outline.h"

namespace Engine {

/// A user-interface image: painted from a description at the size it is displayed at, or taken from a texture.
///
///     { "class": "Engine.Sprite", "size": [136, 136], "outline": 8, "shadow": 6,
///       "layers": [
///         { "shape": "star 0 0 58 5 0.55 ~8", "fill": "#FFD84A gold" },
///         { "shape": "circle -14 10 6 + circle 14 10 6", "fill": "ink" } ] }
///
/// Positions are in canvas units from the centre, y up. Layers are painted in order, the first at the bottom. A
/// fill is a colour, or a vertical gradient of several, from top to bottom. Colours are hex or Palette names; a
/// percentage after a colour is its opacity: "white 22%".
///
/// A shape combines these from left to right, with "+" for union, "-" for difference and "&" for intersection:
///     circle x y radius            box x y width height [corner radius]
///     oval x y rx ry               star x y radius points depth      (depth 0.5: half way to the middle)
///     poly x y x y ...             blob x y x y ...                  (the same, but a smooth line)
///     line x y x y ... ~3          bend x y x y ... ~3               (open lines, six units thick)
///     arc x y radius from to ~3    (degrees from the right, counter-clockwise)
/// "~8" after one of them enlarges it by 8 on all sides, which also rounds its corners. A layer without a shape
/// uses that of the previous layer.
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
        float grow = 0;        // enlarges the shape on all sides, or shrinks it if negative
        float blur = 0;        // width of the soft border on each side
        Vector2 offset{0, 0};  // moves the shape
        float rotation = 0;    // rotation about the sprite's centre in degrees, after `offset`

        REFLECT_RECORD(Layer, shape, fill, grow, blur, offset, rotation)
    };

    Vector2 size{100, 100};
    Vector4 border{0, 0, 0, 0};
    std::vector<Layer> layers;
    float outline = 0;  // width of an outline around all layers
    std::string outlineColor = "white";
    float drop = 0;              // extra outline at the bottom, like that of text
    float shadow = 0;            // offset of a soft shadow below
    float maxPixelsPerUnit = 0;  // saves memory for soft images; 0: no limit
    Ref<Texture> texture;

    /// The whole texture as a sprite, which lives as long as the texture. Null for null.
    static Sprite* Of(Texture* texture);

    /// The image includes outline and shadow, so on each side it exceeds the sprite's size by the margin.
    struct PaintedImage {
        Atlas::Region region;
        float margin = 0;
    };
    /// Paints the sprite into the atlas if necessary. Large ones are coarse at first, until a worker has
    /// painted them.
    PaintedImage GetImage(float pixelsPerUnit);
    /// Paints it on a worker thread, so that GetImage later finds it in the atlas.
    Task<> PaintAhead(float pixelsPerUnit);
    /// RGBA pixels, bottom row first; for tools and tests.
    std::vector<uint8_t> Paint(float pixelsPerUnit, int& width, int& height) const;
    float Margin() const;

protected:
    void OnLoaded() override;

private:
    std::vector<uint8_t> PaintArea(float pixelsPerUnit, int width, int height) const;

    /// One of the few resolutions at which sprites are painted.
    struct Resolution {
        int step;  // four steps double the resolution
        float pixelsPerUnit;
        Vector2 size;       // exact, in pixels
        int width, height;  // rounded up
    };
    Resolution ChooseResolution(float pixelsPerUnit) const;
    const Atlas::Region* Find(const Resolution& resolution) const;
    const Atlas::Region& Store(const Resolution& resolution, Atlas::Region region);

    struct Stored {
        int step;
        unsigned generation;  // of the atlas
        Atlas::Region region;
    };
    std::vector<Stored> stored;

    REFLECT(Sprite, Asset, size, border, layers, outline, outlineColor, drop, shadow, maxPixelsPerUnit, texture)
};

}  // namespace Engine
