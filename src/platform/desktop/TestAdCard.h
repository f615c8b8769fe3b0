#pragma once
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RawImage.h"
#include "engine/video/VideoPlayer.h"

namespace Ostrakit {

/// A test ad: a video of the game that covers the whole window. It suspends the frame loop, since a phone would
/// also stop the game during an ad. A rewarded ad can be closed once the countdown has finished; the first attempt
/// to close it earlier asks for confirmation.
class TestAdCard final : public Engine::Component {
public:
    static constexpr float VideoTime = 3, InterstitialTime = 1;  // seconds until it can be closed

    using Closed = Engine::Delegate<void(bool isWatched)>;
    static void Open(bool isRewarded, Closed closed, Engine::Action clicked);

protected:
    void OnEnable() override;

private:
    friend struct TestAdCards;

    void Begin(bool rewarded);
    void Step(float seconds);
    void StepClock(float seconds);
    void ShowPresses();
    void Earn();
    void StartClosing(bool isWatched);

    void VideoPlayer_PrepareCompleted(Engine::VideoPlayer*);
    void CloseButton_OnClick() { StartClosing(true); }
    void ClockButton_OnClick();
    void WatchButton_OnClick();
    void StopButton_OnClick() { StartClosing(false); }
    void StoreButton_OnClick() { clicked.Call(); }

    Engine::Ref<Engine::Animator> animator;
    Engine::Ref<Engine::VideoPlayer> video;
    std::vector<Engine::Ref<Engine::RawImage>> screens;  // the video, and the same video behind it to fill wide windows
    Engine::Ref<Engine::RectTransform> progress;
    Engine::Ref<Engine::Image> reward, rewardIcon;
    Engine::Ref<Engine::Label> rewardText, clockNumber;
    Engine::Ref<Engine::Image> clockRing;
    Engine::Ref<Engine::Button> clockButton, closeButton, storeButton, watchButton, stopButton;
    Engine::Ref<Engine::SceneObject> question;
    Engine::Ref<Engine::Sprite> earnedSprite, earnedIcon;

    Closed closed;
    Engine::Action clicked;
    bool isRewarded = false, isEarned = false, wasConfirmationShown = false;
    float countdown = 0;     // seconds until it can be closed
    float closingTime = -1;  // seconds since it started closing, negative before
    bool isWatched = false;

    REFLECT(TestAdCard, Engine::Component, animator, video, screens, progress, reward, rewardIcon, rewardText, clockNumber, clockRing,
            clockButton, closeButton, storeButton, watchButton, stopButton, question, earnedSprite, earnedIcon)
};

}  // namespace Ostrakit
