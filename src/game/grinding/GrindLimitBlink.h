#pragma once
#include "engine/render/Renderer.h"
#include "game/ua/UaAbResolver.h"

namespace Mirovane {

class Grinder;

/// Detects when the grinder reaches the part that must remain, and makes the object blink.
///
/// Nothing blinks in the mode that tilts automatically, where the player watches the line.
class GrindLimitBlink final : public Component {
public:
    /// Creates a trigger with the initial shape of the part that must remain.
    static GrindLimitBlink* Setup(GrindableType type, const SceneObject& partToSave, Transform& parent);
    void Initialize(Material& material);

    bool IsContactingGrinder() const { return contactingGrinder; }

protected:
    void OnWake() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void OnDestroy() override;

private:
    void StopBlinking();

    std::optional<UaAbResolver> uaAbResolver;
    Color startColor;
    Ref<Material> materialToBlink;
    Ref<Grinder> contactingGrinder;

    REFLECT(GrindLimitBlink, Component, startColor, materialToBlink)
};

}  // namespace Mirovane
