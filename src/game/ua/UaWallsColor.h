#pragma once
#include "engine/render/MeshRenderer.h"
#include "game/ua/UaService.h"

namespace Mirovane {

/// Recolours a wall, together with everything that shares its material.
class UaWallsColor final : public Component {
public:
    /// True if the colour was selected explicitly, so nothing else should change it.
    bool IsForced() const;

protected:
    void OnWake() override { targetRenderer = GetComponent<MeshRenderer>(); }
    void OnEnable() override;
    void OnDisable() override;
    void OnLateUpdate() override;

private:
    struct MaterialOverride;
    void Colors_OnUpdated(IColors& colors);
    Ref<MeshRenderer> targetRenderer;
    std::shared_ptr<MaterialOverride> materialOverride;
    REFLECT(UaWallsColor, Component)
};

}  // namespace Mirovane
