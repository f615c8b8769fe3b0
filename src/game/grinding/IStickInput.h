#pragma once
#include "game/base/AbTestData.h"

namespace Mirovane {

/// An on-screen stick, controlled by one finger.
class IStickInput {
public:
    virtual ~IStickInput() = default;
    virtual bool IsTouching() const = 0;
    /// True if touched and away from the centre.
    virtual bool IsDragging() const = 0;
    // Only valid while dragging; throws an invalid-operation error otherwise.
    virtual float SidePower() const = 0;    // 0 to 1
    virtual Vector2 Direction() const = 0;  // unit vector, x to the right, y up
    virtual InputMode Mode() const = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

}  // namespace Mirovane
