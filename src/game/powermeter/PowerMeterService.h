/*
 * Defines the counter of hits as an interface with one implementation. A caller takes a hit with
 * TryHit, reads its number from Hits, and starts over with Reset.
 */
#pragma once
#include "game/shop/ShopService.h"

namespace Hc::Services {

/// Counts the hits at the strength tester, up to three per level.
class IPowerMeterService {
public:
    virtual ~IPowerMeterService() = default;
    virtual int MaxHits() = 0;
    virtual int Hits() = 0;
    // Returns true if the hit was counted, false if none was left.
    virtual bool TryHit() = 0;
    virtual bool CanHit() = 0;
    virtual bool HasLockedRewardItems() = 0;
    virtual void Reset() = 0;
};

class PowerMeterService final : public Object, public IPowerMeterService {
public:
    explicit PowerMeterService(std::shared_ptr<IShopService> shopService) : shopService(std::move(shopService)) {}
    int MaxHits() override { return maxHits; }
    int Hits() override { return hits; }
    bool TryHit() override;
    // True at 2 hits, false at 3.
    bool CanHit() override { return hits < maxHits; }
    bool HasLockedRewardItems() override;
    // Nothing in this class calls it, so without a caller the third hit would be the last for
    // good.
    void Reset() override { hits = 0; }

private:
    const int maxHits = 3;
    int hits = 0;
    std::shared_ptr<IShopService> shopService;
};

}  // namespace Hc::Services
