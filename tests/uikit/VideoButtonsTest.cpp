/*
 * Tests buttons that offer a reward for watching a video: what they display while none is
 * available, which results they report and which of them a placement makes visible. Make() builds
 * a button object with all named parts and remembers it as root, on which Click() and Display()
 * then work. The ads member plays the part of the ad service: tests set its answers before a click
 * and read back the placements that were requested. Initialize() has to come before the clicks.
 */
#include "engine/EngineTest.h"
#include "engine/resources/Resources.h"
#include "uikit/KitServices.h"
#include "uikit/video/CompositeRewardedVideoButton.h"
#include "uikit/video/RewardedVideoPlacements.h"

using namespace Engine;
using namespace Modules::UiKit;
using enum AdActionResultType;
// EnumName() still gives "Error" for it, as the expected results below show.
constexpr AdActionResultType Failure = AdActionResultType::Error;
using enum RewardedVideoShowingAdsState;

class VideoButtonsTest : public EngineTest {
protected:
    // Builds a template with four buttons, an icon, a loader and a counter for any button class.
    // The extra fields are appended right after the last member, so they must be empty or begin
    // with a comma.
    template <class T>
    T* Make(const std::string& fields) {
        const std::string file = "Video" + std::to_string(++count);
        // Each part ends with a comma, which is valid because the icon always follows in the list.
        std::string parts;
        for (const char* name : {"Reward", "Skip", "Free", "Composite"})
            parts += std::string(R"({ "name": ")") + name + R"(", "rect": {}, "components": [{ "class": "Engine.Button" }] },)";
        WriteContent(
            file + ".json",
            R"({ "rect": {}, "components": [{ "class": ")" + TypeOf<T>().FullName() + R"(", "rewardButton": "Reward",
              "videoImageComponent": "Icon", "advertisingLoaderComponent": "Loader", "counter": "Counter")" +
                fields + R"( }],
            "children": [)" +
                parts +
                R"({ "name": "Icon" }, { "name": "Loader" }, { "name": "Counter", "rect": {}, "components": [{ "class": "Engine.Label" }] }] })");
        T* button = Instantiate(Resources::Load<T>(file));
        // The helpers work on the button made last; an earlier one can no longer be reached
        // through them.
        root = &button->GetTransform();
        return button;
    }
    void Click(const char* name) { root->Find(name)->GetComponent<Button>()->Press(); }
    /// What the button displays: the icon, or the loading indicator and the countdown.
    std::string Display() const {
        // The counter's text is added whenever the counter is active, even next to the icon, so
        // "icon9" is a regular result.
        const auto isShown = [this](const char* name) { return root->Find(name)->Owner().IsActive(); };
        return std::string(isShown("Icon") ? "icon" : "") + (isShown("Loader") ? "loader" : "") +
               (isShown("Counter") ? root->Find("Counter")->GetComponent<Label>()->text : "");
    }
    KitTest::Ads ads;
    // Null until the first Make(), so Click() and Display() must not be called before it.
    Transform* root = nullptr;
    int count = 0;
};

// A click without an available video starts a countdown, during which the button waits for one.
// The second click makes another request, and reports another result, but leaves the countdown at
// 5.
TEST_F(VideoButtonsTest, WaitsForVideoThenShowsIt) {
    auto* button = Make<RewardedVideoAdvertisingButton>(R"(, "skipButton": "Skip")");
    std::string results;
    button->OnRewardedVideoButtonShow.Add([&](AdActionResultType result) { results += EnumName(result) + " "; });
    button->Initialize(RewardedVideoPlacements::Gallery);
    ads.result = NotAvailable;
    Click("Reward");
    EXPECT_EQ(Display(), "loader9");
    Run(4.5);
    EXPECT_EQ(Display(), "loader5");
    Click("Reward");  // doesn't restart the countdown
    EXPECT_EQ(Display(), "loader5");
    // No click follows: the waiting button notices the video in the next frame and requests it by
    // itself. That accounts for the third placement and the Success.
    ads.isAvailable = true;
    ads.result = Success;
    RunFrames(1);
    EXPECT_EQ(Display(), "icon9");
    EXPECT_EQ(ads.requestedPlacements, "GalleryReward GalleryReward GalleryReward ");
    EXPECT_EQ(results, "NotAvailable NotAvailable Success ");

    ads.isAvailable = false;
    ads.result = Failure;
    Click("Reward");
    // Outlasts the countdown. The counter disappears, but the loader stays, as the button is still
    // waiting.
    Run(10.1);
    EXPECT_EQ(Display(), "loader");
    // Ends the waiting. A video that becomes available afterwards is no longer requested, so
    // results don't change.
    button->StopRewardRequest();
    ads.isAvailable = true;
    Run(1);
    EXPECT_EQ(results, "NotAvailable NotAvailable Success Error ");
    Click("Skip");
    EXPECT_TRUE(Display().starts_with("icon"));
}

