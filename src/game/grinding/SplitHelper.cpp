/*
 * Cuts a mesh with a plane across its own up axis, either directly or on an undrawn copy of the
 * object. The copy gets a temporary slicer, and the result passes through a local callback that
 * removes slicers and an uncut copy before the caller sees it.
 */
#include "game/grinding/SplitHelper.h"

#include "engine/base/Statics.h"
#include "engine/render/MeshRenderer.h"

namespace Mirovane {

// Created on first use, so it works whichever file's static objects are initialised first. The
// holder is never deleted; a reset just empties it, and the next request makes a new material.
static std::shared_ptr<Material>& TheSkipRenderMaterial() {
    static auto* material = new std::shared_ptr<Material>();
    return *material;
}
static const Statics::Reset reset{[] { TheSkipRenderMaterial() = nullptr; }};

Material* SliceHelper::SkipRenderMaterial() {
    std::shared_ptr<Material>& material = TheSkipRenderMaterial();
    if (!material) {
        material = std::make_shared<Material>();
        material->SetShader("Unlit/Shader+SkipRender");
    }
    return material.get();
}

void SplitHelper::Split(Sliceable& sliceable, float heightRatio, const Sliceable::Callback& callback) {
    const Bounds bounds = sliceable.GetComponent<MeshRenderer>()->SharedMesh()->Bounds();
    const Transform& transform = sliceable.GetTransform();
    // With a top at 2 and a bottom at -2, a ratio of 0.25 gives a height of 1. The interpolation
    // also shifts x and z, but that only slides the point within the plane.
    sliceable.Slice(Plane(transform.Up(), transform.TransformPoint(Lerp(bounds.Max(), bounds.Min(), heightRatio))), callback);
}

void SplitHelper::CreateGrindableSplit(const SceneObject& meshObject, float heightRatio, const Sliceable::Callback& callback) {
    SceneObject* copy = SceneObject::Create("Splitted_copy_" + meshObject.Name());
    const Transform& transform = meshObject.GetTransform();
    copy->GetTransform().SetPositionAndRotation(transform.Position(), transform.Rotation());

    auto* renderer = copy->AddComponent<MeshRenderer>();
    renderer->SetMesh(meshObject.GetComponent<MeshRenderer>()->SharedMesh());
    renderer->SetMaterial(0, SliceHelper::SkipRenderMaterial());
    auto* slicer = copy->AddComponent<GrindableSlicer>();
    slicer->sliceMaterial = SliceHelper::SkipRenderMaterial();
    // Captures local variables by reference, so it must not be kept and run after this function
    // has returned.
    Split(*slicer, heightRatio, [&](const SliceResult& result) {
        for (const SceneObject* piece : {result.negative, result.positive})
            if (piece) DestroyNow(piece->GetComponent<GrindableSlicer>());
        if (!result.isSliced) Destroy(copy);
        // Called for a failed cut too, so the receiver has to check isSliced.
        callback.Call(result);
    });
}

}  // namespace Mirovane
