#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "framework/singletons/ScriptableSingleton.h"
#include "uikit/UiBaseItem.h"

namespace Modules::UiKit {

/// What the request for a rating remembers.
class IRateUsPersistence {
public:
    virtual ~IRateUsPersistence() = default;
    virtual bool WasRateUsShown() = 0;
    virtual void SetRateUsShown() = 0;
    virtual void SetGameRated() = 0;
};

/// Where the game can be rated, and whether that was done.
class RateUsSettings final : public General::ScriptableSingleton<RateUsSettings> {
public:
    static constexpr const char* WasGameRatedKey = "was_game_rated";
    static constexpr const char* WasRateUsShownKey = "was_rate_us_shown";

    const std::string& UrlIos() const { return urlIos; }
    const std::string& UrlAndroid() const { return urlAndroid; }
    bool WasGameRated() const;
    void SetWasGameRated(bool value);
    bool WasGameRateShown() const;
    void SetWasGameRateShown(bool value);

private:
    std::string urlIos, urlAndroid;
    REFLECT(RateUsSettings, Engine::Asset, urlIos, urlAndroid)
};

/// The kit's own memory, for programs that bring none.
class StatisticsManagerPersistence final : public IRateUsPersistence {
public:
    bool WasRateUsShown() override { return RateUsSettings::Instance().WasGameRateShown(); }
    void SetRateUsShown() override { RateUsSettings::Instance().SetWasGameRateShown(true); }
    void SetGameRated() override { RateUsSettings::Instance().SetWasGameRated(true); }
};

/// Asks for stars, once. Many of them lead on to the page where they count.
class RateUsPopup final : public UiPopup {
public:
    static constexpr int StartCountToSendRating = 4;

    /// It was closed, in whatever way.
    static Event<>& OnExit();
    /// False when it was shown before, or cannot be.
    static bool Show(std::shared_ptr<IRateUsPersistence> rateUsPersist = std::make_shared<StatisticsManagerPersistence>());

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnStart() override;

private:
    struct StarButton {
        Ref<Engine::Button> button;
        Ref<Engine::Animator> bounceAnimator;  // until the first star is chosen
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
    void ClosePopup();

    Ref<Engine::Button> closePopupButton, nextStateButton;
    StateButton rateStateButton;
    std::vector<StarButton> starButtons;
    int currentRateStars = 0;

    REFLECT(RateUsPopup, UiPopup, closePopupButton, nextStateButton, rateStateButton, starButtons)
};

}  // namespace Modules::UiKit
