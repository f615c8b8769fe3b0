#pragma once
#include "engine/ui/Graphic.h"
#include "game/ua/UaService.h"

namespace Mirovane {

/// Colours a graphic of the interface.
class UaGraphicColor final : public Component {
protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void Colors_OnUpdated(IColors& colors);
    Ref<Graphic> graphic;
    Color colorBackup;
    REFLECT(UaGraphicColor, Component)
};

}  // namespace Mirovane
