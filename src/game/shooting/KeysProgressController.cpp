#include "game/shooting/KeysProgressController.h"

#include "engine/ui/UiTweens.h"
#include "game/GameManager.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/gui/Toasts.h"
#include "game/sound/SoundCues.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

// ---- KeyCollectedToast

void KeyCollectedToast::OnWake() {
    trailVfx = GetComponentInChildren<ParticleSystem>(true);
    if (!trailVfx) return;
    trailVfx->Stop();
    trailVfx->Clear();
}

TweenSequence KeyCollectedToast::Run(Transform& uiKeyTransform) {
    return Toast::AppearSequence(*scaleRoot)
        .Then(Action(this,
                     [this] {
                         keyRoot->SetParent(notScaledRoot);
                         keyRoot->SetLocalScale(1);
                         if (trailVfx) trailVfx->Play();
                     }))
        .Append(Tweens::Move(keyRoot, uiKeyTransform.Position(), 0.3f))
        .Join(Tweens::Fade(canvasGroup, 0, 0.3f))
        .Then(Action(this, [this] { keyRoot->SetParent(scaleRoot); }));
}

// ---- KeysProgressController

void KeysProgressController::OnWake() {
    currencyService = &ServicesHub::Instance().CurrencyService();
    gameEventService = &ServicesHub::Instance().GameEventService();
    Owner().AddComponent<KeySoundController>();
}

void KeysProgressController::OnEnable() {
    Listen(gameEventService->ShootEvents().TargetDestroyed, &KeysProgressController::ShootEvents_TargetDestroyed);
    UpdateProgress();
}

void KeysProgressController::OnDestroy() {
    Tweens::Kill(this);
    DisposeKeyToast();
}

void KeysProgressController::UpdateProgress() {
    const int keys = currencyService->GetKeys();
    for (int i = 0; i < static_cast<int>(uiKeys.size()); ++i) uiKeys[static_cast<size_t>(i)]->Owner().SetActive(i < keys);
}

Transform* KeysProgressController::GetCurrentUiKey() const {
    const int count = std::min(currencyService->GetKeys(), static_cast<int>(uiKeys.size()));
    return count <= 0 ? nullptr : uiKeys[static_cast<size_t>(count - 1)].Get();
}

void KeysProgressController::ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info) {
    if (info.TargetDef->KeysReward() <= 0) return;
    switch (info.TargetDef->TargetType()) {
        case TargetType::Surprise_Key:
            return RunKeyToast();
        case TargetType::Surprise_KeyBox:
            return RunWorldKeyFlight(info);
        default:
            throw InvalidOperationError("Nobody knows how this target gives its key");
    }
}

void KeysProgressController::RunWorldKeyFlight(const ShootGrindableHitInfo& info) {
    const auto* container = info.TargetDef->GetComponent<KeyBoxContainer>();
    if (!container) throw InvalidOperationError("The box has no key");
    gameEventService->KeyEvents().DestroyKeyBox();
    PlayAnimation(*container->Key(), *container->KeyVfx(), {this, [this, key = Ref<Transform>(container->Key())] {
                                                                gameEventService->KeyEvents().CollectKey();
                                                                if (key) Destroy(&key->Owner());
                                                                UpdateProgress();
                                                                UiKeyBounceAnimation();
                                                            }});
}

// Out of the box, upright and once around.
TweenSequence KeysProgressController::KeyIntroductionAnimation(Transform& worldKey, ParticleSystem& targetVfx) {
    return Tweens::Sequence()
        .Append(Tweens::Move(worldKey, worldKey.Position() + Vector3(0, 3.1f, 5), 0.5f).SetEase(Ease::InCubic))
        .Join(Tweens::RotateLocal(worldKey, Vector3(0), 0.5f).SetEase(Ease::InCubic))
        .Then(&targetVfx, [vfx = &targetVfx] { vfx->Play(); })
        .Append(Tweens::Scale(worldKey, 0.5f, 1).SetEase(Ease::InCubic))
        .Join(Tweens::Turn(worldKey, {0, 360, 0}, 1, Space::Self).SetEase(Ease::InCubic));
}

void KeysProgressController::PlayAnimation(Transform& worldKey, ParticleSystem& targetVfx, const Action& onFinish) {
    const auto fly = [this, onFinish, key = Ref<Transform>(&worldKey)] {
        gameEventService->KeyEvents().FlyKey();
        const Transform* place = GetCurrentUiKey();
        if (!key || !place) return onFinish();
        // The place in the bar as the game's own camera sees it.
        const GameManager& manager = *GameManager::Instance();
        const Vector3 target = manager.GameCamera()->ScreenToWorld(manager.GuiCamera()->WorldToScreen(place->Position()));
        Tweens::Sequence(this)
            .Append(Tweens::Scale(key, 0, 0.5f))
            .Join(Tweens::Turn(key, {0, 180, 0}, 0.5f, Space::Self))
            .Join(Tweens::Move(key, target, 0.5f))
            .Then(onFinish);
    };
    KeyIntroductionAnimation(worldKey, targetVfx).SetId(this).SetTarget(worldKey).Then(Action(this, fly));
}

void KeysProgressController::UiKeyBounceAnimation() {
    Transform* key = GetCurrentUiKey();
    if (!key) return;
    Tweens::Scale(key, GetTransform().LocalScale() * targetBounceScale, bounceDuration / 2)
        .SetEase(bounceCurve)
        .SetId(this)
        .SetLoops(2, LoopType::Yoyo);
}

void KeysProgressController::RunKeyToast() {
    if (!keyToastAnchor) throw InvalidOperationError("There is no place for the key's toast");
    keyToast = Instantiate(keyToastPrefab.Get(), keyToastAnchor);
    keyToast->Run(*GetCurrentUiKey()).SetId(keyToast).Then(Action(this, [this] {
        UpdateProgress();
        UiKeyBounceAnimation();
        DisposeKeyToast();
    }));
}

void KeysProgressController::DisposeKeyToast() {
    if (!keyToast) return;
    Tweens::Kill(keyToast);
    Destroy(&keyToast->Owner());
    keyToast = nullptr;
}

}  // namespace Mirovane
