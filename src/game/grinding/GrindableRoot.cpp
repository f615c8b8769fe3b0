/*
 * Builds a grindable from its template, and matches its components to the control mode. Initialize
 * prepares the body's materials, splits it at the limit, and gives the two pieces to the blinking
 * trigger and the progress measurement. RefreshControls then chooses what spins and tilts the
 * object. When grinding finishes, the limit markings are removed and the event subscriptions end.
 * OnWake has to come first, since the later steps use the services it fetches.
 */
#include "game/grinding/GrindableRoot.h"

#include <algorithm>

#include "engine/physics/BoxCollider.h"
#include "engine/physics/Collider.h"
#include "engine/render/MeshRenderer.h"
#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/grinding/AutoAttackAngle.h"
#include "game/grinding/AutoRotation.h"
#include "game/grinding/GrindLimit.h"
#include "game/grinding/GrindLimitBlink.h"
#include "game/grinding/GrindLimitLineHelper.h"
#include "game/grinding/GrindProgress.h"
#include "game/grinding/GrindableAssetData.h"
#include "game/grinding/GrindableTrailPositioner.h"
#include "game/grinding/GrindablesData.h"
#include "game/grinding/SplitHelper.h"
#include "game/grinding/StickGrindableMover.h"
#include "game/grinding/StickRoller.h"

