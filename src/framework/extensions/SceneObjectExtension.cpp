/*
 * Searches object hierarchies, changes their sorting, and queues their meshes for drawing outside
 * the scene. Render collects the mesh renderers below an object, moves each to the requested place
 * and adds one item per submesh to the draw list. If replaceShader is set, the items use cached
 * copies of the materials, so the originals keep their shader.
 */
#include "framework/extensions/SceneObjectExtension.h"

#include "engine/base/Statics.h"
#include "engine/render/MeshRenderer.h"

namespace Modules::General {

using namespace Engine;

namespace {

// Shared by all calls of Render, which must therefore not overlap.
std::vector<MeshRenderer*> mfList;  // reused to avoid allocations

/// A copy of the material with the replacement shader. Copies are cached, since they are drawn after Render returns.
const Material& Replaced(const Material& material) {
    struct Copy {
        unsigned version;
        std::shared_ptr<Material> material;
    };
    static auto* copies = new std::unordered_map<LifeToken, Copy>();
    static const Statics::Reset reset{[] { copies->clear(); }};
    Copy& copy = (*copies)[material.Life()];
    // A new entry has no material yet; a changed version means that the copy is out of date.
    // Otherwise the copy is reused.
    if (!copy.material || copy.version != material.Version()) copy = {material.Version(), material.Copy()};
    // Set on every call, since replaceShader may have changed while the copy stayed in the cache.
    copy.material->shader = SceneObjectExtension::replaceShader;
    return *copy.material;
}

}  // namespace

// Goes up from the parent, never looking at the object itself. Inactive ancestors are skipped, but
// the search continues above them.
Component* SceneObjectExtension::GetComponentOnlyInParent(const SceneObject& go, const TypeInfo& type) {
    for (const Transform* at = go.GetTransform().Parent(); at; at = at->Parent())
        if (at->Owner().IsActiveInHierarchy())
            if (Component* found = at->Owner().GetComponent(type)) return found;
    return nullptr;
}

void SceneObjectExtension::SetSortingLayerRecursively(SceneObject* go, int newLayer, std::optional<int> newOrder) {
    if (!go) return;
    for (Renderer* renderer : go->GetComponentsInChildren<Renderer>(true)) {  // canvases are renderers, too
        renderer->sortingLayer = newLayer;
        // Without a new order, each renderer keeps its own.
        if (newOrder) renderer->sortingOrder = *newOrder;
    }
}

void SceneObjectExtension::Render(DrawList& list, const SceneObject& go, const Vector3& position, const Quaternion& rotation,
                                  const Vector3& scale) {
    // FindComponentsInChildren only appends, so parts of the previous object would be drawn again
    // without this.
    mfList.clear();
    FindComponentsInChildren(go, mfList);
    for (const MeshRenderer* part : mfList) {
        const Mesh* mesh = part->SharedMesh();
        if (!mesh) continue;
        const Transform& at = part->GetTransform();
        DrawList::Item item;
        item.mesh = mesh;
        // Positions are taken relative to the object: with the object at x = 4, a part at x = 5
        // and a requested position of 10, the part is drawn at 11.
        item.matrix =
            ComposeMatrix(position + at.Position() - go.GetTransform().Position(), rotation * at.Rotation(), scale * at.WorldScale());
        // Materials without a submesh, and submeshes without a material, are not drawn.
        for (size_t index = 0; index < std::min(part->materials.size(), mesh->subMeshes.size()); ++index) {
            const Material* material = part->SharedMaterial(index);
            if (!material) continue;
            item.subMesh = static_cast<int>(index);
            item.material = replaceShader.empty() ? material : &Replaced(*material);
            list.Add(item);
        }
    }
}

}  // namespace Modules::General
