#include <nlohmann/json.hpp>

#include "ads/AdsTest.h"
#include "ads/crosspromo/AppsFlyerCrossPromoTracker.h"
#include "ads/crosspromo/CrossPromoAdvertisingServiceImplementor.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"
#include "engine/net/Internet.h"
#include "engine/render/Screen.h"
#include "engine/store/Files.h"
#include "framework/prefs/CustomPrefStore.h"
#include "platform/TestServer.h"
#include "platform/analytics/KxAppsFlyerManager.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/http/Servers.h"

using namespace Engine;
using namespace CrossPromo;
using Modules::General::KxAppsFlyerManager;
using testing::ElementsAre;

/// Uses a server with promotions, and one of a third party with their media files.
class CrossPromoTest : public AdsTest {
protected:
    CrossPromoTest() {
        Http::Servers::SetBase(server.Url());
        ::setenv("MIROVANE_CROSSPROMO_SECRET_KEY", "secret", 1);
        KxAppsFlyerManager::SetUserConsent(true);
    }
    ~CrossPromoTest() override { ::unsetenv("MIROVANE_CROSSPROMO_SECRET_KEY"); }

    static Json Art(const char* type, const std::string& url) { return {{"ContentType", type}, {"PortraitUrl", url}}; }
    static Json Promotion(const std::string& name, int priority, std::vector<Json> arts, const std::string& deepLink = "") {
        return {{"AppName", name},
                {"AppBundleId", name},
                {"StoreId", name + " id"},
                {"PromotionName", name},
                {"appdeeplink", deepLink},
                {"Priority", priority},
                {"MediaSource", "af_cross_promotion"},
                {"CurrentAppId", "app0"},
                {"Arts", arts}};
    }
    /// Sets the server's replies: `before`, then the promotions. Ad types without promotions are omitted.
    void Offer(std::vector<Json> interstitials, std::vector<Json> windows = {}, std::vector<TestServer::Reply> before = {}) {
        Json body;
        if (!interstitials.empty()) body["xPromo_Inter"] = interstitials;
        if (!windows.empty()) body["xPromo_Window"] = windows;
        before.push_back({.body = body.dump()});
        server.SetReplies("/api/promotions/v2/grouped", before);
    }
    void Start() {
        Screen::SetSize(540, 960);
        implementor =
            std::make_unique<CrossPromoAdvertisingServiceImplementor>(player, data, std::make_shared<AppsFlyerCrossPromoTracker>());
        implementor->OnServiceInitialized().Add([this](auto*, InitializationStatus status) { started = status; });
        implementor->Initialize();
        EXPECT_EQ(started, InitializationStatus::Success);
    }
    CrossPromoService& Service() { return CrossPromoService::Instance(); }
    bool WaitFor(AdType type) {
        return RunUntil([&] { return Service().IsAdAvailable(type); });
    }
    static std::vector<std::string> FilesOf(const std::filesystem::path& folder) {
        std::vector<std::string> names;
        for (const auto& file : Files::FindFiles(folder)) names.push_back(file.extension());
        return names;
    }

    TestServer server, mediaServer;
    const std::shared_ptr<FakePlayer> player = std::make_shared<FakePlayer>();
    const std::shared_ptr<CrossPromoAbTestData> data = std::make_shared<CrossPromoAbTestData>();
    std::unique_ptr<CrossPromoAdvertisingServiceImplementor> implementor;
    std::optional<InitializationStatus> started;
};

