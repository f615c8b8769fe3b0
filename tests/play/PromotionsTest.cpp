/*
 * Runs the game against a local HTTP server that plays both the promotion API and the host of the
 * ad files, and checks what the player sees and what the ad callback reports. The constructor
 * registers the media and points the game at the server through environment variables; Begin then
 * publishes the list of promotions, starts the game and waits until both kinds of ad are ready. A
 * test must therefore change replies, windows or content files before it calls Begin. After that
 * it steps the game, taps objects by their path and inspects views or results. Downloads need real
 * time, while buttons and videos follow game time, so there are two ways of waiting.
 */
#include <fstream>
#include <nlohmann/json.hpp>
#include <thread>

#include "ads/crosspromo/CrossPromoService.h"
#include "ads/crosspromo/InGameVideoViewController.h"
#include "engine/base/Json.h"
#include "engine/net/Internet.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/resources/Resources.h"
#include "framework/Services.h"
#include "framework/abstraction/AbTest.h"
#include "platform/TestServer.h"
#include "play/Play.h"

using namespace CrossPromo;
using Engine::Json;

/// Ads for our other games, from a local server.
class PromotionsTest : public EngineTest {
protected:
    // Takes the file from the first resource folder that has it, so the order of Folders() decides
    // between duplicates. If none has it, the result is an empty string and no error.
    static std::string ReadContent(const std::string& path) {
        for (const auto& folder : Engine::Resources::Folders())
            if (std::ifstream file{folder / path, std::ios::binary}) return {std::istreambuf_iterator<char>(file), {}};
        return {};
    }
    // The parameter is a vector rather than an initializer list, so a test can also assemble the
    // arts step by step, as SkipsPagesThatCannotBeShown does.
    static Json Promotion(std::vector<Json> arts) {
        return {
            {"AppName", "Piggy Hop"}, {"StoreId", "com.piggy"}, {"AppBundleId", "com.piggy"}, {"PromotionName", "Piggy"}, {"Arts", arts}};
    }
    // The address is absolute, made from the test server's own URL plus the path, and has to match
    // a path given to SetReplies.
    Json Art(const char* type, const char* path) const { return {{"ContentType", type}, {"PortraitUrl", server.Url() + path}}; }

    // The environment is set here because the game is only started later, in Begin.
    PromotionsTest() {
        ::setenv("MIROVANE_SERVER", server.Url().c_str(), 1);
        ::setenv("MIROVANE_CROSSPROMO_SECRET_KEY", "secret", 1);
        // Begin copies this list into the reply, so changes made after Begin have no effect on the
        // running game.
        windows = {Promotion({Art("VIDEO", "/film.mp4")})};
        server.SetReplies("/film.mp4", {{.body = ReadContent("Videos/PiggyHop.mp4")}});
        server.SetReplies("/end.jpg", {{.body = ReadContent("Videos/PiggyHop_EndCard.png")}});
        server.SetReplies("/page.html", {{.body = ReadContent("Pages/promo.html")}});
    }
    // Environment variables belong to the whole process and would otherwise still be set for the
    // tests that follow. The members are destroyed after this body, in reverse order: first the
    // game, last the server it talks to.
    ~PromotionsTest() override {
        ::unsetenv("MIROVANE_SERVER");
        ::unsetenv("MIROVANE_CROSSPROMO_SECRET_KEY");
    }
    // The reply has to be in place before the game starts and asks for it. The interstitial arts
    // become one promotion, while the windows get their own list. Returning only when both ad
    // types are available lets a test call ShowAd straight away.
    void Begin(std::vector<Json> interstitial, int level = 2) {
        const Json body{{"xPromo_Inter", {Promotion(interstitial)}}, {"xPromo_Window", windows}};
        server.SetReplies("/api/promotions/v2/grouped", {{.body = body.dump()}});
        Engine::Graphics::Start(false);
        game = std::make_unique<Play>(Play::Options{.level = level});
        RunUntil([] { return Play::State() == Mirovane::GameStateType::Grinding; });
        game->WaitForGrinding();
        RunUntil([] { return CrossPromoService::Instance().IsAdAvailable(AdType::Interstitial); });
        RunUntil([] { return CrossPromoService::Instance().IsAdAvailable(AdType::InGameVideo); });
    }
    /// Also waits in real time, for the server.
    void RunUntil(const std::function<bool()>& condition) {
        // Gives up after 5000 rounds of at least 2 ms, so after 10 seconds or more of real time.
        // Stepping alone would race through game time before the server's answer arrives.
        for (int i = 0; i < 5000 && !condition(); ++i) {
            game->Step();
            std::this_thread::sleep_for(std::chrono::milliseconds(2));
        }
        // Evaluates the condition once more after the loop, so it must not have side effects and
        // must still hold on a second call. A failed assertion leaves only this function; the
        // calling test goes on.
        ASSERT_TRUE(condition());
    }

