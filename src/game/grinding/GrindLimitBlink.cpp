/*
 * Pulses a material's colour while a Grinder overlaps a trigger shaped like the part that must
 * remain. Setup builds that trigger and passes on the part's material; entering starts an endless
 * tween, while leaving or destruction ends it and restores the colour. The grinder in contact is
 * remembered in each control mode, because IsContactingGrinder reports it even where nothing
 * blinks.
 */
#include "game/grinding/GrindLimitBlink.h"

#include "engine/physics/Collider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/render/MeshRenderer.h"
#include "engine/tween/Tweens.h"
#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/grinding/GrindablesData.h"
#include "game/grinding/Grinder.h"

namespace Mirovane {

GrindLimitBlink* GrindLimitBlink::Setup(GrindableType, const SceneObject& partToSave, Transform& parent) {
    SceneObject* object = SceneObject::Create("Blink_" + partToSave.Name(), &parent);
    const Transform& transform = partToSave.GetTransform();
    object->GetTransform().SetPositionAndRotation(transform.Position(), transform.Rotation());

    const auto& renderer = partToSave.RequireComponent<MeshRenderer>();
    auto* collider = object->AddComponent<MeshCollider>();
    collider->SetMesh(renderer.SharedMesh(), true);
    collider->SetIsTrigger(true);
    auto* blink = object->AddComponent<GrindLimitBlink>();
    blink->Initialize(*renderer.SharedMaterial());
    return blink;
}

void GrindLimitBlink::Initialize(Material& material) {
    materialToBlink = &material;
    startColor = material.GetColor();
}

void GrindLimitBlink::OnWake() { uaAbResolver.emplace(ServicesHub::Instance().UaService()); }

void GrindLimitBlink::OnTriggerEnter(Collider& other) {
    // The first grinder counts until it leaves. A collider without a Grinder leaves the reference
    // null, so the next one is still examined.
    if (contactingGrinder) return;
    contactingGrinder = other.GetComponent<Grinder>();
    if (!contactingGrinder || uaAbResolver->ResolveControlMode() == ControlMode::AutoRotateAndTilt) return;

    const auto show = [this](const Color& color) {
        if (materialToBlink) materialToBlink->SetColor(color);
    };
    const Color blinkColor = Data::DataHub::Instance().Grindables()->LimitBlinkColor();
    // One cycle takes 0.6 seconds, up and back, and repeats until StopBlinking kills it.
    Tweens::Sequence(this)
        .Append(Tweens::Value(this, startColor, blinkColor, 0.3f, show))
        .Append(Tweens::Value(this, blinkColor, startColor, 0.3f, show))
        .SetLoops(-1);
}

void GrindLimitBlink::OnTriggerExit(Collider& other) {
    if (!contactingGrinder || other.GetComponent<Grinder>() != contactingGrinder) return;
    contactingGrinder = nullptr;
    StopBlinking();
}

void GrindLimitBlink::OnDestroy() { StopBlinking(); }

void GrindLimitBlink::StopBlinking() {
    // Kill first, or a running tween could overwrite the restored colour.
    Tweens::Kill(this);
    if (materialToBlink) materialToBlink->SetColor(startColor);
}

}  // namespace Mirovane
