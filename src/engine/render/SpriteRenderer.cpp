/*
 * Draws a texture as a unit quad, scaled to the sprite's size and placed by its transform. Bounds
 * and Draw both use Size, so the box fits the drawn image.
 */
#include "engine/render/SpriteRenderer.h"

#include "engine/render/Camera.h"

namespace Engine {

static const Material& QuadMaterial() {
    static const std::shared_ptr<Material> material = [] {
        auto quadMaterial = std::make_shared<Material>();
        quadMaterial->shader = "Unlit";
        quadMaterial->blend = Material::Blend::Transparent;
        quadMaterial->doubleSided = true;
        return quadMaterial;
    }();
    return *material;
}

Vector2 SpriteRenderer::Size() const {
    // A texture of 200 x 100 pixels becomes 2 x 1 units.
    if (size != Vector2(0) || !texture) return size;
    return Vector2(texture->Width(), texture->Height()) / 100.0f;
}

Bounds SpriteRenderer::Bounds() const {
    // The quad may turn in any direction, so the box is a cube reaching half the diagonal each
    // way: 2.5 for a sprite of 3 x 4.
    if (facesCamera) return {GetTransform().Position(), Vector3(glm::length(Size() * Vector2(GetTransform().WorldScale()))) / 2.0f};
    return Engine::Bounds{{}, {Size() / 2.0f, 0}}.Transformed(GetTransform().LocalToWorld());
}

void SpriteRenderer::Draw(DrawList& list) {
    if (!texture) return;
    DrawList::Item item;
    item.mesh = &UnitQuad();
    item.material = materials.empty() ? &QuadMaterial() : SharedMaterial();
    item.texture = texture;
    item.tint = color;
    item.matrix = GetTransform().LocalToWorld();
    if (facesCamera)
        item.matrix = ComposeMatrix(GetTransform().Position(), list.Camera().GetTransform().Rotation(), GetTransform().WorldScale());
    // The size is applied first, in the quad's own space, before scale, rotation and position.
    item.matrix = item.matrix * ComposeMatrix({}, {}, {Size(), 1});
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    item.castsShadow = castsShadows;
    item.receivesShadow = receivesShadows;
    list.Add(item);
}

}  // namespace Engine