    // Declared before the game so that it outlives it.
    TestServer server;
    std::vector<Json> windows;  // promotions for the video windows
    std::unique_ptr<Play> game;
};

TEST_F(PromotionsTest, ShowsVideoThenPageThenEndCard) {
    Begin({Art("VIDEO", "/film.mp4"), Art("PLAYABLE", "/page.html"), Art("IMAGE", "/end.jpg")});
    game->Run(1);  // until the loading screen is gone
    // Leaves the top 80 of 960 pixels to the notch. The check below expects the button's centre
    // under 880 / 960, about 0.917, with y counted from the bottom.
    Engine::Screen::SetSafeArea({0, 0, 540, 880});
    std::vector<AdImpressionResult> results;
    CrossPromoService::Instance().ShowAd(AdType::Interstitial, [&](const AdImpressionResult& result) { results.push_back(result); });
    game->StartFilmstrip(0.5);
    game->Run(3.5);
    // The skip button has to appear between 3.5 and 4.5 seconds of game time: the first tap must
    // find nothing, the second must succeed.
    EXPECT_FALSE(game->TapObject("InterstitialView/SkipButton"));
    game->Run(1);
    EXPECT_LT(Play::TapPositionOf(*Play::Find("InterstitialView/SkipButton")).value().y, 880.0f / 960) << "is under the notch";
    EXPECT_TRUE(game->TapObject("InterstitialView/SkipButton"));
    RunUntil([] { return Play::Find("AdWebView/Page"); });
    game->Run(1.5);
    // The close button over the page is delayed too: it is still missing after 1.5 seconds and
    // there after 2.5.
    EXPECT_FALSE(Play::Find("InterstitialView/CloseButton"));
    game->Run(1);
    EXPECT_TRUE(Play::Find("InterstitialView/CloseButton"));  // the page itself may not have one
    // Pixel row 857 is counted from the top of the picture, but taps count from the bottom: 1 -
    // 857 / 960 is about 0.107.
    game->Tap({0.5f, 1 - 857.0f / 960});                      // "No thanks"
    game->Run(1);
    EXPECT_TRUE(Play::Find("InterstitialView/BannerImage"));
    game->SaveFilmstrip("ads_promotion");
    // The callback must wait for the end of the whole sequence and then run exactly once, although
    // three arts were shown.
    EXPECT_TRUE(results.empty());
    EXPECT_TRUE(game->TapObject("InterstitialView/CloseButton"));
    game->Run(0.2);
    ASSERT_EQ(results.size(), 1u);
    EXPECT_FALSE(results[0].IsWatched);
    EXPECT_FALSE(results[0].IsClicked);
    EXPECT_FALSE(Play::Find("InterstitialView"));
}

TEST_F(PromotionsTest, ReportsVideoAsWatchedAfterPageAndEndCard) {
    Begin({Art("VIDEO", "/film.mp4"), Art("PLAYABLE", "/page.html"), Art("IMAGE", "/end.jpg")});
    game->Run(1);
    // Changed after the game has started but before ShowAd, so that the settings apply to this ad.
    auto* remote = Modules::General::Services::AbTestService()->GetTestData<CrossPromoAbTestData>();
    // A looped video doesn't move on by itself after its 8.5 seconds, so the store button is still
    // there to tap. Without closing on click, that tap leads on to the page instead of ending the
    // ad.
    remote->xPromoInterstitialIsVideoLooped = true;
    remote->xPromoInterstitialCloseOnCLick = false;
    std::vector<AdImpressionResult> results;
    CrossPromoService::Instance().ShowAd(AdType::Interstitial, [&](const AdImpressionResult& result) { results.push_back(result); });
    game->Run(10);  // 1.5 s longer than the video
    EXPECT_TRUE(game->TapObject("InterstitialView/OpenStoreButton"));
    RunUntil([] { return Play::Find("AdWebView/Page"); });
    game->Run(0.5);
    // Row 760 from the top, so about 0.208 from the bottom.
    game->Tap({0.5f, 1 - 760.0f / 960});  // the page's link to the store
    game->Run(0.5);
    EXPECT_FALSE(Play::Find("AdWebView"));  // otherwise it would cover the end card
    EXPECT_TRUE(game->TapObject("InterstitialView/CloseButton"));
    game->Run(0.2);
    ASSERT_EQ(results.size(), 1u);
    // The video ran to its end before the tap, and neither the page nor the end card may reset
    // that. In the previous test, the skipped video gives false for both values.
    EXPECT_TRUE(results[0].IsWatched);
    EXPECT_TRUE(results[0].IsClicked);
}

