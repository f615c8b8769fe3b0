#pragma once
#include "game/core/data/RewardItems.h"
#include "game/presentation/ScreenService.h"

namespace Mirovane {

class SingleChestScreen : public ScreenBase {
public:
    void Initialize(Data::IRewardItem*) {}
    REFLECT(SingleChestScreen, ScreenBase)
};

class MetaShopScreen : public ScreenBase {
public:
    void Initialize() {}
    REFLECT(MetaShopScreen, ScreenBase)
};

}  // namespace Mirovane
