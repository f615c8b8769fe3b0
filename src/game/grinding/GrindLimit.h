#pragma once
#include "game/base/SkinTypes.h"
#include "game/grinding/GrindLimitSection.h"

namespace Mirovane {

/// The height down to which an object may be ground, and the line that shows it to the player.
///
/// It sits on the head, so that the line stays where it is while the body spins.
class GrindLimit final : public Component {
public:
    /// Measures the body while it is still whole.
    void Initialize(const SceneObject& meshObject, GrindableType type);

    /// The part to save, as it lies under the head.
    const Bounds& SafeLocalZone() const { return safeLocalZone; }
    const GrindLimitSection& Section() const { return *section; }

protected:
    void OnLateUpdate() override;

private:
    Bounds safeLocalZone;
    std::shared_ptr<GrindLimitSection> section;

    REFLECT(GrindLimit, Component, safeLocalZone)
};

}  // namespace Mirovane
