#pragma once
#include "engine/effects/ParticleSystem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"
#include "uikit/AnimationEventsListener.h"
#include "uikit/Safe.h"

namespace Mirovane::Data {
class IRewardItem;
}

namespace Mirovane::Gui {

/// One of the nine chests. It shakes for two seconds, bursts open, and shows its prize.
class ChestItem final : public Component {
public:
    void Initialize();
    /// Disables the button until the chest has landed.
    void TurnOffButtonUntilAnimationEvent();
    /// Calls back when it bursts open.
    void Open(Data::IRewardItem& chestItem, const Action& onAnimationOpened);
    bool IsOpened() const { return isOpened; }

    Engine::Button& Button() const { return *button; }
    Modules::UiKit::Safe& Safe() const { return *safe; }

protected:
    void OnWake() override;
    void OnDestroy() override;

private:
    void ShowPrize(const Data::IRewardItem& prize);

    Ref<Modules::UiKit::AnimationEventsListener> animationEventsListener;
    Ref<Modules::UiKit::Safe> safe;
    Ref<CanvasGroup> iconsRootCanvasGroup;
    Ref<Image> prizeIcon;
    Ref<Label> coinsAmount;
    Ref<Image> coinsImage;
    Ref<SceneObject> coinsRoot;
    Ref<ParticleSystem> confetti;
    Ref<Engine::Button> button;
    bool isOpened = false;

    REFLECT(ChestItem, Component, animationEventsListener, safe, iconsRootCanvasGroup, prizeIcon, coinsAmount, coinsImage, coinsRoot,
            confetti, button)
};

}  // namespace Mirovane::Gui
