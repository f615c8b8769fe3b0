#pragma once
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "game/camera/RewardSceneCamera.h"

namespace Mirovane::Gui {

/// The counter: the player walks up to the seller, they greet each other, and are glad about every sale.
class MetaShopView final : public Component {
public:
    void PlayBuyingAnimation();
    Transform* CameraAnchor() const { return cameraAnchor; }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void SetTriggers(const char* name);
    void RestartVariations();
    Routine Vary(Animator* figure, float minCooldown, float maxCooldown);

    Ref<Animator> player, seller;
    Ref<Transform> cameraAnchor;
    Vector3 savedPlayerLocalPosition{0, 0, 0};
    RandomSource random{Random::CosmeticSeed()};

    REFLECT(MetaShopView, Component, player, seller, cameraAnchor)
};

}  // namespace Mirovane::Gui

namespace Mirovane {

class MetaShopCameraController final : public RewardSceneCamera {
protected:
    void OnWake() override;

private:
    REFLECT(MetaShopCameraController, RewardSceneCamera)
};

}  // namespace Mirovane