TEST_F(PromotionsTest, VideoClosedNearItsEndCountsAsWatched) {
    Begin({Art("VIDEO", "/film.mp4")});
    game->Run(1);
    // Closes the video just after 70 % of its length and then just after 80 %. Only the second may
    // count as watched, so the limit has to lie between them.
    for (const bool isNearEnd : {false, true}) {
        // The first pass uses up an ad, so the second has to wait until another one is ready.
        RunUntil([] { return CrossPromoService::Instance().IsAdAvailable(AdType::Interstitial); });
        AdImpressionResult result;
        CrossPromoService::Instance().ShowAd(AdType::Interstitial, [&](const AdImpressionResult& value) { result = value; });
        const auto* player = Play::Find("InterstitialView/VideoPlayer")->GetComponent<AdVideoPlayer>();
        RunUntil([&] { return player->Progress() > (isNearEnd ? 0.8f : 0.7f); });
        // A lone video has a close button, where a video followed by other arts has a skip button.
        EXPECT_TRUE(game->TapObject("InterstitialView/CloseButton"));
        game->Run(0.2);
        EXPECT_EQ(result.IsWatched, isNearEnd);
    }
}

TEST_F(PromotionsTest, PlaysVideoAfterPageIfTemplateSaysSo) {
    std::string view = ReadContent("InterstitialPromo/InterstitialView.json");
    // The template lists the parts in the order in which they are shown. If this exact text is no
    // longer in it, find returns npos and replace throws, so the test can't pass by accident with
    // the usual order.
    const std::string order = R"("Video", "PlayableAd")";
    // Has to be written before Begin starts the game.
    WriteContent("InterstitialPromo/InterstitialView.json", view.replace(view.find(order), order.size(), R"("PlayableAd", "Video")"));
    Begin({Art("VIDEO", "/film.mp4"), Art("PLAYABLE", "/page.html")});
    game->Run(1);
    CrossPromoService::Instance().ShowAd(AdType::Interstitial);
    RunUntil([] { return Play::Find("AdWebView/Page"); });
    game->Run(0.5);
    game->Tap({0.5f, 1 - 857.0f / 960});  // "No thanks"
    RunUntil([] { return Play::Find("InterstitialView/VideoPlayer")->GetComponent<AdVideoPlayer>()->IsPlaying(); });
}