// The service announces a video, yet every request fails. The countdown must go on from attempt to
// attempt: after 4.5 s it shows 5, the same as when no video is announced, instead of starting at
// 9 again.
TEST_F(VideoButtonsTest, CountsDownWhileAnnouncedVideosFail) {
    Make<SingleRewardedVideoButton>("")->Initialize("Place");
    ads.isAvailable = true;
    ads.result = NotAvailable;
    Click("Reward");
    Run(4.5);
    EXPECT_EQ(Display(), "loader5");
}

TEST_F(VideoButtonsTest, ReportsEveryResult) {
    auto* button = Make<SingleRewardedVideoButton>("");
    std::vector<AdActionResultType> results;
    button->OnSingleRewardedVideoButtonShow.Add([&](AdActionResultType result) { results.push_back(result); });
    button->Initialize("Place");
    // The result must arrive during the click, since no frame runs in the loop. Only NotAvailable
    // and Failure make the button wait; after Skip or NoInternet it shows its icon.
    for (const AdActionResultType result : {Success, Skip, NoInternet, NotAvailable, Failure}) {
        ads.result = result;
        Click("Reward");
        EXPECT_EQ(results.back(), result);
        EXPECT_EQ(Display(), result == Failure || result == NotAvailable ? "loader9" : "icon9");
    }
    EXPECT_EQ(results.size(), 5u);
    // A press on a disabled button reports nothing, so the count stays at 5.
    button->SetInteractable(false);
    Click("Reward");
    EXPECT_EQ(results.size(), 5u);
}

// The simple button has no reference to the Composite object, which therefore stays visible in
// each of its rows. The composite button shows Composite in place of Skip when there is nothing to
// watch, and hides Skip with a free reward.
TEST_F(VideoButtonsTest, PlacementDeterminesVisibleButtons) {
    const std::string simple =
        R"(, "freeRewardButton": "Free", "rewardButtonComponent": "Reward", "secondaryButtonComponent": "Skip", "freeRewardButtonComponent": "Free")";
    const std::string composite = simple + R"(, "compositeSkipButton": "Composite", "compositeSkipButtonComponent": "Composite")";
    const auto shown = [this] {
        std::string names;
        for (const char* name : {"Reward", "Skip", "Free", "Composite"})
            if (root->Find(name)->Owner().IsActive()) names += std::string(name) + " ";
        return names;
    };
    for (const auto& [state, buttons, compositeButtons] : {std::tuple(None, "Skip Composite ", "Composite "),
                                                           {Rewarded, "Reward Skip Composite ", "Reward Skip "},
                                                           {FreeReward, "Free Composite ", "Free "}}) {
        // Set before Initialize(), after which the visible buttons are checked without running a
        // frame.
        ads.settings.showAdsState = state;
        Make<RewardedVideoButton>(simple)->Initialize("Place");
        EXPECT_EQ(shown(), buttons) << EnumName(state);
        Make<CompositeRewardedVideoButton>(composite)->Initialize("Place");
        EXPECT_EQ(shown(), compositeButtons) << EnumName(state);
    }
}

TEST_F(VideoButtonsTest, FreeRewardNeedsNoVideo) {
    auto* button = Make<CompositeRewardedVideoButton>(R"(, "freeRewardButton": "Free", "compositeSkipButton": "Composite")");
    // The state comes first, then the reward, which the callback receives with each result.
    ads.settings = {FreeReward, 3};
    button->Initialize("Place");
    std::string events;
    button->OnRewardedVideoButtonShow.Add([&](RewardedVideoShowingAdsState state, AdActionResultType result, float reward) {
        events += EnumName(state) + " " + EnumName(result) + " " + std::to_string(static_cast<int>(reward)) + "; ";
    });
    button->OnSkipButtonClick.Add([&] { events += "skip; "; });
    Click("Free");
    // Checked before the next click, because only the free reward does without a request. Clicking
    // Reward reports the Rewarded state, although the placement's own state is FreeReward.
    EXPECT_EQ(ads.requestedPlacements, "");
    Click("Reward");
    Click("Composite");
    EXPECT_EQ(events, "FreeReward Success 3; Rewarded Success 3; skip; ");
}
