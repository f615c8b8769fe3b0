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

/// Displays the player's keys, and lets a new one fly to its slot in the key bar. This is only the animation; the key
/// was credited before.
class KeysProgressController final : public Component {
public:
    void UpdateProgress();
    /// The slot of the newest key; null if the player has none.
    Transform* GetCurrentUiKey() const;

    /// Lets the key fly out of its box, or lets a card with a key pop up. Then the key is displayed in the bar.
    void RunWorldKeyFlight(const ShootGrindableHitInfo& info);
    void RunKeyToast();
    void DisposeKeyToast();

    void PlayAnimation(Transform& worldKey, ParticleSystem* targetVfx, const Action& onFinish);
    TweenSequence KeyIntroductionAnimation(Transform& worldKey, ParticleSystem* targetVfx);
    /// Enlarges the newest key's slot for a moment.
    Tween UiKeyBounceAnimation(const Action& onPeak = {}, const Action& onComplete = {});

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info);
    void FlyToBar(Transform& worldKey, const Transform& uiKey, const Action& onFinish);

    std::vector<Ref<Transform>> uiKeys;
    Curve bounceCurve = Curve::EaseInOut(0, 0, 1, 1);
    float targetBounceScale = 1.1f;
    float bounceDuration = 1;
    Ref<KeyCollectedToast> keyToastPrefab;
    Ref<RectTransform> keyToastAnchor;
    ICurrencyService* currencyService = nullptr;
    IGameEventService* gameEventService = nullptr;
    Ref<KeyCollectedToast> keyToast;
    std::vector<Ref<SceneObject>> flyingKeys;  // attached to the camera, so they must be destroyed separately

    REFLECT(KeysProgressController, Component, uiKeys, bounceCurve, targetBounceScale, bounceDuration, keyToastPrefab, keyToastAnchor)
};

}  // namespace Mirovane
