/*
 * Paints sprites from layers of shapes described in text, or wraps a loaded texture. Each shape is
 * parsed into primitives, which are combined into a distance field: negative inside, positive
 * outside. PaintArea turns these fields into pixels, with a shadow and an outline below the
 * layers. GetImage picks one of a few resolutions and looks for it among the stored atlas regions;
 * if it is missing, it is painted at once or, when the frame's budget is used up, first coarsely
 * and then in full. PaintAhead does the painting on a worker before the image is needed.
 */
#include "engine/ui/Sprite.h"

#include <algorithm>
#include <unordered_map>

#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/base/Workers.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Palette.h"

namespace Engine {

namespace {

constexpr float Softness = 1.4f;  // width of antialiased edges in painted pixels; about one pixel on the screen
constexpr float ShadowBlur = 2;   // relative to the shadow's offset
constexpr float ShadowAlpha = 0.28f;

// One word of a shape with the numbers after it. In most kinds, the first two are the centre;
// poly, blob, line and bend are lists of points.
struct Primitive {
    char combination = '+';  // with everything before it: + - or &
    std::string name;
    std::vector<float> numbers;
    // Subtracted from the distance, so a positive value enlarges the primitive and rounds its
    // corners.
    float grow = 0;
};

// In "circle 0 0 10 - box 0 0 4 4 ~1", a box enlarged by 1 is cut out of a circle. An operator
// applies to the next primitive, after which it is + again.
std::vector<Primitive> ParseShape(const std::string& text) {
    std::vector<Primitive> primitives;
    char combination = '+';
    for (const std::string& word : Split(text, ' ')) {
        if (word.empty()) continue;
        if (word == "+" || word == "-" || word == "&") {
            combination = word[0];
        } else if (word[0] == '~' && !primitives.empty()) {
            const auto value = ParseFloat(std::string_view(word).substr(1));
            if (!value) throw FormatError("a number is expected after ~ in the shape: " + text);
            primitives.back().grow = *value;
        } else if (const auto number = ParseFloat(word)) {
            if (primitives.empty()) throw FormatError("a shape begins with a word: " + text);
            primitives.back().numbers.push_back(*number);
        } else {
            primitives.push_back({combination, word, {}, 0});
            combination = '+';
        }
    }
    // Checked at the end, when all numbers have been collected. Measure relies on this and reads
    // them without checking; a few kinds accept more than the minimum, like the corner radius of a
    // box.
    for (const Primitive& primitive : primitives) {
        static constexpr std::pair<std::string_view, size_t> MinNumbers[] = {
            {"circle", 3}, {"box", 4}, {"oval", 4}, {"star", 5}, {"poly", 6}, {"blob", 6}, {"line", 4}, {"bend", 4}, {"arc", 5}};
        const auto* known =
            std::find_if(std::begin(MinNumbers), std::end(MinNumbers), [&](const auto& each) { return each.first == primitive.name; });
        if (known == std::end(MinNumbers)) throw FormatError("there is no shape " + primitive.name);
        if (primitive.numbers.size() < known->second) throw FormatError(primitive.name + " needs more numbers: " + text);
    }
    return primitives;
}

// Moves a point by the layer's offset first and then rotates it around the middle of the sprite.
// With an offset of (10, 0) and 90 degrees, the point (0, 0) goes to (0, 10). The inverse has to
// undo this in the opposite order.
struct Pose {
    Vector2 offset;
    float cosine, sine;
    Pose(const Sprite::Layer& layer)
        : offset(layer.offset), cosine(std::cos(Radians(layer.rotation))), sine(std::sin(Radians(layer.rotation))) {}
    Vector2 Apply(Vector2 p) const {
        p += offset;
        return {p.x * cosine - p.y * sine, p.x * sine + p.y * cosine};
    }
    Vector2 ApplyInverse(const Vector2& p) const { return Vector2(p.x * cosine + p.y * sine, p.y * cosine - p.x * sine) - offset; }
};

/// A smooth curve through all points.
void AddCurve(Outline& outline, const std::vector<Vector2>& points, bool closed) {
    const int count = static_cast<int>(points.size());
    // Closed curves wrap around. At the ends of open ones, the end point itself replaces the
    // missing neighbour.
    const auto at = [&](int i) { return points[static_cast<size_t>(closed ? (i + count) % count : std::clamp(i, 0, count - 1))]; };
    outline.MoveTo(points[0]);
    // The handles at a point are parallel to the line between its neighbours and a sixth as long,
    // so the curve passes through it without a kink.
    for (int i = 0; i < (closed ? count : count - 1); ++i)
        outline.CubicTo(at(i) + (at(i + 1) - at(i - 1)) / 6.0f, at(i + 1) - (at(i + 2) - at(i)) / 6.0f, at(i + 1));
}

/// Calculates the distance field of a primitive.
void Measure(const Primitive& primitive, const Pose& pose, DistanceField& field) {
    // For circles and boxes, each pixel is taken back into the layer's space and its distance
    // calculated there. All other kinds become points, which are posed first and then measured as
    // an outline.
    const std::vector<float>& n = primitive.numbers;
    // Only where the distance is within the field's reach; elsewhere the exact value doesn't matter.
    const auto forEach = [&](float radius, auto&& distance) {
        const Vector2 middle = (pose.Apply({n[0], n[1]}) - field.origin) / field.step;
        // In pixels, with one more for rounding: a radius of 10 and a reach of 2 at a step of 0.5
        // give 25 to each side. Pixels outside keep the value they had, so the field must have
        // been filled before.
        const float extent = (radius + field.reach) / field.step + 1;
        const int left = std::max(static_cast<int>(middle.x - extent), 0),
                  right = std::min(static_cast<int>(middle.x + extent), field.width);
        const int bottom = std::max(static_cast<int>(middle.y - extent), 0),
                  top = std::min(static_cast<int>(middle.y + extent), field.height);
        for (int y = bottom; y < top; ++y)
            for (int x = left; x < right; ++x)
                field.values[static_cast<size_t>(y) * field.width + x] = distance(pose.ApplyInverse(field.PointAt(x, y)));
    };
    if (primitive.name == "circle") {
        forEach(n[2], [&](const Vector2& p) { return glm::length(p - Vector2(n[0], n[1])) - n[2]; });
    } else if (primitive.name == "box") {
        const Vector2 half = Vector2(n[2], n[3]) * 0.5f;
        // At most half of the shorter side: in a box of 20 by 10, a corner radius of 8 becomes 5.
        const float radius = std::min(n.size() > 4 ? n[4] : 0, std::min(half.x, half.y));
        forEach(glm::length(half), [&](const Vector2& p) {
            // By symmetry, one quarter of the box is enough. Outside, the distance is that to the
            // rounded corner or the side; inside, the larger of the two negative values belongs to
            // the nearest side.
            const Vector2 q = glm::abs(p - Vector2(n[0], n[1])) - half + radius;
            return glm::length(glm::max(q, Vector2(0))) + std::min(std::max(q.x, q.y), 0.0f) - radius;
        });
    } else {
        std::vector<Vector2> points;
        const bool isOpen = primitive.name == "line" || primitive.name == "bend" || primitive.name == "arc";
        const auto pointAt = [&](float radius, float degrees) {
            return Vector2(n[0], n[1]) + radius * Vector2(std::cos(Radians(degrees)), std::sin(Radians(degrees)));
        };
        // Its two sizes are radii, unlike the full width and height of a box.
        if (primitive.name == "oval") {
            for (int i = 0; i < 48; ++i)
                points.push_back(Vector2(n[0], n[1]) +
                                 Vector2(n[2], n[3]) * (pointAt(1, static_cast<float>(i) * 7.5f) - Vector2(n[0], n[1])));
        } else if (primitive.name == "star") {
            // The tips end at the radius, however much they are rounded.
            const int corners = std::max(2, static_cast<int>(n[3])) * 2;
            const float outer = n[2] - primitive.grow, inner = std::max(n[2] * n[4] - primitive.grow, 0.0f);
            for (int i = 0; i < corners; ++i)
                points.push_back(pointAt(i % 2 ? inner : outer, 90 + 360.0f * static_cast<float>(i) / static_cast<float>(corners)));
        } else if (primitive.name == "arc") {
            // A step covers about 6 degrees, so a quarter of a circle has 15 steps and 16 points,
            // including both ends. The end may be less than the start; the arc then runs
            // clockwise.
            const int steps = std::max(2, static_cast<int>(std::abs(n[4] - n[3]) / 6));
            for (int i = 0; i <= steps; ++i)
                points.push_back(pointAt(n[2], n[3] + (n[4] - n[3]) * static_cast<float>(i) / static_cast<float>(steps)));
        } else {
            // A last number without a partner is ignored.
            for (size_t i = 0; i + 1 < n.size(); i += 2) points.emplace_back(n[i], n[i + 1]);
        }
        for (Vector2& point : points) point = pose.Apply(point);
        Outline outline;
        if (primitive.name == "blob" || primitive.name == "bend") {
            AddCurve(outline, points, !isOpen);
        } else {
            outline.MoveTo(points[0]);
            for (const Vector2& point : points) outline.LineTo(point);
            if (!isOpen) outline.Close();
        }
        outline.Measure(field, isOpen);
    }
    // This also changes pixels beyond the reach. PaintArea therefore extends the reach by the
    // growth, so that they still count as far outside.
    if (primitive.grow != 0)
        for (float& value : field.values) value -= primitive.grow;
}

// Combines the primitives from left to right. The first one is measured directly into the result,
// so its operator has no effect.
void Measure(const std::vector<Primitive>& shape, const Pose& pose, DistanceField& field) {
    DistanceField part = field;
    bool first = true;
    for (const Primitive& primitive : shape) {
        // Needed each time, since measuring a circle or a box leaves distant pixels alone, and
        // those of the previous primitive would remain.
        std::fill(part.values.begin(), part.values.end(), part.reach);
        Measure(primitive, pose, first ? field : part);
        if (!first)
            for (size_t i = 0; i < part.values.size(); ++i) {
                // The minimum joins two shapes and the maximum intersects them; negating the
                // second turns it inside out and so cuts it away. A pixel at -3 in the first and
                // -1 in the second gets max(-3, 1) = 1 for "-" and is outside.
                float& value = field.values[i];
                const float other = part.values[i];
                value =
                    primitive.combination == '+' ? std::min(value, other) : std::max(value, primitive.combination == '-' ? -other : other);
            }
        first = false;
    }
}

// Colours are listed from top to bottom. A percentage changes the one before it: 50% sets its
// alpha to 0.5.
std::vector<Color> ParseFill(const std::string& text) {
    std::vector<Color> colors;
    for (const std::string& word : Split(text, ' ')) {
        if (word.empty()) continue;
        if (word.back() == '%') {
            const auto share = ParseFloat(std::string_view(word).substr(0, word.size() - 1));
            if (!share || colors.empty()) throw FormatError("a colour and its opacity are expected: " + text);
            colors.back().a = *share / 100;
        } else if (const auto color = Palette::Find(word)) {
            colors.push_back(*color);
        } else {
            throw FormatError("there is no colour " + word);
        }
    }
    if (colors.empty()) throw FormatError("a fill needs a colour");
    return colors;
}

/// A colour of the gradient, at a position from 0 to 1.
Color BlendColors(const std::vector<Color>& colors, float position) {
    // Must come first, since the subtraction of 2 below would wrap around for a single colour.
    if (colors.size() == 1) return colors[0];
    const float scaled = Clamp01(position) * static_cast<float>(colors.size() - 1);
    // Of three colours at 0.75, the scaled position is 1.5: halfway between the second and the
    // third. At 1, the limit keeps the index on the last pair.
    const size_t index = std::min(static_cast<size_t>(scaled), colors.size() - 2);
    return Lerp(colors[index], colors[index + 1], scaled - static_cast<float>(index));
}

/// An image being painted, with premultiplied alpha.
class Painting {
public:
    Painting(int width, int height) : width(width), height(height), pixels(static_cast<size_t>(width) * height, Vector4(0)) {}

