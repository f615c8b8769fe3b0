#pragma once
#include "engine/ui/Pointer.h"
#include "game/base/GameEventService.h"
#include "game/grinding/IStickInput.h"

namespace Mirovane {

/// Base class of all sticks: raises one begin and exactly one end event per touch.
class StickInputBase : public Component, public IStickInput {
public:
    bool IsTouching() const override { return isTouching; }
    bool IsDragging() const override { return isTouching && sidePower > 0; }
    float SidePower() const override;
    Vector2 Direction() const override;

protected:
    void OnWake() override;
    void OnDestroy() override;
    virtual void BeginTouch();
    void EndTouch();

    float sidePower = 0;
    Vector2 direction{0, 0};

private:
    IGameEventService* gameEventService = nullptr;
    bool isTouching = false;

    REFLECT(StickInputBase, Component)
};

}  // namespace Mirovane
