#pragma once
#include "engine/base/Ease.h"
#include "game/base/GameEventService.h"
#include "game/levels/LevelsData.h"

namespace Mirovane {

class GameManager;

/// Rotates the sun in each phase of the game, so that it always shines from behind the camera.
class LightRotator final : public Component {
public:
    /// Adds it to the game's light.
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