namespace Mirovane {

void GrindableRoot::OnWake() {
    gameEventService = &ServicesHub::Instance().GameEventService();
    uaService = &ServicesHub::Instance().UaService();
    uaAbResolver.emplace(*uaService);
}

void GrindableRoot::OnEnable() {
    if (isGrindingOver) return;  // copies of finished grindables
    Listen(gameEventService->GrindEvents().GrindFinished, &GrindableRoot::GrindEvents_OnGrindFinished);
    Listen(uaService->Input().OnUpdated, &GrindableRoot::Input_OnUpdated);
}

/// Finds the template's only mesh that can be ground, and adds the trigger by which the grinder finds it.
MeshRenderer& GrindableRoot::PrepareBody(SceneObject& body) {
    MeshRenderer* found = nullptr;
    for (auto* renderer : body.GetComponentsInChildren<MeshRenderer>(true)) {
        if (renderer->Owner().Name().find("_Base") == std::string::npos) continue;
        // A second match is an error rather than a choice, because only one mesh is split and
        // measured.
        if (found) throw InvalidOperationError("More than one mesh of " + body.Name() + " has _Base in its name");
        found = renderer;
    }
    if (!found) throw InvalidOperationError("No mesh of " + body.Name() + " has _Base in its name, so there is nothing to grind");
    found->receivesShadows = false;
    found->Owner().AddComponent<BoxCollider>()->SetIsTrigger(true);
    return *found;
}

/// Returns the index of the material for cut faces, which the template may already have.
static size_t FindOrAddSliceMaterial(MeshRenderer& renderer, Material* sliceMaterial) {
    // A reference, so the padding below changes the renderer itself. The list must not be empty if
    // the slice material is missing from it, as its last entry is used for padding.
    std::vector<Ref<Material>>& materials = renderer.materials;
    const auto found = std::find(materials.begin(), materials.end(), sliceMaterial);
    if (found != materials.end()) return static_cast<size_t>(found - materials.begin());
    // If there are more sub-meshes than materials, the last material is used for the rest.
    materials.resize(std::max(materials.size(), renderer.SharedMesh()->subMeshes.size()), materials.back());
    // With one material and three sub-meshes, the list is first padded to three, and the slice
    // material gets index 3. Without the padding it would get index 1 and show on the second
    // sub-mesh.
    materials.push_back(sliceMaterial);
    return materials.size() - 1;
}

void GrindableRoot::Initialize(GrindableType newType) {
    type = newType;
    // A separate child carries the automatic spin, while the automatic tilt and the stick
    // components sit on the owner. This lets the body spin about its own axis while the owner
    // tilts.
    autoRotationRoot = &SceneObject::Create("Auto_rotation_root_" + EnumName(type), &GetTransform())->GetTransform();
    SceneObject* body = ServicesHub::Instance().AssetServices().Grindable().InstantiateGrindable(type, autoRotationRoot);
    MeshRenderer& renderer = PrepareBody(*body);
    SceneObject& meshObject = renderer.Owner();
    const Data::GrindableAssetData& asset = *Data::DataHub::Instance().Grindables()->Get(type);

    // Uses the renderer's own material instead of the asset's, so that renaming it and switching
    // its keywords don't affect the asset. The slicer gets the same material for the cut faces.
    Material& sliceMaterial = renderer.OwnMaterial(FindOrAddSliceMaterial(renderer, asset.SliceMaterial()));
    sliceMaterial.SetName(asset.SliceMaterial()->Name() + " (Shared Clone)");
    auto* slicer = meshObject.AddComponent<GrindableSlicer>();
    slicer->sliceMaterial = &sliceMaterial;

    // Needs the whole body, so this comes before the split.
    Owner().AddComponent<GrindLimit>()->Initialize(meshObject, type);
    GrindLimitLineHelper::SetupGlobalData(type);
    // Also done before the split, so that the pieces come from a renderer on which the line is
    // already switched on.
    for (size_t i = 0; i < renderer.materials.size(); ++i) GrindLimitLineHelper::SetActive(renderer.OwnMaterial(i), true);

    // The callback must have run by the time Split returns, since the next steps dereference both
    // pieces.
    SplitHelper::Split(*slicer, asset.GrindLimitHeightRatio(), [this](const SliceResult& result) {
        meshFilterToCut = result.positive->GetComponent<MeshRenderer>();
        meshFilterToSave = result.negative->GetComponent<MeshRenderer>();
    });
    // Placed under the spinning child, so the trigger turns together with the body.
    grindLimitBlink = GrindLimitBlink::Setup(type, meshFilterToSave->Owner(), *autoRotationRoot);
    // Has to exist before RefreshControls, which gives it the volume provider.
    Owner().AddComponent<GrindProgress>()->Initialize(*meshFilterToCut, *meshFilterToSave);

    // After the split, which needs both parts.
    for (const auto* part : GetComponentsInChildren<Sliceable>()) part->Owner().AddComponent<DestroyPositiveCutPart>();

    // A trail is optional. It stays hidden until SetTrailActive shows it.
    if (Transform* trail = FindTrail(Owner())) {
        trailRoot = &trail->Owner();
        trailRoot->AddComponent<GrindableTrailPositioner>();
        trailRoot->SetActive(false);
    }
    RefreshControls();
    // Raised last, so that listeners find the pieces, the trigger and the controls in place.
    gameEventService->GrindEvents().InitGrindable(
        {.Positive = &meshFilterToCut->Owner(), .Negative = &meshFilterToSave->Owner(), .GrindLimit = &grindLimitBlink->Owner()});
}

// Can be called again after the control mode changes: components are added only if absent and
// removed only if present, so each mode can follow any other. The volume provider is replaced
// every time.
void GrindableRoot::RefreshControls() {
    grindingMode = ControlModeExtension::GetGrindingMode(uaAbResolver->ResolveControlMode());
    GrindProgress& progress = *GrindableRootExtension::GetProgress(*this);
    SceneObject& spinning = autoRotationRoot->Owner();
    // Shared by the modes in which the player tilts the object. Whether it also spins by itself is
    // left to the cases below.
    const auto useStick = [&] {
        progress.SetVolumeToSaveProvider(std::make_unique<ManualControlVolumeToSaveProvider>(type));
        DestroyComponentIfNeeded<AutoAttackAngle>(Owner());
        GetOrAddComponent<StickGrindableMover>(Owner());
        GetOrAddComponent<StickRoller>(Owner()).SetGrindableRoot(*this);
    };
    switch (grindingMode) {
        // Without a mode, the object is controlled as in manual mode.
        case GrindingMode::None:
        case GrindingMode::Manual:
            DestroyComponentIfNeeded<AutoRotation>(spinning);
            useStick();
            break;
        case GrindingMode::AutoRotate:
            useStick();
            GetOrAddComponent<AutoRotation>(spinning);
            break;
        // Nothing is left to the stick here, so its two components go, and spin and tilt both run
        // by themselves.
        case GrindingMode::AutoRotateAndTilt:
            progress.SetVolumeToSaveProvider(std::make_unique<AutoRotateAndTiltVolumeToSaveProvider>(type));
            DestroyComponentIfNeeded<StickGrindableMover>(Owner());
            DestroyComponentIfNeeded<StickRoller>(Owner());
            GetOrAddComponent<AutoRotation>(spinning);
            GetOrAddComponent<AutoAttackAngle>(Owner());
            break;
        default:
            throw InvalidOperationError();
    }
}

void GrindableRoot::GrindEvents_OnGrindFinished(const GrindFinishEventInfo&) {
    // Keeps OnEnable from subscribing again if this object, or a copy that carries the flag, is
    // enabled later.
    isGrindingOver = true;
    gameEventService->GrindEvents().GrindFinished.Remove(this, &GrindableRoot::GrindEvents_OnGrindFinished);
    uaService->Input().OnUpdated.Remove(this, &GrindableRoot::Input_OnUpdated);
    GrindLimitLineHelper::SetActive(Owner(), false);
    // Destroying the trigger also ends its blinking and restores the colour, through its
    // OnDestroy.
    if (grindLimitBlink) Destroy(&grindLimitBlink->Owner());
    // From here on IsPassingGrindLimit returns false.
    grindLimitBlink = nullptr;
}

bool GrindableRoot::IsPassingGrindLimit() const { return grindLimitBlink && grindLimitBlink->IsContactingGrinder(); }

void GrindableRoot::SetTrailActive(bool value) {
    // Does nothing for templates without a trail.
    if (trailRoot) trailRoot->SetActive(value);
}

Transform* GrindableRoot::FindTrail(const SceneObject& object) {
    for (auto* transform : object.GetComponentsInChildren<Transform>())
        if (transform->Owner().Name().ends_with("_Trail")) return transform;
    return nullptr;
}

Vector3 GrindableRoot::GetBottomMeshWorldPosition() const {
    // Joins the bounds of both pieces, as the lowest point may belong to either. If they span 1 to
    // 4 and -2 to 1, the result is the point at height -2 on the mesh's axis, converted to world
    // space. Both meshes must share one local space, since only the first piece's transform is
    // applied.
    Bounds bounds = meshFilterToCut->SharedMesh()->Bounds();
    bounds.Encapsulate(meshFilterToSave->SharedMesh()->Bounds());
    return meshFilterToCut->GetTransform().TransformPoint({0, bounds.Min().y, 0});
}

}  // namespace Mirovane
