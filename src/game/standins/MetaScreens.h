#pragma once
#include "game/gui/ScreenService.h"
#include "game/shop/RewardItems.h"

namespace Mirovane {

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
