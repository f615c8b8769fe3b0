/*
 * Lays text out as a mesh and adds it to the draw list, rebuilding it when the hash of its inputs
 * has changed.
 */
#include "engine/ui/SceneLabel.h"

#include "engine/ui/Canvas.h"

namespace Engine {

void SceneLabel::Update() {
    // The atlas generation counts as an input, since letters have other places in the texture
    // after the atlas was cleared.
    const uint64_t newAppearance = StateHash::Of(style.HashWith(text), color, width, Atlas::Generation());
    if (mesh && appearance == newAppearance) return;
    appearance = newAppearance;
    TextBlock& block = TextBlock::Shared();
    block.Arrange(text, style, width);
    const Vector2 anchor = AnchorOf(style.alignment);
    // The anchor ends up at the origin: at 0.5, a width of 4 begins at -2.
    const Vector2 size(width > 0 ? width : block.Size().x, block.Size().y);
    letters.Clear();
    texture = block.Build(letters, {-size.x * anchor.x, -size.y * anchor.y, size.x, size.y}, style, color);
    if (!mesh) mesh = std::make_shared<Mesh>();
    mesh->vertices = letters.vertices;
    mesh->indices = letters.indices;
    mesh->Touch();
}

Engine::Bounds SceneLabel::Bounds() const {
    // Changes nothing but cached data, and makes sure that there is a mesh before it is used
    // below.
    const_cast<SceneLabel*>(this)->Update();
    return mesh->Bounds().Transformed(GetTransform().LocalToWorld());
}

void SceneLabel::Draw(DrawList& list) {
    Update();
    Update();  // repeat if the atlas was cleared while building the text
    DrawList::Item item;
    item.mesh = mesh.get();
    item.subMesh = -1;
    item.material = SharedMaterial() ? SharedMaterial() : &Canvas::DefaultMaterial();
    item.matrix = GetTransform().LocalToWorld();
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    item.castsShadow = item.receivesShadow = false;
    item.texture = texture;
    list.Add(item);
}

}  // namespace Engine
