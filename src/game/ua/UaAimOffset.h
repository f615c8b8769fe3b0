#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Moves the aim mark.
class UaAimOffset final : public Component {
protected:
    void OnEnable() override;

private:
    void Refresh(IShootingGallery& shootingGallery);
    Ref<Transform> transformToMove;
    REFLECT(UaAimOffset, Component, transformToMove)
};

}  // namespace Mirovane
