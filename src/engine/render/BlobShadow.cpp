/*
 * Draws a flat transparent quad on the floor below an object, wider and fainter the higher the
 * object is. Draw calls Measure while no size is known and keeps the result, which Bounds reads
 * too.
 */
#include "engine/render/BlobShadow.h"

namespace Engine {

static const Material& QuadMaterial() {
    static const std::shared_ptr<Material> material = [] {
        auto quadMaterial = std::make_shared<Material>();
        quadMaterial->shader = "Blob";
        quadMaterial->blend = Material::Blend::Transparent;
        return quadMaterial;
    }();
    return *material;
}

void BlobShadow::Measure() {
    measured = size;
    bottom = 0;
    bool any = false;
    Engine::Bounds bounds;
    for (const Renderer* renderer : Owner().GetComponentsInChildren<Renderer>()) {
        // Blob shadows, this one included, lie on the floor and would distort the object's
        // measured bounds.
        if (dynamic_cast<const BlobShadow*>(renderer)) continue;
        if (any) bounds.Encapsulate(renderer->Bounds());
        else bounds = renderer->Bounds();
        any = true;
    }
    // Without other renderers `bottom` stays 0, so the height is taken from the object's position.
    if (!any) return;
    bottom = bounds.Min().y - GetTransform().Position().y;
    // Wider than the object, since only the centre of the quad is dark.
    if (size == Vector2(0)) measured = Vector2(bounds.extents.x, bounds.extents.z) * 3.0f;
}

Bounds BlobShadow::Bounds() const {
    const Vector3 position = GetTransform().Position();
    return {{position.x, ground, position.z}, {measured.x / 2, 0.01f, measured.y / 2}};
}

void BlobShadow::Draw(DrawList& list) {
    if (measured == Vector2(0)) Measure();
    const Vector3 position = GetTransform().Position();
    const float height = std::max(position.y + bottom - ground, 0.0f);
    if (height >= reach) return;
    // With a reach of 2.5 and a height of 1.25, nearness is 0.5: the quad becomes 1.5 times as
    // wide and its alpha a quarter of `strength`.
    const float nearness = 1 - height / reach;
    DrawList::Item item;
    item.mesh = &UnitQuad();
    item.material = materials.empty() ? &QuadMaterial() : SharedMaterial();
    const float spread = 2 - nearness;
    item.matrix = ComposeMatrix({position.x, ground + 0.012f, position.z}, Euler(90, 0, 0), {measured.x * spread, measured.y * spread, 1});
    item.tint = Color(1, 1, 1, strength * nearness * nearness);
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    item.castsShadow = item.receivesShadow = false;
    list.Add(item);
}

}  // namespace Engine
