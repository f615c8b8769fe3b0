/*
 * Draws a sprite or a plain colour as quads and cuts them down to the filled part. Build chooses
 * between a plain quad, one quad for the whole sprite, and up to nine parts if the sprite has
 * borders. CutToFill runs last in each case, so it cuts positions and texture coordinates together
 * and needs to know nothing about the sprite.
 */
#include "engine/ui/Image.h"

#include <algorithm>

namespace Engine {

void Image::SetNativeSize() {
    if (RectTransform* rect = Owner().GetRectTransform(); rect && sprite) rect->SetSize(sprite->size);
}

Vector2 Image::PreferredSize(float) const { return sprite ? sprite->size : Vector2(0); }
uint64_t Image::SizeHash() const { return StateHash::Of(sprite.Get()); }

uint64_t Image::AppearanceHash() const {
    return StateHash::Of(Graphic::AppearanceHash(), sprite.Get(), sprite && sprite->texture ? sprite->texture->InstanceId() : 0,
                         keepsAspectRatio, fill, fillAmount, fillsBackwards);
}

Texture* Image::Build(GraphicMesh& mesh, float pixelsPerUnit) {
    Rect area = Area();
    if (!sprite) {
        const Atlas::Region& white = Atlas::White();
        mesh.AddQuad(area, white.uv, Color32(color));
        CutToFill(mesh);
        return white.texture;
    }
    Vector2 scale = area.Size() / glm::max(sprite->size, Vector2(0.001f));
    Sprite::PaintedImage image;
    if (sprite->border != Vector4(0)) {
        image = sprite->GetImage(pixelsPerUnit * BorderScale());
        BuildSliced(mesh, area, image);
    } else {
        if (keepsAspectRatio) {
            // The smaller scale fits both ways: 100 x 50 in 200 x 200 gives 2 and 4, so the sprite
            // is drawn at 200 x 100 in the centre.
            scale = Vector2(std::min(scale.x, scale.y));
            const Vector2 size = sprite->size * scale, corner = area.Center() - size / 2.0f;
            area = {corner.x, corner.y, size.x, size.y};
        }
        image = sprite->GetImage(pixelsPerUnit * std::max(scale.x, scale.y));
        // The painted image reaches beyond the sprite by its margin, so the quad grows and the
        // sprite itself fills the area.
        const Vector2 margin = image.margin * scale;
        mesh.AddQuad({area.x - margin.x, area.y - margin.y, area.width + 2 * margin.x, area.height + 2 * margin.y}, image.region.uv,
                     Color32(color));
    }
    CutToFill(mesh);
    return image.region.texture;
}

/// The size at which borders are drawn. If only two opposite ones are set, the whole image scales with its
/// height or width.
float Image::BorderScale() const {
    const Vector4& border = sprite->border;
    const Vector2 scale = Area().Size() / glm::max(sprite->size, Vector2(0.001f));
    // Only left and right borders: a sprite 50 high in an area 100 high has its borders drawn at
    // scale 2.
    if (border.y == 0 && border.w == 0) return scale.y;
    if (border.x == 0 && border.z == 0) return scale.x;
    return 1;
}

void Image::BuildSliced(GraphicMesh& mesh, const Rect& area, const Sprite::PaintedImage& image) const {
    const float margin = image.margin;
    const Vector2 total = sprite->size + 2 * margin;
    float positions[2][4], uvs[2][4];
    for (int axis = 0; axis < 2; ++axis) {
        // At a border scale of 1, borders of 20 and 20 on a length of 30 get the scale 0.75, so
        // each is 15 long and the middle part has no length.
        const float low = sprite->border[axis], high = sprite->border[axis + 2], length = area.Size()[axis];
        // If the corners don't fit, they are compressed.
        const float scale = low + high > 0 ? std::min(BorderScale(), length / (low + high)) : BorderScale();
        const float from = area.Min()[axis], to = area.Max()[axis];
        const float uvFrom = image.region.uv.Min()[axis], uvSize = image.region.uv.Size()[axis];
        const float lines[4] = {from - margin * scale, from + low * scale, to - high * scale, to + margin * scale};
        // The same lines as fractions of the picture: borders of 20 on a sprite of 100 without
        // margin give 0, 0.2, 0.8 and 1.
        const float shares[4] = {0, (margin + low) / total[axis], 1 - (margin + high) / total[axis], 1};
        for (int i = 0; i < 4; ++i) {
            positions[axis][i] = lines[i];
            uvs[axis][i] = uvFrom + shares[i] * uvSize;
        }
    }
    for (int row = 0; row < 3; ++row)
        for (int column = 0; column < 3; ++column) {
            const auto between = [&](const float(&lines)[2][4]) {
                return Rect{lines[0][column], lines[1][row], lines[0][column + 1] - lines[0][column], lines[1][row + 1] - lines[1][row]};
            };
            const Rect part = between(positions);
            if (part.width > 0 && part.height > 0) mesh.AddQuad(part, between(uvs), Color32(color));
        }
}

void Image::CutToFill(GraphicMesh& mesh) const {
    if (fill == Fill::Whole || fillAmount >= 1) return;
    if (fillAmount <= 0) return mesh.Clear();
    const Rect area = Area();
    if (fill != Fill::Round) {
        const int axis = fill == Fill::Horizontal ? 0 : 1;
        const float length = area.Size()[axis] * fillAmount;
        Vector2 normal(0);
        normal[axis] = fillsBackwards ? 1 : -1;
        // Clip keeps what lies above its distance, so an upper limit is negated: a quarter of -50
        // to 50 keeps -x >= 25, which is x <= -25.
        mesh.Clip(normal, fillsBackwards ? area.Max()[axis] - length : -(area.Min()[axis] + length));
        return;
    }
    // Clockwise from the top, like the hand of a clock: the first half, and of the second the part before
    // the hand.
    const float angle = fillAmount * 2 * Pi, side = fillsBackwards ? -1.0f : 1.0f;
    // Each normal points into the part to keep. At a quarter, hand is (0, 1) and keeps the upper
    // half; together with the right half, that leaves the upper right quarter.
    const Vector2 middle = area.Center(), hand(-std::cos(angle) * side, std::sin(angle)), half(side, 0);
    // A cut leaves one side of a straight line, so more than half a circle needs two separate
    // pieces.
    GraphicMesh first = mesh;
    first.Clip(half, glm::dot(half, middle));
    if (fillAmount <= 0.5f) {
        first.Clip(hand, glm::dot(hand, middle));
        mesh = std::move(first);
        return;
    }
    mesh.Clip(-half, glm::dot(-half, middle));
    mesh.Clip(hand, glm::dot(hand, middle));
    const auto offset = static_cast<uint32_t>(mesh.vertices.size());
    mesh.vertices.insert(mesh.vertices.end(), first.vertices.begin(), first.vertices.end());
    for (const uint32_t index : first.indices) mesh.indices.push_back(offset + index);
}

}  // namespace Engine
