#pragma once
#include "engine/base/Random.h"
#include "game/base/AbTestData.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/judges/CrowControllers.h"

namespace Mirovane {

/// Occasionally lets a crow visit while an object waits to be ground. It leaves on the first touch.
class SupportCharactersController final : public Component {
public:
    /// Decides at random after a delay whether one appears.
    void AppearCharacter(float delay);
    void AppearCharacter();
    void DisappearCharacter();
    /// Null if that crow has nowhere to sit.
    template <class Crow>
    CrowAnimationsControllerBase* TryCreateCrow() {
        return TryCreateCrow(TypeOf<Crow>());
    }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override { Tweens::Kill(this); }

private:
    void GrindEvents_OnGrindableInited(const GrindableInitEventInfo& info);
    void GrindEvents_OnAutoAttackAngleInited();
    void GrindEvents_OnStickGrindableMoverInited();
    void GrindEvents_OnTouchBegan();
    CrowAnimationsControllerBase* TryCreateCrow(const TypeInfo& type);

    CrowGrindAnimations crowGrindAnimations;
    IGameEventService* gameEventsService = nullptr;
    RandomSource random{Random::CosmeticSeed()};
    Ref<CrowAnimationsControllerBase> character;
    GrindingMode grindingMode = GrindingMode::None;

    REFLECT(SupportCharactersController, Component, crowGrindAnimations)
};

}  // namespace Mirovane