    void Paint(const DistanceField& field, float grow, float blur, const std::vector<Color>& colors) {
        // The gradient covers the rows that contain the shape.
        int bottom = height, top = -1;
        if (colors.size() > 1)
            for (int y = 0; y < height; ++y)
                for (int x = 0; x < width; ++x)
                    if (field.values[static_cast<size_t>(y) * width + x] < grow) bottom = std::min(bottom, y), top = y;
        // Width of the edge, half of it on either side: a blur of 3 fades from 3 units inside to 3
        // outside. Without blur, it is just wide enough for antialiasing.
        const float soft = std::max(field.step * Softness, blur * 2);
        for (int y = 0; y < height; ++y) {
            // The first colour is at the top row of the shape, and rows beyond it are clamped. The
            // divisor is at least 1, also for a shape of a single row.
            const Color color = BlendColors(colors, static_cast<float>(top - y) / static_cast<float>(std::max(1, top - bottom)));
            for (int x = 0; x < width; ++x) {
                const size_t i = static_cast<size_t>(y) * width + x;
                float alpha = Clamp01(0.5f + (grow - field.values[i]) / soft);
                // Eases both ends of the fade, which would otherwise show as lines in a blurred
                // shape.
                if (blur > 0) alpha = alpha * alpha * (3 - 2 * alpha);
                alpha *= color.a;
                // Covers what has been painted before, so the order of calls is the order of the
                // layers from back to front.
                if (alpha > 0) pixels[i] = pixels[i] * (1 - alpha) + Vector4(color.r, color.g, color.b, 1) * alpha;
            }
        }
    }

