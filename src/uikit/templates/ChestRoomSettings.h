#pragma once
#include "engine/ui/Sprite.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

using Engine::Sprite;

enum class ChestPrizeType { Regular, Best };
REFLECT_ENUM(ChestPrizeType, Regular, Best)

/// What is in one chest.
struct ChestPrize {
    ChestPrizeType chestPrizeType = ChestPrizeType::Regular;
    Ref<Sprite> prizeSprite;
    int prizeValue = 0;           // 0 shows the picture alone
    Engine::Any prizeCustomData;  // the host's own
    REFLECT_RECORD(ChestPrize, chestPrizeType, prizeSprite, prizeValue)
};
using ChestPrizeList = std::vector<ChestPrize>;

class IChestRoomSettings : public IScreenSettings {
public:
    using ClaimPrize = Engine::Delegate<void(const ChestPrize&)>;

    ASKED(ChestPrizeList, ChestPrizes)  // nine, at most one of them the best
    ASKED(int, BestPrizeOpenIndex)      // from which chest it comes, counted as they are opened
    ASKED(IntQuery, GetMoney)
    ASKED(IntQuery, GetKeys)
    ASKED(IntAction, AddKeys)
    ASKED(ClaimPrize, OnClaimedCallback)
    ASKED(Action, OnScreenHide)
};
class ChestRoomSettings final : public IChestRoomSettings {
    SETTING(ChestPrizeList, ChestPrizes)
    SETTING(int, BestPrizeOpenIndex, 0)
    SETTING(IntQuery, GetMoney)
    SETTING(IntQuery, GetKeys, &TemplateServices::Keys)
    SETTING(IntAction, AddKeys, &TemplateServices::AddKeys)
    SETTING(ClaimPrize, OnClaimedCallback)
    SETTING(Action, OnScreenHide)
};

}  // namespace Modules::UiKit
