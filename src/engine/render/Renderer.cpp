#include "engine/render/Renderer.h"

namespace Engine {

static std::vector<Renderer*>& Renderers() {
    static auto* renderers = new std::vector<Renderer*>();
    return *renderers;
}

const std::vector<Renderer*>& Renderer::All() { return Renderers(); }

void Renderer::OnWake() { Renderers().push_back(this); }
void Renderer::OnDestroy() { std::erase(Renderers(), this); }

const Mesh& Renderer::Card() {
    static const std::shared_ptr<Mesh> card = [] {
        auto mesh = std::make_shared<Mesh>();
        for (const Vector2& corner : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)})
            mesh->vertices.push_back({{corner - 0.5f, 0}, -Forward, corner, {}});
        mesh->AddTriangle(0, 1, 2);
        mesh->AddTriangle(0, 2, 3);
        return mesh;
    }();
    return *card;
}

Material* Renderer::SharedMaterial(size_t index) const { return index < materials.size() ? materials[index].Get() : nullptr; }

Material& Renderer::OwnMaterial(size_t index) {
    Material* shared = SharedMaterial(index);
    if (!shared) throw InvalidOperationError("There is no material " + std::to_string(index) + " on " + Owner().Name());
    if (ownMaterials.size() <= index) ownMaterials.resize(index + 1);
    OwnCopy<Material>& own = ownMaterials[index];
    if (own.isBorrowed || own.thing.get() != shared) own = OwnCopy(shared->Copy());
    materials[index] = own.thing.get();
    return *own.thing;
}

void Renderer::SetMaterial(size_t index, Material* material) {
    if (materials.size() <= index) materials.resize(index + 1);
    materials[index] = material;
}

void MeshRenderer::SetMesh(Mesh* value) {
    mesh = value;
    if (ownMesh.thing.get() != value) ownMesh = {};
}

void MeshRenderer::SetMesh(std::shared_ptr<Mesh> value) {
    mesh = value.get();
    ownMesh = OwnCopy(std::move(value));
    ownMesh.isBorrowed = true;  // others may hold it as well
}

Mesh& MeshRenderer::OwnMesh() {
    if (!ownMesh.thing || ownMesh.isBorrowed || ownMesh.thing.get() != mesh.Get()) {
        auto copy = std::make_shared<Mesh>();
        if (const Mesh* shared = mesh) {
            copy->SetName(shared->Name());
            copy->vertices = shared->vertices;
            copy->indices = shared->indices;
            copy->subMeshes = shared->subMeshes;
        }
        ownMesh = OwnCopy(std::move(copy));
        mesh = ownMesh.thing.get();
    }
    return *ownMesh.thing;
}

Bounds MeshRenderer::Bounds() const {
    const Mesh* shown = mesh;
    return shown ? shown->Bounds().Transformed(GetTransform().LocalToWorld()) : Engine::Bounds{GetTransform().Position(), Vector3(0)};
}

void MeshRenderer::Draw(DrawList& list) {
    const Mesh* shown = mesh;
    if (!shown) return;
    DrawList::Item item;
    item.mesh = shown;
    item.matrix = GetTransform().LocalToWorld();
    item.tint = tint;
    item.sortingLayer = sortingLayer;
    item.sortingOrder = sortingOrder;
    item.castsShadow = castsShadows;
    item.receivesShadow = receivesShadows;
    for (size_t part = 0; part < shown->subMeshes.size(); ++part) {
        // The last material serves all further parts.
        item.subMesh = static_cast<int>(part);
        item.material = SharedMaterial(std::min(part, materials.empty() ? 0 : materials.size() - 1));
        if (item.material) list.Add(item);
    }
}

}  // namespace Engine
