#include "engine/base/Program.h"
#include "engine/net/Internet.h"
#include "engine/ui/MessageBox.h"
#include "framework/Services.h"
#include "framework/events/FrameworkEvents.h"
#include "framework/prefs/CustomPrefStore.h"
#include "platform/TestServer.h"
#include "platform/WaitingTest.h"
#include "platform/analytics/EngineAnalytics.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/http/Servers.h"
#include "platform/privacy/KxPrivacyManager.h"
#include "platform/privacy/KxPrivacySettings.h"

using namespace Engine;
using namespace Modules::General;
using testing::ElementsAre;

class PrivacyTest : public WaitingTest {
protected:
    /// Registers a new manager, as the initialisation queue does, and counts its callbacks.
    KxPrivacyManager& Start() {
        if (manager) DestroyNow(&manager->Owner());
        manager = SceneObject::Create("Privacy")->AddComponent<KxPrivacyManager>();
        completed = failed = 0;
        container = std::make_unique<Foundation::Ioc::ServiceContainer>();
        manager->Register(
            *container, [this] { ++completed; }, [this](IRegisterable*, InitializationStatus) { ++failed; });
        return *manager;
    }
    /// Presses these buttons in the next message boxes, one in each.
    static void PressButtons(std::initializer_list<int> buttons) {
        for (const int button : buttons) MessageBox::PressNext(button);
    }

    const Ostrakit::PluginClass appsFlyer{"KxAppsFlyerManager",
                                          {{"KxAppsFlyerSetUserConsent", [this](bool value) { consents.push_back(value); }}}};
    std::vector<bool> consents;
    std::unique_ptr<Foundation::Ioc::ServiceContainer> container;
    Ref<KxPrivacyManager> manager;
    int completed = 0, failed = 0;
};

static constexpr int Accept = 0, Second = 1;  // indices of the buttons

TEST_F(PrivacyTest, ShowsNoDialogsOutsideEurope) {
    Start();
    EXPECT_EQ(completed, 0);
    RunFrames(4);
    EXPECT_EQ(completed, 1);
    EXPECT_EQ(MessageBox::Current(), nullptr);
    EXPECT_THAT(consents, ElementsAre(true));
    EXPECT_FALSE(manager->IsPrivacyButtonAvailable());
    EXPECT_EQ(container->GetService<IPrivacyManager>().get(), manager.Get());
    Run(2);
    EXPECT_EQ(completed, 1);
}

TEST_F(PrivacyTest, AsksPlayerInEuropeAndReportsToServer) {
    TestServer server;
    Http::Servers::SetBase(server.Url());
    KxPrivacySettings::Instance().secondsForSendDataOnServer = 10;
    server.SetReplies("/api/user", {{.code = 500},
                                    {.body = "<html>"},
                                    {.body = R"({"id":"u0","since":{"__type":"DateTime","value":"long ago"}})"},
                                    {.body = R"({"appId":"x","id":"u1","targeting":false})"}});
    Ostrakit::PhoneSettings::Instance().isInEea = true;

    PressButtons({Second, Accept, Second});  // reads the terms, accepts, and refuses personalised ads
    Start();
    ASSERT_TRUE(RunUntil([&] { return completed > 0; }, 5));
    ASSERT_EQ(Internet::OpenedAddresses().size(), 1u);
    EXPECT_TRUE(Internet::OpenedAddresses()[0].ends_with("Pages/terms.html"));
    EXPECT_THAT(consents, ElementsAre(false));
    EXPECT_TRUE(manager->IsPrivacyButtonAvailable());
    EXPECT_THAT(EngineAnalytics::RecentEvents(),
                ElementsAre("terms_of_use_popup_show", "terms_of_use_popup_show", "terms_of_use_popup_accept", "terms_of_use_popup_details",
                            "consent_popup_show", "consent_popup_deny"));
    ASSERT_TRUE(RunUntil([] { return CustomPrefStore::GetString("user_id_gdpr") == "u1"; }));
    const auto sent = server.Requests("/api/user");
    EXPECT_EQ(sent.size(), 4u);
    EXPECT_THAT(sent[0].body, testing::HasSubstr(R"("osType":"ANDROID","targeting":false)"));
    EXPECT_EQ(sent[0].Header("Authorization"), "Basic Y29tLm1pcm92YW5lLmdyaW5kZXI6");  // the app id without a key

    // The next start asks the server instead of the player, and uses the consent stored there.
    server.SetReplies("/api/user/u1", {{.body = R"({"targeting":true,"userStatus":"ACTIVE"})"}});
    consents.clear();
    Start();
    ASSERT_TRUE(RunUntil([&] { return completed > 0; }, 1, 1));
    EXPECT_THAT(consents, ElementsAre(true, true));
    EXPECT_EQ(MessageBox::Current(), nullptr);

    server.SetReplies("/api/user/token/u1", {{.body = " a+b\n"}});
    const auto termsLink = [&] {
        std::string link;
        manager->GetTermsAndPolicyURI([&](bool isSuccessful, const std::string& address) { link = isSuccessful ? address : "none"; });
        RunUntil([&] { return !link.empty(); });
        return link;
    };
    EXPECT_TRUE(termsLink().ends_with("Pages/terms.html")) << "the included file, without a token";
    KxPrivacySettings::Instance().termsOfUseUri = "https://example.org/terms";
    EXPECT_EQ(termsLink(), "https://example.org/terms?token=a%2Bb&dev=true");
    KxPrivacySettings::Instance().termsOfUseUri += "?language=en";
    EXPECT_EQ(termsLink(), "https://example.org/terms?language=en&token=a%2Bb&dev=true");
}

