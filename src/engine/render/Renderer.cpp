/*
 * Keeps one list of all woken renderers and gives each renderer private copies of shared materials
 * on demand. The list holds plain pointers and owns nothing, so OnDestroy must take out what
 * OnWake put in. OwnMaterial stores its copy in the public slot too, so SharedMaterial returns
 * that copy from then on.
 */
#include "engine/render/Renderer.h"

namespace Engine {

static std::vector<Renderer*>& Renderers() {
    static auto* renderers = new std::vector<Renderer*>();
    return *renderers;
}

const std::vector<Renderer*>& Renderer::All() { return Renderers(); }

void Renderer::OnWake() { Renderers().push_back(this); }
void Renderer::OnDestroy() { std::erase(Renderers(), this); }

const Mesh& Renderer::UnitQuad() {
    static const std::shared_ptr<Mesh> quad = [] {
        auto mesh = std::make_shared<Mesh>();
        for (const Vector2& corner : {Vector2(0, 0), Vector2(0, 1), Vector2(1, 1), Vector2(1, 0)})
            mesh->vertices.push_back({{corner - 0.5f, 0}, -Forward, corner, {}});
        mesh->AddTriangle(0, 1, 2);
        mesh->AddTriangle(0, 2, 3);
        return mesh;
    }();
    return *quad;
}

Material* Renderer::SharedMaterial(size_t index) const { return index < materials.size() ? materials[index].Get() : nullptr; }

Material& Renderer::OwnMaterial(size_t index) {
    Material* shared = SharedMaterial(index);
    if (!shared) throw InvalidOperationError("There is no material " + std::to_string(index) + " on " + Owner().Name());
    if (ownMaterials.size() <= index) ownMaterials.resize(index + 1);
    OwnCopy<Material>& own = ownMaterials[index];
    // A copied renderer has its entry marked as shared, and SetMaterial may have changed the slot;
    // both call for a new copy. Otherwise the slot already holds the own copy.
    if (own.isShared || own.object.get() != shared) own = OwnCopy(shared->Copy());
    materials[index] = own.object.get();
    return *own.object;
}

void Renderer::SetMaterial(size_t index, Material* material) {
    if (materials.size() <= index) materials.resize(index + 1);
    materials[index] = material;
}

}  // namespace Engine
