#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasElement.h"
#include "engine/ui/CanvasGroup.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEventInfos.h"
#include "game/shooting/KeyCollectedToast.h"

namespace Hc::Services {
class ICurrencyService;
}

namespace Mirovane {

/// The keys the player has, and the flight of a new one to its place. This is only the animation; the key was
/// credited before.
class KeysProgressController final : public Component {
public:
    void UpdateProgress();
    /// The place for the newest key.
    Transform* GetCurrentUiKey() const;

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info);
    void RunWorldKeyFlight(const ShootGrindableHitInfo& info);
    void RunKeyToast();
    void PlayAnimation(Transform& worldKey, ParticleSystem* targetVfx, const Action& onFinish);
    TweenSequence KeyIntroductionAnimation(Transform& worldKey, ParticleSystem* targetVfx);
    void FlyToBar(Transform& worldKey, const Transform& uiKey, const Action& onFinish);
    void DisposeFlyingKey();
    void UiKeyBounceAnimation();
    void DisposeKeyToast();

    std::vector<Ref<Transform>> uiKeys;
    Curve bounceCurve = Curve::EaseInOut(0, 0, 1, 1);
    float targetBounceScale = 1.1f;
    float bounceDuration = 1;
    Ref<KeyCollectedToast> keyToastPrefab;
    Ref<RectTransform> keyToastAnchor;
    ICurrencyService* currencyService = nullptr;
    IGameEventService* gameEventService = nullptr;
    Ref<KeyCollectedToast> keyToast;
    Ref<Transform> flyingKey;  // by then attached to the camera, not to its box

    REFLECT(KeysProgressController, Component, uiKeys, bounceCurve, targetBounceScale, bounceDuration, keyToastPrefab, keyToastAnchor)
};

}  // namespace Mirovane
