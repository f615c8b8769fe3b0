#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Restarts the level when another one is selected.
class UaUpdateLevel final : public Component {
protected:
    void OnEnable() override;

private:
    void Levels_OnUpdated(ILevels& levels);
    REFLECT(UaUpdateLevel, Component)
};

}  // namespace Mirovane
