#include "engine/ui/Label.h"

#include "engine/base/Statics.h"
#include "engine/ui/Canvas.h"

namespace Engine {

namespace {

/// One for all: a text is arranged when it is measured or built, and then kept as corners.
TextBlock& Scratch() {
    static auto* block = new TextBlock();
    return *block;
}

uint64_t StateOf(const std::string& text, const TextStyle& style) {
    return StateHash::Of(text, style.size, style.alignment, style.wraps, style.lineSpacing, style.letterSpacing, style.thickness,
                         style.outline, style.drop, style.outlineColor, style.plain);
}

}  // namespace

Vector2 Label::PreferredSize(float width) const {
    Scratch().Arrange(text, style, width);
    return Scratch().Size();
}

uint64_t Label::SizeState() const { return StateOf(text, style); }
uint64_t Label::Look() const { return StateHash::Of(Graphic::Look(), StateOf(text, style), smallest); }

Texture* Label::Build(GraphicMesh& mesh, float) {
    const Rect area = Area();
    TextBlock& block = Scratch();
    TextStyle fitting = style;
    const auto fits = [&] {
        block.Arrange(text, fitting, area.width);
        return block.Size().x <= area.width * 1.001f && block.Size().y <= area.height * 1.001f;
    };
    if (!fits() && smallest > 0 && smallest < style.size) {
        float low = smallest, high = style.size;
        for (int step = 0; step < 7; ++step) {
            fitting.size = (low + high) / 2;
            (fits() ? low : high) = fitting.size;
        }
        fitting.size = low;
        block.Arrange(text, fitting, area.width);
    }
    return block.Build(mesh, area, fitting, color);
}

void SceneLabel::Update() {
    const uint64_t now = StateHash::Of(StateOf(text, style), color, width, Atlas::Generation());
    if (mesh && look == now) return;
    look = now;
    TextBlock& block = Scratch();
    block.Arrange(text, style, width);
    const Vector2 place = PlaceOf(style.alignment);
    const Vector2 size(width > 0 ? width : block.Size().x, block.Size().y);
    corners.Clear();
    texture = block.Build(corners, {-size.x * place.x, -size.y * place.y, size.x, size.y}, style, color);
    if (!mesh) mesh = std::make_shared<Mesh>();
    mesh->vertices = corners.vertices;
    mesh->indices = corners.indices;
    mesh->Touch();
}

Engine::Bounds SceneLabel::Bounds() const {
    const_cast<SceneLabel*>(this)->Update();
    return mesh->Bounds().Transformed(GetTransform().LocalToWorld());
}

void SceneLabel::Draw(DrawList& list) {
    Update();
    DrawList::Item item;
    item.mesh = mesh.get();
    item.subMesh = -1;
    item.material = SharedMaterial() ? SharedMaterial() : &Canvas::UsualMaterial();
    item.matrix = GetTransform().LocalToWorld();
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    item.castsShadow = item.receivesShadow = false;
    item.texture = texture;
    list.Add(item);
}

}  // namespace Engine
