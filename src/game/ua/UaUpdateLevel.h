#pragma once
#include "game/ua/UaService.h"

namespace Mirovane {

/// Begins the level anew when another was chosen.
class UaUpdateLevel final : public Component {
protected:
    void OnEnable() override;

private:
    void Levels_OnUpdated(ILevels& levels);
    REFLECT(UaUpdateLevel, Component)
};

}  // namespace Mirovane
