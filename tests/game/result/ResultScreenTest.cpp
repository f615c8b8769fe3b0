/*
 * Checks that the result screen pays a level's tickets exactly once, whether the player declines
 * the video, watches it, keeps tapping or gets no video at all. Payout tests simulate a finished
 * level through events, show the screen, let it settle for 2.5 s, then press its controls and
 * compare the money with the total of ResultService. The other tests cover the formatting of
 * amounts and create the money counter and the video button from their prefabs, without the
 * screen.
 */
#include "framework/Services.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/LevelEvents.h"
#include "game/gui/AutomaticMoneyCounter.h"
#include "game/gui/CancellableRewardVideoButton.h"
#include "game/gui/MoneyFormat.h"
#include "game/gui/ScreensTest.h"
#include "game/result/ResultScreen.h"
#include "game/result/ResultService.h"
#include "platform/desktop/TestAds.h"

class ResultScreenTest : public ScreensTest {
protected:
    /// Simulates a completed level with one shot.
    void FinishLevel() {
        // Starts from an empty result, so that a test can finish several levels in a row without
        // adding them up.
        hub.ResultService().Reset();
        hub.GameEventService().GrindEvents().FinishGrind({1, 0});
        hub.GameEventService().ShootEvents().FinishAim({1, AimZone::Green});
        hub.GameEventService().ShootEvents().FinishShoot({});
    }
    // Find and Text look below screen, so it must have been set by Show, and the path must lead to
    // an object with the right component.
    Button* Find(const char* path) { return screen->GetTransform().Find(path)->GetComponent<Button>(); }
    std::string Text(const char* path) { return screen->GetTransform().Find(path)->GetComponent<Label>()->text; }

    Ref<ResultScreen> screen;
};

TEST_F(ResultScreenTest, PaysTicketsOnceForRepeatedTaps) {
    FinishLevel();
    const int reward = hub.ResultService().TotalTicketsReward();
    // With a reward of zero, the final comparison could not tell one payment from two or from
    // none.
    ASSERT_GT(reward, 0);
    screen = Show<ResultScreen>(ScreenType::Result);
    Run(2.5);
    EXPECT_EQ(Text("Reward/Amount"), MoneyFormat::GetString(reward));
    // The button shows what the video adds, not the new total.
    EXPECT_EQ(Text("Buttons/GetTicketsVideo/Button/Face/Row/Amount"), "+75");

    Find("Buttons/GetTicketsVideo/NoThanks")->Press();
    Run(0.2);
    // The first tap has already settled the payout, so neither another refusal nor a request for
    // the video may change it. Paying twice would give twice the reward, and accepting the video
    // 75 more.
    Find("Buttons/GetTicketsVideo/NoThanks")->Press();
    Find("Buttons/GetTicketsVideo/Button")->Press();
    Run(0.2);
    EXPECT_EQ(hub.CurrencyService().GetMoney(), reward);
}

TEST_F(ResultScreenTest, VideoIncreasesReward) {
    FinishLevel();
    const int reward = hub.ResultService().TotalTicketsReward();
    screen = Show<ResultScreen>(ScreenType::Result);
    Run(2.5);
    int videos = 0;
    // Adds one only for this screen's placement, so videos counts the rewards reported for it.
    hub.GameEventService().ResultEvents().AdTicketsReceived.Add(
        [&](const std::string& placement) { videos += placement == "result_tickets"; });
    Find("Buttons/GetTicketsVideo/Button")->Press();
    // Clicks are ignored while the video is requested.
    for (const char* control : {"Buttons/GetTicketsVideo/NoThanks", "Buttons/GetTicketsVideo/Button"}) Find(control)->Press();
    Run(1.6);
    // One reward is reported although three presses were made.
    EXPECT_EQ(videos, 1);
    // Declining has no effect while the tickets are counted.
    Find("Buttons/GetTicketsVideo/NoThanks")->Press();
    Run(0.8);
    EXPECT_EQ(hub.CurrencyService().GetMoney(), reward + 75);
}