    /// Converts to 8 bits with straight alpha.
    std::vector<uint8_t> Finish() const {
        std::vector<uint8_t> bytes(pixels.size() * 4, 0);
        for (size_t i = 0; i < pixels.size(); ++i) {
            const Vector4& pixel = pixels[i];
            if (pixel.a <= 0) continue;
            // Divides by alpha to undo the premultiplication, which is why fully transparent
            // pixels are skipped above.
            const float scale = 255 / pixel.a;
            for (int part = 0; part < 3; ++part)
                bytes[i * 4 + static_cast<size_t>(part)] = static_cast<uint8_t>(pixel[part] * scale + 0.5f);
            bytes[i * 4 + 3] = static_cast<uint8_t>(pixel.a * 255 + 0.5f);
        }
        // Transparent pixels get the colour of their neighbours, so that filtering doesn't darken the outline.
        const auto row = static_cast<size_t>(width);
        // Starts and stops more than a row from the ends of the array, so all four neighbours
        // exist.
        for (size_t i = row + 1; i + row + 1 < pixels.size(); ++i) {
            if (pixels[i].a > 0) continue;
            for (const size_t neighbour : {i - 1, i + 1, i - row, i + row})
                if (pixels[neighbour].a > 0) {
                    // Alpha stays 0, and the test uses the unchanged `pixels`, so the colour
                    // spreads by one pixel and not across the image.
                    std::copy_n(&bytes[neighbour * 4], 3, &bytes[i * 4]);
                    break;
                }
        }
        return bytes;
    }

private:
    int width, height;
    std::vector<Vector4> pixels;
};

std::unordered_map<const Texture*, std::unique_ptr<Sprite>>& SpritesOfTextures() {
    // Created on first use and never destroyed, so it is available to other statics at the start
    // and at exit.
    static auto* sprites = new std::unordered_map<const Texture*, std::unique_ptr<Sprite>>();
    return *sprites;
}
/// Loaded textures outlive a reset, and templates refer to their sprites.
const Statics::Reset reset{
    [] { std::erase_if(SpritesOfTextures(), [](const auto& entry) { return !entry.second || !entry.second->texture; }); }};

/// True if that many pixels can be painted immediately without delaying the frame.
bool HasTimeFor(int pixels) {
    constexpr int MaxPerFrame = 12'000;
    static int painted = 0;
    static int frame = -1;
    if (frame != Time::FrameCount()) frame = Time::FrameCount(), painted = 0;
    // Refused pixels count as well: after 10,000, a request for 5,000 is refused, and so is
    // everything after it in this frame, however small.
    painted += pixels;
    return painted <= MaxPerFrame;
}

/// Lets an image file be used as a sprite.
const Resources::Converter converter{&TypeOf<Sprite>,
                                     [](Object& loaded) -> Object* { return Sprite::Of(dynamic_cast<Texture*>(&loaded)); }};

}  // namespace

void Sprite::OnLoaded() {
    // The results are dropped; parsing here makes mistakes in the text show up on loading rather
    // than when the sprite is painted.
    for (const Layer& layer : layers) {
        ParseShape(layer.shape);
        ParseFill(layer.fill);
    }
    // An empty shape repeats that of the layer before, which the first one doesn't have.
    if (!layers.empty() && layers[0].shape.empty()) throw FormatError("the first layer needs a shape");
}

Sprite* Sprite::Of(Texture* texture) {
    if (!texture) return nullptr;
    std::unique_ptr<Sprite>& sprite = SpritesOfTextures()[texture];
    // The key is a mere address, which a new texture may share with a destroyed one. The sprite's
    // own reference tells whether the entry is still valid.
    if (!sprite || !sprite->texture) {
        sprite = std::make_unique<Sprite>();
        sprite->SetName(texture->Name());
        sprite->texture = texture;
        sprite->size = {texture->Width(), texture->Height()};
    }
    return sprite.get();
}

// Space on each side for what extends beyond `size`, in units. An outline of 2, a drop of 3 and a
// shadow of 1 need 5 + 1 * 3 = 8, and one more is added at the end.
float Sprite::Margin() const {
    if (texture) return 0;
    float margin = outline + drop;
    for (const Layer& layer : layers)
        margin = std::max(margin, layer.grow + layer.blur + std::max(std::abs(layer.offset.x), std::abs(layer.offset.y)));
    if (shadow > 0) margin = std::max(margin, outline + drop + shadow * (1 + ShadowBlur));
    return margin + 1;
}

std::vector<uint8_t> Sprite::Paint(float pixelsPerUnit, int& width, int& height) const {
    if (texture) throw InvalidOperationError("The sprite must consist of layers, not of a texture");
    const Vector2 total = size + 2 * Margin();
    width = std::max(1, static_cast<int>(std::ceil(total.x * pixelsPerUnit)));
    height = std::max(1, static_cast<int>(std::ceil(total.y * pixelsPerUnit)));
    return PaintArea(pixelsPerUnit, width, height);
}

// Also runs on workers, so it may read this sprite but must leave `stored` and the atlas alone.
// The middle of the sprite is the origin of all shapes.
std::vector<uint8_t> Sprite::PaintArea(float pixelsPerUnit, int width, int height) const {
    const Vector2 total = size + 2 * Margin();
    const float step = 1 / pixelsPerUnit;
    // Distances must be exact as far as shapes are enlarged, shrunk and blurred.
    float reach = 2 * step;
    for (const Layer& layer : layers) reach = std::max(reach, std::abs(layer.grow) + layer.blur + 2 * step);
    reach = std::max(reach, outline + shadow * ShadowBlur + 2 * step);

    // The silhouette of all layers, for the outline and the shadow. It begins as far outside
    // everywhere, so that the first layer replaces it.
    DistanceField whole(width, height, total * -0.5f, step, 1e9f);
    std::vector<DistanceField> fields;
    fields.reserve(layers.size());
    std::vector<Primitive> shape;
    for (const Layer& layer : layers) {
        // A layer without a shape reuses the previous one, but with its own offset, rotation,
        // growth and fill.
        if (!layer.shape.empty()) shape = ParseShape(layer.shape);
        float shapeReach = reach;
        for (const Primitive& primitive : shape) shapeReach = std::max(shapeReach, reach + std::abs(primitive.grow));
        DistanceField& field = fields.emplace_back(width, height, total * -0.5f, step, shapeReach);
        Measure(shape, layer, field);
        // Blurred layers, such as glows, don't belong to the silhouette and get no outline.
        if (layer.blur == 0)
            for (size_t i = 0; i < whole.values.size(); ++i) whole.values[i] = std::min(whole.values[i], field.values[i] - layer.grow);
    }

    Painting painting(width, height);
    const auto lowered = [&](const DistanceField& field, float by) {
        // Each row takes the values from further up: at 2 pixels per unit, lowering by 3 copies
        // row 6 to row 0. Rows from above the image count as far outside.
        const int rows = static_cast<int>(std::lround(by * pixelsPerUnit));
        DistanceField lower = field;
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x)
                lower.values[static_cast<size_t>(y) * width + x] =
                    y + rows < height ? field.values[static_cast<size_t>(y + rows) * width + x] : 1e9f;
        return lower;
    };
    // Joined with copies at half and at the full drop, the silhouette grows downwards, which gives
    // the outline a thicker lower edge.
    DistanceField rim = whole;
    if (drop > 0)
        for (const float share : {0.5f, 1.0f}) {
            const DistanceField lower = lowered(whole, drop * share);
            for (size_t i = 0; i < rim.values.size(); ++i) rim.values[i] = std::min(rim.values[i], lower.values[i]);
        }
    // From back to front: the shadow, the outline around the silhouette, then the layers, which
    // cover the inner part of both.
    if (shadow > 0) painting.Paint(lowered(rim, shadow), outline, shadow * ShadowBlur, {Palette::Ink.WithAlpha(ShadowAlpha)});
    if (outline > 0) painting.Paint(rim, outline, 0, ParseFill(outlineColor));
    for (size_t i = 0; i < layers.size(); ++i) painting.Paint(fields[i], layers[i].grow, layers[i].blur, ParseFill(layers[i].fill));
    return painting.Finish();
}