TEST_F(PromotionsTest, SkipsPagesThatCannotBeShown) {
    // A page of 20,000 characters without any markup, which the game refuses with the log message
    // expected below.
    server.SetReplies("/long.html", {{.body = std::string(20'000, 'x')}});
    // Without the film, the bad page is the first thing to show; with it, the page comes after the
    // video. The film is added last but still plays first, so the order in the reply doesn't
    // matter.
    for (const bool hasFilm : {false, true}) {
        std::vector<Json> arts{Art("PLAYABLE", "/long.html"), Art("IMAGE", "/end.jpg")};
        if (hasFilm) arts.push_back(Art("VIDEO", "/film.mp4"));
        // Begin alone wouldn't do this: make_unique creates the new game before the assignment
        // releases the old one.
        game = nullptr;  // must end before the next one starts
        Begin(arts);
        game->Run(1);
        ExpectLog("The page cannot be shown");
        CrossPromoService::Instance().ShowAd(AdType::Interstitial);
        // Tapping is a side effect, so this uses the game's own RunUntil instead of the fixture's,
        // which calls its condition again at the end.
        EXPECT_TRUE(!hasFilm || game->RunUntil([&] { return game->TapObject("InterstitialView/SkipButton"); }));
        RunUntil([] {
            const Engine::SceneObject* endCard = Play::Find("InterstitialView/BannerImage");
            // The end card's object can exist before its picture has been downloaded, so the
            // texture is checked as well.
            return endCard && endCard->GetComponent<Engine::RawImage>()->texture;
        });
    }
}

TEST_F(PromotionsTest, VideoWindowClosesOnFirstTouch) {
    server.SetReplies("/film.mp4", {{.body = ReadContent("Videos/PiggyHop.mp4"), .delay = 2}});  // the level starts before
    Begin({Art("IMAGE", "/end.jpg")}, 4);
    // The video arrives too late for the running level, so the window stays hidden until the next
    // one.
    EXPECT_FALSE(Play::Find("Promo/Window")->GetComponent<InGameVideoViewController>()->IsVisible());
    game->PlayLevel();
    game->NextLevel();
    Engine::SceneObject* promo = Play::Find("Promo");
    auto* window = Play::Find("Promo/Window")->GetComponent<InGameVideoViewController>();
    EXPECT_TRUE(game->RunUntil([&] { return window->IsPlaying(); }, 3));
    game->Run(0.8);
    game->SavePicture("ads_window");

    // Another window waits for the same video.
    Engine::SceneObject* second = Engine::Instantiate(&window->Owner(), &promo->GetTransform());
    auto* other = second->GetComponent<InGameVideoViewController>();
    other->Play();
    game->Run(1);
    EXPECT_EQ(other->Status(), InGameVideoViewStatus::WaitingForAdAvailable);
    second->SetActive(false);
    second->SetActive(true);  // still waits if it is shown again immediately
    other->Play();
    game->Run(1);
    EXPECT_EQ(other->Status(), InGameVideoViewStatus::WaitingForAdAvailable);
    // Only one window shows the video at a time. Hiding the first one gives it up, and the waiting
    // one must then start by itself, without another Play.
    window->Owner().SetActive(false);
    EXPECT_TRUE(game->RunUntil([&] { return other->IsPlaying(); }, 10));

    game->Press(Middle);
    game->Run(0.6);
    EXPECT_FALSE(second->IsActive());
    EXPECT_EQ(other->Status(), InGameVideoViewStatus::NoAdAvailable);
    EXPECT_FALSE(CrossPromoService::Instance().GetAdSource(AdType::InGameVideo)->IsShowing());
}

TEST_F(PromotionsTest, VideoWindowsSkipBrokenVideo) {
    server.SetReplies("/broken.mp4", {{.body = "<html>"}});
    // Placed in front of the good promotion, so the windows come across the broken one first.
    windows.insert(windows.begin(), Promotion({Art("VIDEO", "/broken.mp4")}));
    Begin({Art("IMAGE", "/end.jpg")}, 1);  // the first level has no menu, but a video window
    Engine::SceneObject* promo = Play::Find("Promo");
    auto* one = Play::Find("Promo/Window")->GetComponent<InGameVideoViewController>();
    // With the parent hidden, the second window can be created without starting; both then start
    // together when the parent is shown again.
    promo->SetActive(false);
    auto* two =
        Engine::Instantiate(Engine::Resources::Load<InGameVideoViewController>("Prefabs/Cards/VideoWindow"), &promo->GetTransform());
    promo->SetActive(true);
    // After a failure, the next video only starts on request. On a slow machine, the first window may already have failed
    // before it was hidden; then the next video starts immediately.
    RunUntil([&] { return one->IsReady() || one->IsPlaying(); });
    // The second window asks first on purpose: it still has to wait while the first one has the
    // video.
    two->Play();
    one->Play();
    game->Run(1);
    EXPECT_TRUE(one->IsPlaying());
    EXPECT_EQ(two->Status(), InGameVideoViewStatus::WaitingForAdAvailable);
    one->Owner().SetActive(false);
    RunUntil([&] { return two->IsReady(); });
    two->Play();
    EXPECT_TRUE(two->IsPlaying());
    bool isClosed = false;
    // Added before the window is destroyed, because even then the listeners must hear that the ad
    // has ended.
    two->AdClosed.Add([&](auto*, const AdImpressionResult&) { isClosed = true; });
    Destroy(&two->Owner());
    game->Step();
    EXPECT_TRUE(isClosed);
}