TEST_F(ResultScreenTest, PaysOnceIfTappedDuringVideo) {
    FinishLevel();
    screen = Show<ResultScreen>(ScreenType::Result);
    Run(2.5);
    // Keeps the test video open until Close is called, so the money can be checked while it is
    // still showing.
    Ostrakit::TestAds::Current().waits = true;
    Find("Buttons/GetTicketsVideo/Button")->Press();
    Find("Buttons/GetTicketsVideo/NoThanks")->Press();
    Find("Buttons/GetTicketsVideo/Button")->Press();
    Run(2);
    // Nothing is paid in advance, neither for the video nor for the refusal tapped during it.
    EXPECT_EQ(hub.CurrencyService().GetMoney(), 0);
    Ostrakit::TestAds::Close();
    Run(2);
    EXPECT_EQ(hub.CurrencyService().GetMoney(), hub.ResultService().TotalTicketsReward() + 75);
}

TEST_F(ResultScreenTest, CanContinueAfterFailedVideo) {
    // With the module locked no real video can step in, so each outcome is handed straight to the
    // button's handler.
    Modules::General::Services::AdvertisingManager()->LockAd(Modules::General::AdModule::RewardedVideo, "test");
    for (const auto result : {AdActionResultType::Skip, AdActionResultType::Error, AdActionResultType::NotAvailable}) {
        SCOPED_TRACE(EnumName(result));
        FinishLevel();
        // Money carries over from one round to the next, so each round compares with its own
        // starting amount.
        const int before = hub.CurrencyService().GetMoney();
        screen = Show<ResultScreen>(ScreenType::Result);
        Run(2.5);
        screen->GetTransform().Find("Buttons/GetTicketsVideo")->GetComponent<CancellableRewardVideoButton>()->OnRewardedVideoShow(result);
        Run(0.5);
        // A failed video pays nothing by itself. The button works again, and the plain reward can
        // still be collected by declining.
        EXPECT_EQ(hub.CurrencyService().GetMoney(), before);
        EXPECT_TRUE(Find("Buttons/GetTicketsVideo/Button")->IsInteractable());
        Find("Buttons/GetTicketsVideo/NoThanks")->Press();
        Run(1);
        EXPECT_EQ(hub.CurrencyService().GetMoney(), before + hub.ResultService().TotalTicketsReward());
    }
}

TEST_F(ResultScreenTest, AbbreviatesAmounts) {
    // Amounts below 10000, negative ones included, stay as they are; larger ones get at most one
    // decimal, and a zero decimal is dropped. The unit is chosen before rounding, so 999999
    // becomes 1000K and not 1M, while 99999 rounds from 99.999 to 100K.
    for (const auto& [amount, text] : std::vector<std::pair<int, std::string>>{{0, "0"},
                                                                               {999, "999"},
                                                                               {9999, "9999"},
                                                                               {10000, "10K"},
                                                                               {12345, "12.3K"},
                                                                               {99999, "100K"},
                                                                               {123456, "123.5K"},
                                                                               {999999, "1000K"},
                                                                               {1000000, "1M"},
                                                                               {1050000, "1M"},
                                                                               {1500000, "1.5M"},
                                                                               {2147483647, "2.1B"},
                                                                               {-12345, "-12345"}})
        EXPECT_EQ(MoneyFormat::GetString(amount), text);
    EXPECT_EQ(MoneyFormat::GetAdditionString(250), "+250");
}