TEST_F(PrivacyTest, AsksOfflineAndReportsToServerLater) {
    TestServer server;
    Http::Servers::SetBase(server.Url());
    server.SetReplies("/api/user", {{.body = R"({"id":"u2"})"}});
    Internet::SetReachability(Engine::Reachability::None);
    RunFrames(2);
    PressButtons({Accept, Accept});
    Start();
    Run(30);
    EXPECT_EQ(completed, 1);
    EXPECT_TRUE(server.Requests().empty());
    Internet::SetReachability(Engine::Reachability::WiFi);
    ASSERT_TRUE(RunUntil([] { return CustomPrefStore::GetString("user_id_gdpr") == "u2"; }));
    EXPECT_EQ(server.Requests("/api/user").size(), 1u);
}

TEST_F(PrivacyTest, DeletesDataOnlyIfServerConfirms) {
    TestServer server;
    Http::Servers::SetBase(server.Url());
    const auto prepare = [] {
        CustomPrefStore::SetString("user_id_gdpr", "u 3");
        CustomPrefStore::SetBool("was_privacy_popups_shown", true);
        CustomPrefStore::SetBool("was_idfa_saved_on_server", true);
        CustomPrefStore::SetInt("current_level", 7);
    };
    prepare();
    using Reply = TestServer::Reply;
    const std::vector<Reply> invalid{{.body = "{}"},
                                     {.body = "<html>Log in</html>"},
                                     {.body = R"({"userStatus":null,"targeting":"no"})"},
                                     {.code = 500},
                                     {.isSilent = true}};
    for (const Reply& reply : invalid) {
        server.SetReplies("/api/user/u 3", {reply});
        consents.clear();
        Start();
        EXPECT_TRUE(RunUntil([&] { return completed > 0; }, 1)) << reply.body;
        Run(1);
        EXPECT_EQ(completed, 1);
        EXPECT_THAT(consents, ElementsAre(true));
        EXPECT_EQ(CustomPrefStore::GetInt("current_level"), 7);
    }

    int notifications = 0;
    const auto subscription = EventDispatcher::Subscribe<PrivacyPersonalDataDeletingDetected>([&](const auto&) { ++notifications; });
    server.SetReplies("/api/user/u 3", {{.body = R"({"userStatus":"DELETED"})"}});
    for (int start = 1; start <= 2; ++start) {
        Start();
        ASSERT_TRUE(RunUntil([&] { return notifications == start; }, 5, 1));
        EXPECT_EQ(MessageBox::Current()->title, "Data removal");
        EXPECT_FALSE(CustomPrefStore::HasKey("current_level"));
        EXPECT_EQ(CustomPrefStore::GetString("user_id_gdpr"), "u 3");
        Run(2);
        EXPECT_EQ(completed + failed, 0);
    }
    EventDispatcher::Unsubscribe(subscription);
}
