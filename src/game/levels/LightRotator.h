#pragma once
#include "engine/base/Ease.h"
#include "game/base/GameEventService.h"
#include "game/levels/LevelsData.h"

namespace Mirovane {

class GameManager;

/// Turns the sun for each phase of the game, so that it always comes over the camera's shoulder.
class LightRotator final : public Component {
public:
    /// On the game's light.
    static void Setup();

protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void SetRotation(const Vector3& eulerAngles);
    void RotateTo(const Quaternion& rotation, float duration, const Ease& ease);
    void GameManager_OnGameStateChanged(GameManager* manager);
    void GrindEvents_OnGrindableMovingToDemo(float duration, const Ease& ease);
    void GrindEvents_OnGrindableMovingToCannonBegan(float duration, const Ease& ease);

    IGameEventService* gameEventService = nullptr;
    Data::LevelsData* levelsData = nullptr;

    REFLECT(LightRotator, Component)
};

}  // namespace Mirovane