TEST_F(ResultScreenTest, CounterUpdatesWhenCoinsArrive) {
    SceneObject* counter = Instantiate(Resources::Load<SceneObject>("Prefabs/Gui/Common/Gui_Common_TicketsCounter"),
                                       &GameManager::Instance()->GuiRoot()->GetTransform());
    auto* money = counter->GetComponent<AutomaticMoneyCounter>();
    auto* label = counter->GetTransform().Find("Amount")->GetComponent<Label>();
    money->SetFlyAnimationRoot(&GameManager::Instance()->GuiRoot()->GetTransform());
    int finished = 0;
    money->AnimationFinished.Add([&](AutomaticMoneyCounter*) { ++finished; });
    hub.CurrencyService().EarnMoney(40);
    // The coins are still on their way: seven objects hang below the icon, and the label keeps the
    // old amount until they arrive.
    Run(0.4);
    EXPECT_TRUE(money->IsAnimating());
    EXPECT_EQ(counter->GetTransform().Find("Icon")->ChildCount(), 7);
    EXPECT_EQ(label->text, "0");
    Run(1.5);
    EXPECT_EQ(label->text, "40");
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(counter->GetTransform().Find("Icon")->ChildCount(), 0);
    // Spending lowers the label from 40 to 25 and is over within 1.1 s.
    hub.CurrencyService().SpendMoney(15);
    Run(1.1);
    EXPECT_EQ(label->text, "25");
    EXPECT_FALSE(money->IsAnimating());
}

TEST_F(ResultScreenTest, VideoButtonWorksWithoutSkipButton) {
    // Extends the real prefab and clears only its skipButton, so the rest of the button is set up
    // as usual.
    WriteContent("Button.json", R"({ "extends": "Prefabs/Gui/Common/Gui_Common_VideoButton",
                                     "set": { "Mirovane.CancellableRewardVideoButton.skipButton": null } })");
    auto* button =
        Instantiate(Resources::Load<CancellableRewardVideoButton>("Button"), &GameManager::Instance()->GuiRoot()->GetTransform());
    // Switching the component and its object off and on runs their enabling and disabling code
    // with skipButton null. Getting through without an error is the whole test.
    button->SetEnabled(false);
    button->Owner().SetActive(false);
    button->Owner().SetActive(true);
}

TEST_F(ResultScreenTest, VideoButtonWaitsUntilVideoIsAvailable) {
    SceneObject* object = Instantiate(Resources::Load<SceneObject>("Prefabs/Gui/Common/Gui_Common_VideoButton"),
                                      &GameManager::Instance()->GuiRoot()->GetTransform());
    auto* button = object->GetComponent<CancellableRewardVideoButton>();
    button->Initialize("result_tickets");
    std::vector<AdActionResultType> results;
    button->OnRewardedVideoButtonShow.Add([&](CancellableRewardVideoButton*, AdActionResultType result) { results.push_back(result); });
    auto* advertising = Modules::General::Services::AdvertisingManager();
    // Makes the click find no video, which puts the button into its waiting state.
    advertising->LockAd(Modules::General::AdModule::RewardedVideo, "test");
    const Transform* row = object->GetTransform().Find("Button/Face/Row");
    button->PerformClick();
    // Checked before any frame has run, so the click itself must swap the video icon for the
    // loader.
    EXPECT_TRUE(row->Find("Loader")->Owner().IsActive());
    EXPECT_FALSE(row->Find("Video")->Owner().IsActive());
    Run(4.5);
    EXPECT_EQ(row->Find("Loader/Counter")->GetComponent<Label>()->text, "5");
    // Another click during the wait must not restart the countdown, so the counter stays at 5.
    button->PerformClick();
    EXPECT_EQ(row->Find("Loader/Counter")->GetComponent<Label>()->text, "5");
    // 10.5 s have now passed since the first click, and the counter is gone although the button is
    // still waiting for a video.
    Run(6);
    EXPECT_FALSE(row->Find("Loader/Counter")->Owner().IsActive());
    advertising->UnlockAd(Modules::General::AdModule::RewardedVideo, "test");
    Run(2);
    // Two clicks lead to three results: the success comes without another click, once the module
    // is unlocked.
    EXPECT_EQ(results, (std::vector{AdActionResultType::NotAvailable, AdActionResultType::NotAvailable, AdActionResultType::Success}));
    EXPECT_TRUE(row->Find("Video")->Owner().IsActive());
    EXPECT_FALSE(row->Find("Loader")->Owner().IsActive());
}
