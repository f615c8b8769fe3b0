#pragma once
#include "engine/render/MeshRenderer.h"
#include "game/ua/UaService.h"

namespace Mirovane {

/// Colours a wall, with everything that shares its material.
class UaWallsColor final : public Component {
protected:
    void OnWake() override { targetRenderer = GetComponent<MeshRenderer>(); }
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Backup;
    void Colors_OnUpdated(IColors& colors);
    Ref<MeshRenderer> targetRenderer;
    std::shared_ptr<Backup> backup;
    REFLECT(UaWallsColor, Component)
};

}  // namespace Mirovane
