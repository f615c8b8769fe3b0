/*
 * Runs a simulated ad from opening to its result. Open creates the card from a prefab, makes it
 * the current one and suspends the frame loop; from then on a hook passes unscaled time to Step,
 * which moves the animator, the pressed buttons, the countdown and the closing forward by hand.
 * Clicks ask for confirmation, resume the video, call the store callback or start closing with a
 * result. Step reports that result once the closing time is over.
 */
#include "platform/desktop/TestAdCard.h"

#include <fmt/format.h>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "engine/scene/FrameLoop.h"

namespace Ostrakit {

using namespace Engine;

static constexpr float ClosingDuration = 0.2f, PressedScale = 0.94f;
static constexpr Color Ink = Color::Hex(0x23214F);
static constexpr Color Tint = Color::Hex(0x3B3978);

/// The open card. Updated by a hook of the frame loop, since components aren't updated while it is suspended.
struct TestAdCards {
    static Ref<TestAdCard>& Current() {
        static auto* card = new Ref<TestAdCard>();
        return *card;
    }
    static void Run() {
        if (TestAdCard* card = Current()) card->Step(Time::UnscaledDelta());
    }
};
static const FrameLoop::Hook hook{&TestAdCards::Run};
static const Statics::Reset reset{[] { TestAdCards::Current() = nullptr; }};

void TestAdCard::Open(bool isRewarded, Closed closed, Action clicked) {
    auto* original = Resources::Load<TestAdCard>("Prefabs/Cards/AdCard");
    if (!original) return closed.Call(true);  // already logged; the player still gets the reward
    TestAdCard* card = Instantiate(original);
    card->closed = std::move(closed);
    card->clicked = std::move(clicked);
    card->Begin(isRewarded);
    TestAdCards::Current() = card;
    FrameLoop::SetSuspended(true);
}

void TestAdCard::OnEnable() {
    Listen(video->PrepareCompleted, &TestAdCard::VideoPlayer_PrepareCompleted);
    Listen(closeButton->Click, &TestAdCard::CloseButton_OnClick);
    Listen(clockButton->Click, &TestAdCard::ClockButton_OnClick);
    Listen(watchButton->Click, &TestAdCard::WatchButton_OnClick);
    Listen(stopButton->Click, &TestAdCard::StopButton_OnClick);
    Listen(storeButton->Click, &TestAdCard::StoreButton_OnClick);
}

void TestAdCard::Begin(bool rewarded) {
    isRewarded = rewarded;
    countdown = isRewarded ? VideoTime : InterstitialTime;
    reward->Owner().SetActive(isRewarded);
    animator->Update(0);
    video->url = "Videos/Mirovane.mp4";
    video->Prepare();
}

void TestAdCard::VideoPlayer_PrepareCompleted(VideoPlayer*) {
    for (RawImage* screen : screens) screen->texture = video->GetTexture();
    screens.front()->color = White;
    screens.back()->color = Tint;
    video->Play();
}

void TestAdCard::Step(float seconds) {
    animator->Update(seconds);
    ShowPresses();
    if (closingTime >= 0) {
        closingTime += seconds;
        if (closingTime < ClosingDuration) return;
        // The callback must come last, since it may open another ad. If it ran first, these lines
        // would resume the frame loop under the new card and forget that card.
        FrameLoop::SetSuspended(false);
        TestAdCards::Current() = nullptr;
        Destroy(&Owner());
        return Guarded("test ad", this, [this] { TakeCallback(closed).Call(isWatched); }), void();
    }
    // The progress bar and the countdown stand still while the question is open.
    if (question->IsActive()) return;
    if (video->FrameCount() > 0) progress->SetAnchorMax({static_cast<float>(video->Frame()) / static_cast<float>(video->FrameCount()), 1});
    if (!isEarned) StepClock(seconds);
}

/// Continues even if the video is missing.
void TestAdCard::StepClock(float seconds) {
    countdown -= seconds;
    if (countdown <= 0) return Earn();
    // Rounded up, so the number doesn't show 0 before the ad is earned: with 2.4 of 3 seconds
    // left, it shows 3 and the ring is 0.8 full.
    const int number = static_cast<int>(std::ceil(countdown));
    clockRing->fillAmount = countdown / (isRewarded ? VideoTime : InterstitialTime);
    clockNumber->text = fmt::format("{}", number);
    rewardText->text = fmt::format("Reward in {} s", number);
}

void TestAdCard::Earn() {
    // Step checks this and no longer runs the clock, so the ad is earned only once.
    isEarned = true;
    clockButton->Owner().SetActive(false);
    closeButton->Owner().SetActive(true);
    reward->sprite = earnedSprite;
    reward->color = White;
    rewardText->color = Ink;
    rewardIcon->sprite = earnedIcon;
    rewardText->text = "Reward earned";
    animator->SetTrigger("Earned");
}

/// Shows pressed buttons smaller. Their own animation doesn't run while the frame loop is suspended.
void TestAdCard::ShowPresses() {
    // Only a scale equal to PressedScale is put back to 1, so buttons that have another scale are
    // left alone.
    for (Button* button : {closeButton.Get(), clockButton.Get(), storeButton.Get(), watchButton.Get(), stopButton.Get()})
        if (button->IsPressed()) button->GetTransform().SetLocalScale(PressedScale);
        else if (button->GetTransform().LocalScale().x == PressedScale) button->GetTransform().SetLocalScale(1);
}

void TestAdCard::ClockButton_OnClick() {
    if (!isRewarded) return;
    // The first click asks; the next one closes the ad as not watched, even if the player chose to
    // go on watching in between.
    if (std::exchange(wasConfirmationShown, true)) return StartClosing(false);
    question->SetActive(true);
    video->Pause();
}

void TestAdCard::WatchButton_OnClick() {
    question->SetActive(false);
    video->Play();
}

void TestAdCard::StartClosing(bool watched) {
    // The first click decides: later ones during the closing time neither restart it nor change
    // the result.
    if (closingTime >= 0) return;
    closingTime = 0;
    isWatched = watched;
    question->SetActive(false);
    animator->SetTrigger("Out");
}

}  // namespace Ostrakit
