#pragma once
#include "game/base/SkinTypes.h"
#include "game/grinding/GrindLimitSection.h"

namespace Mirovane {

/// The height down to which an object may be ground, and the line that shows it.
///
/// It is attached to the head, so that the line doesn't rotate with the body.
class GrindLimit final : public Component {
public:
    /// Measures the uncut body.
    void Initialize(const SceneObject& meshObject, GrindableType type);

    /// The part that must remain, relative to the head.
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
