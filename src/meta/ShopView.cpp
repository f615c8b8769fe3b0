/*
 * Lets the player's character walk in, then plays the gestures of both characters. The end of the
 * walk triggers the greeting and starts one endless routine per character; a purchase triggers its
 * own gesture and restarts the routines. Disabling the view stops the walk and the routines.
 */
#include "meta/ShopView.h"

#include "engine/tween/Tweens.h"

namespace Modules::Meta {

// Saved once, before any walk moves the character, so that each visit ends at the same place.
void ShopView::OnWake() { savedPlayerLocalPosition = player->GetTransform().LocalPosition(); }

void ShopView::OnEnable() {
    player->SetBool("IsWalking", true);
    Transform& transform = player->GetTransform();
    transform.SetLocalPosition(savedPlayerLocalPosition - Forward);
    Tweens::MoveLocal(transform, savedPlayerLocalPosition, 0.75f).SetEase(Ease::OutSine).SetId(this).OnComplete(this, [this] {
        player->SetBool("IsWalking", false);
        SetTriggers("Welcome");
        ResetVariance();
    });
}

void ShopView::OnDisable() {
    player->SetBool("IsWalking", false);
    StopAllRoutines();
    Tweens::Kill(this, TweenMatch::Id);
}

void ShopView::PlayBuyingAnimation() {
    SetTriggers("OnBuy");
    ResetVariance();
}

void ShopView::SetTriggers(const char* name) {
    player->SetTrigger(name);
    seller->SetTrigger(name);
}

void ShopView::ResetVariance() {
    // Without this, each call would add two more routines to those already running.
    StopAllRoutines();
    StartRoutine(LaunchVarianceAnimation(player, 8, 11));
    StartRoutine(LaunchVarianceAnimation(seller, 5, 8));
}

Routine ShopView::LaunchVarianceAnimation(Animator* characterAnimator, float cooldownMin, float cooldownMax) {
    for (;;) {
        co_await Seconds(random.Range(cooldownMin, cooldownMax));
        characterAnimator->SetTrigger("Variance");
    }
}

}  // namespace Modules::Meta