/// Only a few resolutions are painted, at about 1.5 times the displayed one: so images stay sharp between
/// pixels and when rotated.
Sprite::Resolution Sprite::ChooseResolution(float pixelsPerUnit) const {
    const float total = std::max(size.x, size.y) + 2 * Margin();
    // Keeps the longer side within the largest item of the atlas; the 1 leaves room for rounding
    // up.
    float most = static_cast<float>(Atlas::MaxItem - 1) / total;
    if (maxPixelsPerUnit > 0) most = std::min(most, maxPixelsPerUnit);
    // There are four steps per doubling, and two are added for sharpness: 1 pixel per unit leads
    // to step 2, about 1.41. The 0.02 keeps a scale that is a tiny bit above a step from taking
    // the next one. The second value stops at the first step that reaches the limit.
    const int step = std::min(static_cast<int>(std::ceil(std::log2(std::clamp(pixelsPerUnit, 1 / total, most)) * 4 - 0.02f)) + 2,
                              static_cast<int>(std::ceil(std::log2(most) * 4)));
    const float chosen = std::min(std::exp2(static_cast<float>(step) / 4), most);
    const Vector2 pixels = (size + 2 * Margin()) * chosen;
    const auto roundUp = [](float length) { return std::max(1, static_cast<int>(std::ceil(length))); };
    return {step, chosen, pixels, roundUp(pixels.x), roundUp(pixels.y)};
}

