#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Moves the aiming mark.
class UaAimOffset final : public Component {
protected:
    void OnEnable() override;

private:
    void Refresh(IShootingGallery& shootingGallery);
    Ref<Transform> transformToMove;
    REFLECT(UaAimOffset, Component, transformToMove)
};

}  // namespace Mirovane
