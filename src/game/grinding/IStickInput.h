#pragma once
#include "game/base/AbTestData.h"

namespace Mirovane {

/// A stick on the screen that one finger moves.
class IStickInput {
public:
    virtual ~IStickInput() = default;
    virtual bool IsTouching() const = 0;
    /// Touched and off its middle.
    virtual bool IsDragging() const = 0;
    // Only while it is dragged, else an invalid operation.
    virtual float SidePower() const = 0;    // 0 to 1
    virtual Vector2 Direction() const = 0;  // x to the right, y up, of length 1
    virtual InputMode Mode() const = 0;
    virtual void Show() = 0;
    virtual void Hide() = 0;
};

}  // namespace Mirovane