TEST_F(CrossPromoTest, RetriesUntilPromotionsArrive) {
    mediaServer.SetReplies("/one.mp4", {{.body = "film"}});
    Offer({Promotion("One", 1, {Art("VIDEO", mediaServer.Url() + "/one.mp4")})}, {}, {{.code = 500}, {.code = 500}, {.code = 500}});
    const double start = Time::RealSinceStart();
    std::vector<double> times;
    Start();
    RunUntil([&] {
        if (server.Requests().size() > times.size()) times.push_back(Time::RealSinceStart() - start);
        return Service().IsAdAvailable(AdType::Interstitial);
    });
    ASSERT_EQ(times.size(), 4u);
    // Retries after 1, 2 and 4 seconds.
    EXPECT_GE(times[1] - times[0], 0.99 - 0.2);
    EXPECT_GE(times[2] - times[1], 1.99 - 0.2);
    EXPECT_GE(times[3] - times[2], 3.99 - 0.2);

    const TestServer::Request request = server.Requests().front();
    EXPECT_THAT(request.query,
                testing::StartsWith("countryCode=US&width=540&height=960&uaCampaignName=DadavezOruru&idfv=&idKey=advertising_id&idValue="));
    EXPECT_EQ(request.Header("Authorization"), "Basic Y29tLm1pcm92YW5lLmdyaW5kZXI6c2VjcmV0");
    EXPECT_EQ(mediaServer.Requests().front().Header("Authorization"), "");  // third parties don't get our key
}

TEST_F(CrossPromoTest, SkipsPromotionsThatCannotBeShown) {
    Ostrakit::PhoneSettings::Instance().installedGames = {"com.two"};
    mediaServer.SetReplies("/three.html", {{.body = "<html></html>"}});
    Offer({Promotion("Three", 3, {Art("PLAYABLE", mediaServer.Url() + "/three.html")}),
           Promotion("Two", 2, {Art("IMAGE", mediaServer.Url() + "/two.jpg")}, "com.two"),
           Promotion("One", 1, {Art("VIDEO", mediaServer.Url() + "/one.mp4"), Art("IMAGE", mediaServer.Url() + "/one.jpg")})},
          {Promotion("Window", 1, {Art("IMAGE", ""), Art("VIDEO", mediaServer.Url() + "/one.mp4")})});
    Start();
    ASSERT_TRUE(WaitFor(AdType::Interstitial));
    std::vector<std::string> requested;
    for (const auto& request : mediaServer.Requests()) requested.push_back(request.path);
    EXPECT_THAT(requested, testing::Each(testing::AnyOf("/one.mp4", "/one.jpg", "/three.html")));  // "Two" is already installed
    EXPECT_EQ(requested.back(), "/three.html");
    EXPECT_FALSE(Service().IsAdAvailable(AdType::InGameVideo));
}

TEST_F(CrossPromoTest, CanDisconnectWhileConnecting) {
    ApiClient::V2::ApiClient client(server.Url(), "id", "key");
    client.Connecting.Add([](ApiClient::IApiClient* sender) { sender->Disconnect(); });
    client.Connect();
    EXPECT_EQ(client.Status(), ConnectionStatus::Disconnected);
    Run(1);
    EXPECT_TRUE(server.Requests().empty());
}

TEST_F(CrossPromoTest, IsNotSupportedWithoutServer) {
    Http::Servers::SetBase("");
    ::unsetenv("MIROVANE_CROSSPROMO_SECRET_KEY");
    EXPECT_THAT([] { CrossPromoSettings::Instance().CreateApiClient(); }, testing::ThrowsMessage<Error>("Endpoint is null or empty."));
    Start();
    EXPECT_FALSE(Service().IsInitialized());
    Service().ReloadWaterfall();
    AdImpressionResult result;
    Service().ShowAd(AdType::Interstitial, [&](const AdImpressionResult& value) { result = value; });
    EXPECT_EQ(result.Status, AdImpressionStatus::NotSupported);
    EXPECT_EQ(result.Placement, "Interstitial");
}

TEST_F(CrossPromoTest, ClicksOpenStoreAndAreTracked) {
    AppsFlyerCrossPromoTracker tracker;
    Modules::General::ICrossPromoAdData ad;
    ad.StoreId = "com.example?one";
    ad.CurrentAppId = "app0";
    ad.MediaSource = "af";
    tracker.TrackClickAndOpenStore(ad, "MainMenu", "1");
    ASSERT_TRUE(RunUntil([&] { return !server.Requests().empty(); }));
    const TestServer::Request click = server.Requests().front();
    EXPECT_EQ(click.path, "/click/com.example?one");
    EXPECT_THAT(click.query, testing::StartsWith("pid=af&c=&af_c_id=&af_ad=&af_siteid=app0&af_sub1=1&af_sub2=MainMenu&af_sub5=app0&"));
    EXPECT_THAT(Internet::OpenedAddresses(), ElementsAre("market://details?id=com.example?one"));
}

