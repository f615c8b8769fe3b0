/*
 * Holds either a mesh that belongs to someone else or a private copy, and turns it into one draw
 * item per sub-mesh. OwnMesh is what makes the copy, and the setters drop or replace it, so a
 * reference from OwnMesh may be invalid once another mesh is set.
 */
#include "engine/render/MeshRenderer.h"

namespace Engine {

void MeshRenderer::SetMesh(Mesh* value) {
    mesh = value;
    if (ownMesh.object.get() != value) ownMesh = {};
}

void MeshRenderer::SetMesh(std::shared_ptr<Mesh> value) {
    mesh = value.get();
    ownMesh = OwnCopy(std::move(value));
    ownMesh.isShared = true;  // the caller may give it to other renderers, too
}

Mesh& MeshRenderer::OwnMesh() {
    // Copies again if the own mesh came from SetMesh, since others may use it, or is no longer the
    // one shown. Without a mesh, the copy starts empty.
    if (!ownMesh.object || ownMesh.isShared || ownMesh.object.get() != mesh.Get()) {
        auto copy = std::make_shared<Mesh>();
        if (const Mesh* shared = mesh) {
            copy->SetName(shared->Name());
            copy->vertices = shared->vertices;
            copy->indices = shared->indices;
            copy->subMeshes = shared->subMeshes;
        }
        ownMesh = OwnCopy(std::move(copy));
        mesh = ownMesh.object.get();
    }
    return *ownMesh.object;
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
        // The last material is used for all remaining sub-meshes.
        item.subMesh = static_cast<int>(part);
        // With two materials, sub-meshes 0 to 3 use materials 0, 1, 1, 1.
        item.material = SharedMaterial(std::min(part, materials.empty() ? 0 : materials.size() - 1));
        if (item.material) list.Add(item);
    }
}

}  // namespace Engine
