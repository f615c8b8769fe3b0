#pragma once
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "engine/scene/SceneObject.h"

namespace Modules::Meta {

using namespace Engine;

/// A small shop: the player's character walks up to the seller, they greet each other and celebrate every purchase.
class ShopView : public Component {
public:
    virtual void PlayBuyingAnimation();
    /// Restarts the gestures that both characters make from time to time.
    virtual void ResetVariance();
    /// Repeats a character's gesture after random times in seconds.
    virtual Routine LaunchVarianceAnimation(Animator* characterAnimator, float cooldownMin, float cooldownMax);
    Transform* CameraAnchor() const { return cameraAnchor; }

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void SetTriggers(const char* name);

    Ref<Animator> player, seller;
    Ref<Transform> cameraAnchor;
    Vector3 savedPlayerLocalPosition{0, 0, 0};
    RandomSource random{Random::CosmeticSeed()};

    REFLECT(ShopView, Component, player, seller, cameraAnchor)
};

}  // namespace Modules::Meta