const Atlas::Region* Sprite::Find(const Resolution& resolution) const {
    // Regions from an earlier generation are skipped, since the atlas has been cleared since then.
    for (const Stored& each : stored)
        if (each.step == resolution.step && each.generation == Atlas::Generation()) return &each.region;
    return nullptr;
}

const Atlas::Region& Sprite::Store(const Resolution& resolution, Atlas::Region region) {
    // The image has whole pixels, but the sprite may end within the last one: of 11 pixels for a
    // width of 10.4, just 10.4 are shown. Otherwise it would look slightly shrunk.
    region.uv.width *= resolution.size.x / static_cast<float>(resolution.width);
    region.uv.height *= resolution.size.y / static_cast<float>(resolution.height);
    // Outdated regions are removed before the new one is added, so they don't pile up. The
    // returned reference points into `stored` and shouldn't be kept beyond the next change.
    std::erase_if(stored, [](const Stored& each) { return each.generation != Atlas::Generation(); });
    return stored.emplace_back(resolution.step, Atlas::Generation(), region).region;
}

Sprite::PaintedImage Sprite::GetImage(float pixelsPerUnit) {
    if (texture) return {{texture, {0, 0, 1, 1}}, 0};
    const Resolution resolution = ChooseResolution(pixelsPerUnit);
    if (const Atlas::Region* region = Find(resolution)) return {*region, Margin()};
    if (HasTimeFor(resolution.width * resolution.height)) {
        const std::vector<uint8_t> pixels = PaintArea(resolution.pixelsPerUnit, resolution.width, resolution.height);
        return {Store(resolution, Atlas::Add(resolution.width, resolution.height, pixels.data())), Margin()};
    }
    const auto painter = std::make_shared<const Sprite>(*this);  // a copy, since this sprite may be destroyed meanwhile
    // A quarter of the resolution in each direction takes about a sixteenth of the work. The sizes
    // are rounded up, so 101 pixels become 26.
    const std::vector<uint8_t> coarse = PaintArea(resolution.pixelsPerUnit / 4, (resolution.width + 3) / 4, (resolution.height + 3) / 4);
    const auto paint = [=] { return painter->PaintArea(resolution.pixelsPerUnit, resolution.width, resolution.height); };
    return {Store(resolution, Atlas::AddAsync(resolution.width, resolution.height, coarse, paint)), Margin()};
}

Task<> Sprite::PaintAhead(float pixelsPerUnit) {
    const Resolution resolution = ChooseResolution(pixelsPerUnit);
    if (texture || Find(resolution)) co_return;
    // The worker paints from a copy, so this sprite can be changed in the meantime.
    const auto painter = std::make_shared<const Sprite>(*this);
    const auto painting = Workers::Run([=] {
        const std::vector<uint8_t> pixels = painter->PaintArea(resolution.pixelsPerUnit, resolution.width, resolution.height);
        return std::make_shared<Texture::Part>(Atlas::Prepare(resolution.width, resolution.height, pixels.data()));
    });
    const auto image = co_await painting;
    // Looked up again, since GetImage may have stored the same step during the wait. The sprite
    // itself must still exist here, because the result is stored in it.
    if (!Find(resolution)) Store(resolution, Atlas::Add(std::move(*image)));
}

}  // namespace Engine
