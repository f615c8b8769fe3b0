/*
 * Declares a component that sets a transform's local height from the aim offset.
 */
#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Moves the aiming mark.
class UaAimOffset final : public Component {
public:
    void Refresh();

protected:
    void OnEnable() override;

private:
    // The argument isn't needed, because Refresh asks the hub itself.
    void ShootingGallery_OnUpdated(IShootingGallery&) { Refresh(); }
    Ref<Transform> transformToMove;
    REFLECT(UaAimOffset, Component, transformToMove)
};

}  // namespace Mirovane