TEST_F(CrossPromoTest, SendsNoAdvertisingIdWithoutConsent) {
    Modules::General::CustomPrefStore::SetBool("is_user_consent_available", false);
    Offer({});
    Start();
    AppsFlyerCrossPromoTracker().TrackClickAndOpenStore({}, "MainMenu", "1");
    ASSERT_TRUE(RunUntil([&] { return server.Requests().size() >= 2; }));
    for (const TestServer::Request& request : server.Requests())
        EXPECT_TRUE(request.query.ends_with("&idValue=") || request.query.ends_with("&advertising_id=")) << request.query;
}

// ---- cache

class ContentProviderTest : public CrossPromoTest {
protected:
    /// Downloads directly from the server.
    class Client final : public Object, public ApiClient::IApiClient {
    public:
        ConnectionStatus Status() const override { return ConnectionStatus::Connected; }
        void Connect() override {}
        void Disconnect() override {}
        Task<ApiClient::ConfigurationPtr> GetAdSourcesConfigurationAsync(CancellationToken) override { co_return nullptr; }
        Task<Http::DownloadFileResponse> DownloadFileAsync(std::string url, std::string path, std::optional<std::string> eTag,
                                                           CancellationToken token) override {
            const auto request = std::make_shared<Http::DownloadFileRequest>(url, path, eTag, token);
            queue.Enqueue(request);
            return request->Task();
        }

    private:
        Http::DownloadingQueue queue{std::make_shared<Http::MotorHttpClient>("http://127.0.0.1")};
    };
    const std::filesystem::path root = Program::DataFolder() / "xpromo-cache";
    const std::shared_ptr<Client> client = std::make_shared<Client>();
    std::optional<ContentProvider> provider;

    void Open(const ContentProvider::MakeFolder& makeFolder = {}) {
        Program::Saving().Raise();
        provider.reset();
        provider.emplace(root, client, makeFolder);
    }
    ContentFilePtr Get(const std::string& path) {
        const Task<ContentFilePtr> task = provider->RequestFileAsync(server.Url() + path, "mp4", "Interstitial", {});
        return Finish(task).Result();
    }
    static void Wait(double days) { Time::SkipWallClock(TimeSpan::FromDays(days)); }
};

TEST_F(ContentProviderTest, DownloadsFileOnceAndRevalidatesAfterTwoDays) {
    server.SetReplies("/a", {{.body = "first", .headers = {{"ETag", "\"v1\""}}}, {.code = 304}, {.body = "second"}});
    Open();
    Task<ContentFilePtr> one = provider->RequestFileAsync(server.Url() + "/a", "mp4", "Interstitial", {});
    Task<ContentFilePtr> two = provider->RequestFileAsync(server.Url() + "/a", "mp4", "Interstitial", {});
    ContentFilePtr first = Finish(one).Result();
    EXPECT_EQ(Finish(two).Result(), first);
    one = two = {};
    EXPECT_EQ(first->Path.parent_path(), root / "data/Interstitial/mp4");
    EXPECT_EQ(Get("/a"), first);
    EXPECT_EQ(server.Requests("/a").size(), 1u);

    Wait(3);
    EXPECT_EQ(Get("/a"), first);
    EXPECT_EQ(server.Requests("/a").back().Header("If-None-Match"), "v1");
    Wait(3);
    const ContentFilePtr second = Get("/a");
    EXPECT_EQ(Files::ReadText(second->Path), "second");
    EXPECT_TRUE(std::filesystem::exists(first->Path));  // may still be in use
    const std::filesystem::path old = first->Path;
    first = nullptr;
    EXPECT_FALSE(std::filesystem::exists(old));
    EXPECT_EQ(Get("/missing"), nullptr);
}

TEST_F(ContentProviderTest, RemembersOnlyReplacedFilesThatAreStillInUse) {
    server.SetReplies("/a", {{.body = "first"}, {.body = "second"}, {.body = "third"}});
    Open();
    Get("/a");
    Wait(3);
    const ContentFilePtr used = Get("/a");
    Wait(3);
    Get("/a");
    Program::Saving().Raise();
    const Json index = ParseJson(Files::ReadText(root / "context.json").value());
    EXPECT_EQ(index["JunkFiles"], Json::array({used->Path.string()}));
}

