#pragma once
#include "uikit/templates/PrizeInfo.h"
#include "uikit/templates/PrizePool.h"

namespace Modules::UiKit {

enum class PrizeList { Cats, Dogs, Skins, Specials };
REFLECT_ENUM(PrizeList, Cats, Dogs, Skins, Specials)

/// An example for programs with their own types of lists.
class SamplePrizePoolManager final : public PrizePool<SamplePrizePoolManager, PrizeList, PrizeInfo> {
protected:
    Pools& OwnPools() override { return prizePools; }

private:
    Pools prizePools;
    REFLECT(SamplePrizePoolManager, Engine::Asset, prizePools)
};

}  // namespace Modules::UiKit
