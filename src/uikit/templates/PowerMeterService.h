/*
 * Holds a count that starts at 0 and stops at the maximum of 3.
 */
#pragma once

namespace Modules::UiKit {

/// Counts the hits of a visit.
class PowerMeterService {
public:
    virtual ~PowerMeterService() = default;
    virtual bool CanHit() const { return hits < maxHits; }
    virtual void Reset() { hits = 0; }
    // Counts only on success: the fourth call without a Reset returns false and leaves 3.
    virtual bool TryHit() { return CanHit() ? (++hits, true) : false; }
    int MaxHits() const { return maxHits; }
    int Hits() const { return hits; }

private:
    int maxHits = 3, hits = 0;
};

}  // namespace Modules::UiKit
