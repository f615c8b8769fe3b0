/*
 * Shows the collected keys in a bar and animates a new key's way into it. When a destroyed target
 * has a key reward, its type selects either a toast in the interface or a flight of the box's own
 * key through the world. Both end by refreshing the bar from the currency service and bouncing the
 * slot of the newest key. Tweens are tagged with this object or with the toast, so that they can
 * be killed before the objects they move are destroyed.
 */
#include "game/shooting/KeysProgressController.h"

#include "engine/ui/UiTweens.h"
#include "game/GameManager.h"
#include "game/base/CurrencyService.h"
#include "game/base/LevelEvents.h"
#include "game/shooting/KeyBoxContainer.h"
#include "game/sound/SoundCues.h"
#include "game/targets/TargetDef.h"

namespace Mirovane {

static constexpr float KeyDistance = 8;  // from the camera, while the key is presented

static bool IsInView(const Camera& camera, const Vector3& position) {
    const Vector3 pixel = camera.WorldToScreen(position);
    // The depth in z has to be positive, since a point behind the camera can also project to
    // pixels within the screen.
    return pixel.z > 0 && pixel.x > 0 && pixel.y > 0 && pixel.x < static_cast<float>(camera.PixelWidth()) &&
           pixel.y < static_cast<float>(camera.PixelHeight());
}

void KeysProgressController::OnWake() {
    currencyService = &ServicesHub::Instance().CurrencyService();
    gameEventService = &ServicesHub::Instance().GameEventService();
    Owner().AddComponent<KeySoundController>();
}

void KeysProgressController::OnEnable() {
    Listen(gameEventService->ShootEvents().TargetDestroyed, &KeysProgressController::ShootEvents_TargetDestroyed);
    // The number of keys may have changed while the bar was disabled and did not listen.
    UpdateProgress();
}

void KeysProgressController::OnDestroy() {
    // Comes first, because these tweens still use the keys that are destroyed below.
    Tweens::Kill(this);
    DisposeKeyToast();
    // A key in flight is a child of the camera, so it would not disappear along with its box or
    // this bar.
    for (SceneObject* key : flyingKeys) Destroy(key);
}

void KeysProgressController::UpdateProgress() {
    const int keys = currencyService->GetKeys();
    // With 2 keys and 3 slots, slots 0 and 1 are shown and slot 2 is hidden.
    for (int i = 0; i < static_cast<int>(uiKeys.size()); ++i) uiKeys[static_cast<size_t>(i)]->Owner().SetActive(i < keys);
}

Transform* KeysProgressController::GetCurrentUiKey() const {
    // With 5 keys and 3 slots, this selects the last slot, index 2. Without keys or slots, the
    // result is null, which callers have to handle.
    const int count = std::min(currencyService->GetKeys(), static_cast<int>(uiKeys.size()));
    return count <= 0 ? nullptr : uiKeys[static_cast<size_t>(count - 1)].Get();
}

void KeysProgressController::ShootEvents_TargetDestroyed(const ShootGrindableHitInfo& info) {
    // Has to precede the switch, which throws for target types that have no key animation.
    if (info.TargetDef->KeysReward() <= 0) return;
    switch (info.TargetDef->TargetType()) {
        case TargetType::Surprise_Key:
            return RunKeyToast();
        case TargetType::Surprise_KeyBox:
            return RunWorldKeyFlight(info);
        default:
            throw InvalidOperationError("There is no animation for the key of this target");
    }
}

void KeysProgressController::RunWorldKeyFlight(const ShootGrindableHitInfo& info) {
    const auto* container = info.TargetDef->GetComponent<KeyBoxContainer>();
    if (!container) throw InvalidOperationError("The box has no key");
    gameEventService->KeyEvents().DestroyKeyBox();
    // The handler keeps its own reference to the key, which has left the box by then and is
    // destroyed on arrival. The bar is refreshed only after that, so the new slot does not light
    // up during the flight.
    PlayAnimation(*container->Key(), container->KeyVfx(), {this, [this, key = Ref<SceneObject>(&container->Key()->Owner())] {
                                                               gameEventService->KeyEvents().CollectKey();
                                                               Destroy(key);
                                                               UpdateProgress();
                                                               UiKeyBounceAnimation();
                                                           }});
}

/// Lets the key rise out of the box and turn once.
///
/// The camera follows the shot, past the box and on to the wall. So the key moves to a position in front of the
/// camera; if the box is already behind it, the key comes in from below.
TweenSequence KeysProgressController::KeyIntroductionAnimation(Transform& worldKey, ParticleSystem* targetVfx) {
    const Camera& camera = *GameManager::Instance()->GameCamera();
    const Vector2 middle = Vector2(camera.PixelWidth(), camera.PixelHeight()) / 2.0f;
    // On a screen of 1000 by 2000 pixels, the key starts at x = 500 and y = -300, just below the
    // lower edge.
    if (!IsInView(camera, worldKey.Position())) worldKey.SetPosition(camera.ScreenToWorld({middle.x, -0.3f * middle.y, KeyDistance}));
    // As a child of the camera, the key keeps its course on the screen while the camera moves on.
    // The targets of the movements are therefore given in the camera's local space.
    worldKey.SetParent(&camera.GetTransform());
    const Vector3 presentation = camera.GetTransform().InverseTransformPoint(camera.ScreenToWorld({middle, KeyDistance}));
    return Tweens::Sequence()
        .Append(Tweens::MoveLocal(worldKey, presentation, 0.5f).SetEase(Ease::InCubic))
        .Join(Tweens::RotateLocal(worldKey, Vector3(0), 0.5f).SetEase(Ease::InCubic))
        .Then([vfx = Ref<ParticleSystem>(targetVfx)] {
            if (vfx) vfx->Play();
        })
        .Append(Tweens::Scale(worldKey, 0.5f, 1).SetEase(Ease::InCubic))
        .Join(Tweens::RotateBy(worldKey, {0, 360, 0}, 1, Space::Self).SetEase(Ease::InCubic));
}

/// Lets the key fly to its slot in the bar, as seen by the game's camera. Its distance from the camera stays the same:
/// at the distance of the interface it would be too small to see.
void KeysProgressController::FlyToBar(Transform& worldKey, const Transform& uiKey, const Action& onFinish) {
    const GameManager& manager = *GameManager::Instance();
    const Camera& camera = *manager.GameCamera();
    // The interface has a camera of its own: that one turns the slot's position into pixels, and
    // the game's camera turns the pixels into a point in the world.
    const Vector2 pixels(manager.GuiCamera()->WorldToScreen(uiKey.Position()));
    const Vector3 target = camera.ScreenToWorld({pixels, KeyDistance});
    Tweens::Sequence(this)
        .Append(Tweens::Scale(worldKey, 0, 0.5f))
        .Join(Tweens::RotateBy(worldKey, {0, 180, 0}, 0.5f, Space::Self))
        .Join(Tweens::MoveLocal(worldKey, camera.GetTransform().InverseTransformPoint(target), 0.5f))
        .Then(onFinish);
}

void KeysProgressController::PlayAnimation(Transform& worldKey, ParticleSystem* targetVfx, const Action& onFinish) {
    flyingKeys.emplace_back(&worldKey.Owner());
    const auto fly = [this, &worldKey, onFinish] {
        gameEventService->KeyEvents().FlyKey();
        // Looked up only after the introduction, so that the slot fits the number of keys at that
        // time. Without a slot, onFinish still has to run, because it reports the key as collected
        // and destroys it.
        const Transform* uiKey = GetCurrentUiKey();
        if (uiKey) FlyToBar(worldKey, *uiKey, onFinish);
        else onFinish();
    };
    KeyIntroductionAnimation(worldKey, targetVfx).SetId(this).SetTarget(worldKey).Then(Action(this, fly));
}

Tween KeysProgressController::UiKeyBounceAnimation(const Action& onPeak, const Action& onComplete) {
    Transform* key = GetCurrentUiKey();
    // Without a slot there is nothing to bounce, and neither callback is called.
    if (!key) return {};
    // Two loops of half the duration make one bounce: the first grows the key, the second brings
    // it back.
    return Tweens::Scale(key, GetTransform().LocalScale() * targetBounceScale, bounceDuration / 2)
        .SetEase(bounceCurve)
        .SetId(this)
        .SetLoops(2, LoopType::Yoyo)
        .OnLoop([onPeak, wasAtPeak = false]() mutable {
            // The end of the first loop is the peak; the flag keeps later loops from reporting it
            // again.
            if (!std::exchange(wasAtPeak, true)) onPeak.Call();
        })
        .OnComplete(onComplete);
}

void KeysProgressController::RunKeyToast() {
    if (!keyToastAnchor) throw InvalidOperationError("The key bar has no anchor for the key's toast");
    // The toast needs its destination at once, so at least one key must already be counted when
    // the target is destroyed.
    Transform* uiKey = GetCurrentUiKey();
    if (!uiKey) throw InvalidOperationError("The key bar has no slot for the key");
    keyToast = Instantiate(keyToastPrefab.Get(), keyToastAnchor);
    // Tagged with the toast and not with this object, so that DisposeKeyToast ends this sequence
    // but not the bounce started just before it.
    keyToast->Run(*uiKey).SetId(keyToast).Then(Action(this, [this] {
        UpdateProgress();
        UiKeyBounceAnimation();
        DisposeKeyToast();
    }));
}

void KeysProgressController::DisposeKeyToast() {
    if (!keyToast) return;
    // The sequence moves parts of the toast, so it has to end before they are destroyed.
    Tweens::Kill(keyToast);
    Destroy(&keyToast->Owner());
    keyToast = nullptr;
}

}  // namespace Mirovane
