#pragma once
#include "engine/render/Renderer.h"
#include "game/ua/UaAbResolver.h"

namespace Mirovane {

class Grinder;

/// Notices when the grinder gets to the part that should stay, and lets the object blink.
///
/// In the mode that tilts by itself nothing blinks: there the player watches the line.
class GrindLimitBlink final : public Component {
public:
    /// A trigger in the shape of the part to save, as it is when the object is made.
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
