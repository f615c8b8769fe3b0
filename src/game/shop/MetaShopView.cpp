#include "game/shop/MetaShopView.h"

#include "engine/tween/Tweens.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"

namespace Mirovane::Gui {

void MetaShopView::OnWake() { savedPlayerLocalPosition = player->GetTransform().LocalPosition(); }

void MetaShopView::OnEnable() {
    player->SetBool("IsWalking", true);
    Transform& place = player->GetTransform();
    place.SetLocalPosition(place.LocalPosition() - Forward);
    Tweens::MoveLocal(place, savedPlayerLocalPosition, 0.75f).SetEase(Ease::OutSine).SetId(this).OnComplete(this, [this] {
        player->SetBool("IsWalking", false);
        SetTriggers("Welcome");
        RestartVariations();
    });
}

void MetaShopView::OnDisable() {
    player->SetBool("IsWalking", false);
    StopAllRoutines();
    Tweens::Kill(this, TweenMatch::Id);
}

void MetaShopView::PlayBuyingAnimation() {
    SetTriggers("OnBuy");
    RestartVariations();
}

void MetaShopView::SetTriggers(const char* name) {
    player->SetTrigger(name);
    seller->SetTrigger(name);
}

void MetaShopView::RestartVariations() {
    StopAllRoutines();
    StartRoutine(Vary(player, 8, 11));
    StartRoutine(Vary(seller, 5, 8));
}

Routine MetaShopView::Vary(Animator* figure, float minCooldown, float maxCooldown) {
    for (;;) {
        co_await Seconds(random.Range(minCooldown, maxCooldown));
        figure->SetTrigger("Variance");
    }
}

}  // namespace Mirovane::Gui

namespace Mirovane {

void MetaShopCameraController::OnWake() {
    Prepare(GetComponent<Gui::MetaShopView>()->CameraAnchor(),
            ServicesHub::Instance().AssetServices().MetaShop().InstantiateMetaShopCameraBackground(), {0, 0, 10});
}

}  // namespace Mirovane