TEST_F(ContentProviderTest, KeepsFilesBetweenRunsUntilUnused) {
    server.SetReplies("/a", {{.body = "film", .headers = {{"ETag", "\"v\xE9\""}}}});  // an ETag may contain any bytes
    Open();
    const std::filesystem::path file = Get("/a")->Path;
    Open();
    EXPECT_EQ(Get("/a")->Path, file);
    Wait(5);
    Open();
    EXPECT_TRUE(std::filesystem::exists(file));
    Wait(0.01);
    Open();
    EXPECT_FALSE(std::filesystem::exists(file));

    Get("/a");
    Program::Saving().Raise();
    Files::WriteText(root / "context.json", "{ broken");
    Open();
    EXPECT_TRUE(Files::FindFiles(root).empty());
}

TEST_F(ContentProviderTest, DownloadsAgainAfterCacheWasEmptied) {
    server.SetReplies("/a", {{.body = "film", .headers = {{"ETag", "\"v1\""}}}});
    Open();
    Get("/a");
    Program::Saving().Raise();  // waits for the index, which is written on another thread
    std::filesystem::remove_all(root);
    EXPECT_EQ(Files::ReadText(Get("/a")->Path), "film");
    EXPECT_EQ(server.Requests("/a").back().Header("If-None-Match"), "");
}

TEST_F(ContentProviderTest, CleansUpAndRetriesOnceIfDiskIsFull) {
    server.SetReplies("/a", {{.body = "film"}});
    Open();
    const std::filesystem::path file = Get("/a")->Path;
    Wait(0.1);
    int tries = 0;
    const auto failTimes = [&](int times) {
        tries = 0;
        return [&tries, times](const std::filesystem::path& folder) {
            if (++tries <= times) throw std::filesystem::filesystem_error("full", std::make_error_code(std::errc::no_space_on_device));
            std::filesystem::create_directories(folder);
        };
    };
    ExpectLog("Not enough disk space!");
    Open(failTimes(1));
    EXPECT_TRUE(provider->IsReady());
    EXPECT_EQ(tries, 3);
    EXPECT_FALSE(std::filesystem::exists(file));
    ExpectLog("Not enough disk space!");
    ExpectLog("Not enough disk space!");
    Open(failTimes(10));
    EXPECT_FALSE(provider->IsReady());
    EXPECT_EQ(tries, 2);
}

// ---- remote configuration

TEST(CrossPromoAbTestDataTest, KeepsDefaultsOfMissingValues) {
    CrossPromoAbTestData data;
    ReadJsonLeniently(
        ParseJson(
            R"({"xpromointerstitialmaxperday": 7, "xPromoInGameText": "old", "xPromoInterstitialBackgroundColor": {"r":1,"g":0,"b":0,"a":1},
                                  "crossPromoInGameSettings": {"StartLevel": {"windowSize": {"x":1,"y":2}, "header": {"alignment":"LowerLeft"}}, "InGame": null}})"),
        data);
    EXPECT_EQ(data.xPromoInterstitialMaxPerDay(), 7);
    EXPECT_EQ(data.xPromoInGameText, "old");
    EXPECT_EQ(data.xPromoInterstitialBackgroundColor, Color(1, 0, 0, 1));
    EXPECT_FALSE(data.crossPromoInGameSettings.Contains(Placement::MainMenu));
    EXPECT_FALSE(data.crossPromoInGameSettings.at(Placement::InGame));
    const InGamePlacementData& start = *data.crossPromoInGameSettings.at(Placement::StartLevel);
    EXPECT_EQ(start.windowSize, Vector2(1, 2));
    EXPECT_EQ(start.footerHeight, 40);
    EXPECT_TRUE(std::isinf(start.windowPosition.x));
    EXPECT_EQ(start.header.alignment, Alignment::LowerLeft);
    EXPECT_EQ(start.header.size, 28);
}
