/*
 * Declares a component that recolours the graphic on its own object.
 */
#pragma once
#include "engine/ui/Graphic.h"
#include "game/ua/UaService.h"

namespace Mirovane {

/// Recolours a user-interface graphic.
class UaGraphicColor final : public Component {
protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void Colors_OnUpdated(IColors& colors);
    Ref<Graphic> graphic;
    // Taken once on waking, so a colour set later by other code is replaced at the next update.
    Color colorBackup;
    REFLECT(UaGraphicColor, Component)
};

}  // namespace Mirovane
