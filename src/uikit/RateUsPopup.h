#pragma once
#include "engine/ui/Button.h"
#include "uikit/RateUsSettings.h"
#include "uikit/UiPopup.h"

namespace Modules::UiKit {

/// Asks for a star rating, once. A high rating leads to the store page.
class RateUsPopup : public UiPopup {
public:
    static constexpr int StartCountToSendRating = 4;  // stars

    /// Raised when the player closes it, with any of its buttons.
    static Event<>& OnExit();
    /// False if it has been shown before or can't be shown.
    static bool Show(std::shared_ptr<IRateUsPersistence> rateUsPersist = std::make_shared<StatisticsManagerPersistence>());

protected:
    void OnEnable() override;
    void OnStart() override;
    virtual void ClosePopup();

private:
    struct StarButton {
        Ref<Engine::Button> button;
        Ref<Engine::Animator> bounceAnimator;  // plays until the first star is chosen
        Ref<Engine::Image> fillStar;
        REFLECT_RECORD(StarButton, button, bounceAnimator, fillStar)
    };
    struct StateButton {
        Ref<Engine::Button> activeButton;
        Ref<Engine::SceneObject> inactiveButtonRoot;
        void SetActive(bool active);
        REFLECT_RECORD(StateButton, activeButton, inactiveButtonRoot)
    };

    void SetCountStars(int indexStarButton);
    void StarButton_OnClick(int indexButtonSender);
    void RateButton_OnClick();

    Ref<Engine::Button> closePopupButton, nextStateButton;
    StateButton rateStateButton;
    std::vector<StarButton> starButtons;
    int currentRateStars = 0;

    REFLECT(RateUsPopup, UiPopup, closePopupButton, nextStateButton, rateStateButton, starButtons)
};

}  // namespace Modules::UiKit
