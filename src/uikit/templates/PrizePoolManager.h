#pragma once
#include "uikit/templates/PrizeInfo.h"
#include "uikit/templates/PrizePool.h"

namespace Modules::UiKit {

/// Lists by name, prizes by id only. Remote configuration can replace them.
class PrizePoolManager final : public PrizePool<PrizePoolManager, std::string, SimplePrizeInfo> {
public:
    void SetPoolFromAbTest(const AbData& abData) override;

protected:
    Pools& OwnPools() override { return prizePools; }

private:
    Pools prizePools;
    REFLECT(PrizePoolManager, Engine::Asset, prizePools)
};

}  // namespace Modules::UiKit
