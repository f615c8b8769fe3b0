#pragma once
#include "engine/render/MeshRenderer.h"
#include "game/ua/UaService.h"

namespace Mirovane {

/// Colours a wall, with everything that shares its material.
class UaWallsColor final : public Component {
public:
    /// While somebody has chosen the colour, and nothing else should change it.
    bool IsForced() const;

protected:
    void OnWake() override { targetRenderer = GetComponent<MeshRenderer>(); }
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Paint;
    void Colors_OnUpdated(IColors& colors);
    Ref<MeshRenderer> targetRenderer;
    std::shared_ptr<Paint> paint;
    REFLECT(UaWallsColor, Component)
};

}  // namespace Mirovane
