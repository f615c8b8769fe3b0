#pragma once
#include "engine/ui/Sprite.h"
#include "uikit/templates/TemplateServices.h"

namespace Modules::UiKit {

using Engine::Sprite;

enum class ChestPrizeType { Regular, Best };
REFLECT_ENUM(ChestPrizeType, Regular, Best)

/// The content of a chest.
struct ChestPrize {
    ChestPrizeType chestPrizeType = ChestPrizeType::Regular;
    Ref<Sprite> prizeSprite;
    int prizeValue = 0;           // 0: shows only the image
    Engine::Any prizeCustomData;  // for the program's own use
    REFLECT_RECORD(ChestPrize, chestPrizeType, prizeSprite, prizeValue)
};
using ChestPrizeList = std::vector<ChestPrize>;

class IChestRoomSettings : public IScreenSettings {
public:
    using ClaimPrize = Engine::Delegate<void(const ChestPrize&)>;

    ABSTRACT_SETTING(ChestPrizeList, ChestPrizes)  // nine, including at most one best prize
    ABSTRACT_SETTING(int, BestPrizeOpenIndex)      // how many chests are opened before the best prize appears
    ABSTRACT_SETTING(IntQuery, GetMoney)
    ABSTRACT_SETTING(IntQuery, GetKeys)
    ABSTRACT_SETTING(IntAction, AddKeys)
    ABSTRACT_SETTING(ClaimPrize, OnClaimedCallback)  // when a chest is tapped, right after its key was taken
    ABSTRACT_SETTING(Action, OnScreenHide)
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
