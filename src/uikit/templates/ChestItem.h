/*
 * Declares the component for a single chest, which has a button, a safe and a prize shown either
 * as a picture or as coins with a number. Initialize has to come before a new round, since it
 * clears the flags that Open sets. The prize appears only after a delay, and IsOpening tells the
 * owner that this step is still to come.
 */
#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "uikit/AnimationEventsListener.h"
#include "uikit/Safe.h"

namespace Modules::UiKit {

using Engine::Action;
using Engine::Button;
using Engine::Image;
using Engine::Label;
using Engine::ParticleSystem;
using Engine::Ref;
using Engine::Sprite;
using Engine::Transform;

/// One of the nine chests.
class ChestItem final : public Engine::Component {
public:
    Engine::Button& Button() const { return *button; }
    Engine::Ref<UiKit::Safe> Safe() const { return safe; }
    bool IsOpening() const { return isOpening; }
    void Initialize();
    /// Disables the button until the chest has landed.
    void TurnOffButtonUntilAnimationEvent();
    // An amount of 0 shows the prize as a picture, and any other amount shows it as coins with the
    // number beside them.
    void Open(const Ref<Sprite>& prize, const Action& onAnimationOpened, int amount);
    /// Keeps the width and adapts the height to the sprite's aspect ratio.
    static void FitHeight(Image& image, const Ref<Engine::Sprite>& sprite);

protected:
    // ShowPrize tags its tween with this, so the kill keeps it from scaling the prize of a
    // destroyed chest.
    void OnDestroy() override { Engine::Tweens::Kill(this); }

private:
    void ShowPrize(const Ref<Sprite>& prize, int amount);

    Ref<AnimationEventsListener> animationEventsListener;
    Ref<UiKit::Safe> safe;
    Ref<Image> prizeIcon;
    Ref<Label> coinsAmount;
    Ref<Image> coinsImage;
    Ref<ParticleSystem> confetti;
    Ref<Engine::Button> button;
    Ref<Transform> prizeTransform;
    float prizeShowDuration = 1;
    // isOpening ends with the reveal, but wasOpened lasts until Initialize.
    bool isOpening = false, wasOpened = false;

    REFLECT(ChestItem, Engine::Component, animationEventsListener, safe, prizeIcon, coinsAmount, coinsImage, confetti, button,
            prizeTransform, prizeShowDuration)
};

}  // namespace Modules::UiKit
