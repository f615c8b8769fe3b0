#pragma once
#include "game/gui/ScreenService.h"
#include "game/shop/RewardItems.h"

namespace Mirovane {

/// Whether a room has its real screen; the offers of those that have none are not made.
inline bool IsRoomOpen(const std::string& placement) { return placement == "power_meter"; }

class SingleChestScreen : public ScreenBase {
public:
    void Initialize(const Data::RewardItemPtr&) {}
    REFLECT(SingleChestScreen, ScreenBase)
};

class MetaShopScreen : public ScreenBase {
public:
    void Initialize() {}
    REFLECT(MetaShopScreen, ScreenBase)
};

}  // namespace Mirovane
