#pragma once
#include "game/chests/GuiSingleChest.h"
#include "game/gui/ScreenService.h"

namespace Mirovane::Gui {

/// The single chest after a level.
class SingleChestScreen final : public ScreenBase {
public:
    using ScreenBase::Initialize;
    void Initialize(const Data::RewardItemPtr& rewardItem);

private:
    Ref<GuiSingleChest> guiSingleChest;
    REFLECT(SingleChestScreen, ScreenBase, guiSingleChest)
};

}  // namespace Mirovane::Gui
