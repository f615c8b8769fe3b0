/*
 * Opens the settings popup from prefabs written as JSON and clicks its buttons like a player
 * would. The toggles are followed through three places: the On and Off objects of each button, the
 * dispatched change events and the fake services. The privacy tests vary the network, the privacy
 * manager and the popup's settings, and check which popup, address or error results. Services are
 * registered partway through some tests, so the order of their steps matters.
 */
#include "uikit/SettingsPopupBase.h"

#include "engine/net/Internet.h"
#include "framework/abstraction/Analytics.h"
#include "framework/statistics/StatisticsManager.h"
#include "uikit/KitServices.h"
#include "uikit/UiKitTest.h"
#include "uikit/UiPopupMessage.h"

using namespace Engine;
using namespace Modules::UiKit;
using namespace Modules::General;

class SettingsPopupBaseTest : public UiKitTest {
protected:
    // Writes the prefabs before opening the kit that refers to them. The listeners are added last,
    // so `events` holds just what happens after the kit is open.
    SettingsPopupBaseTest() {
        std::string parts;
        // Each part ends with a comma, which is valid JSON because the child "More" follows the
        // last one.
        for (const char* name : {"Close", "Privacy", "Vibration", "Music", "Sound"})
            parts += std::string(R"({ "name": ")") + name + R"(", "rect": {}, "components": [{ "class": "Engine.Button" }],
                                      "children": [{ "name": "On" }, { "name": "Off" }] },)";
        WriteContent(
            "Settings.json", R"({ "layer": "UI", "rect": {}, "components": [{ "class": "Engine.Canvas" }, { "class": "Engine.CanvasGroup" },
            { "class": "Modules.UiKit.SettingsPopupBase", "itemType": "Settings", "canvas": "", "closeButton": "Close", "optionalButtonsRoot": "More",
              "privacyButton": { "button": "Privacy", "root": "Privacy" },
              "vibrationButton": "Vibration", "enabledVibrationObject": "Vibration/On", "disabledVibrationObject": "Vibration/Off",
              "musicButton": "Music", "enabledMusicObject": "Music/On", "disabledMusicObject": "Music/Off",
              "soundButton": "Sound", "enabledSoundObject": "Sound/On", "disabledSoundObject": "Sound/Off" }],
            "children": [)" + parts +
                                 R"({ "name": "More" }] })");
        // Inherits everything from Settings but gives the privacy button no root, an incomplete
        // pair that the popup must refuse.
        WriteContent("Half.json",
                     R"({ "extends": "Settings", "set": { "Modules.UiKit.SettingsPopupBase.privacyButton": { "button": "Privacy" } } })");
        // The keys of this map are the names that Show and IsOpen take.
        WriteContent("Kit.json", R"({ "extends": "Prefabs/Gui/Gui_UiManager", "set": { "Popups/Modules.UiKit.UiPopupManager.itemsPrefabs": {
            "Settings": "@Settings", "Half": "@Half", "NoInternet": "@Prefabs/Gui/Popups/Gui_Popups_NoInternet", "Message": "@Prefabs/Gui/Popups/Gui_Popups_Message" } } })");
        Open("Kit");
        Listen<VibrationValueChanged>("vibration");
        Listen<MusicValueChanged>("music");
        Listen<SoundValueChanged>("sound");
    }
    template <class T>
    void Listen(const std::string& name) {
        // Appends the name with "+ " for on and "- " for off, so one string captures both the
        // values and the order of events of different types.
        EventDispatcher::Subscribe<T>([this, name](const T& changed) { events += name + (changed.isOn ? "+ " : "- "); });
    }
    SettingsPopupBase* Show(ScreenSettings settings = {}) {
        return manager->PopupManager().Show<SettingsPopupBase>("Settings", std::move(settings));
    }
    // Besides reading the state it expects exactly one of the two objects to be active, so a
    // toggle that shows both or neither fails here.
    static bool IsOn(const SettingsPopupBase* popup, const std::string& name) {
        const Transform& root = popup->GetTransform();
        EXPECT_NE(root.Find(name + "/On")->Owner().IsActive(), root.Find(name + "/Off")->Owner().IsActive());
        return root.Find(name + "/On")->Owner().IsActive();
    }

    std::string events;
};

TEST_F(SettingsPopupBaseTest, TogglesWithAndWithoutStatisticsManager) {
    KitTest::Sounds sounds;
    const auto statistics = std::make_shared<StatisticsManager>();
    // The pass without the manager must come first, since a registered service stays in place for
    // the next pass.
    for (const bool hasStatistics : {false, true}) {
        if (hasStatistics) Services::CreateServiceSingleton<IStatisticsManager, StatisticsManager>(statistics);
        events.clear();
        const SettingsPopupBase* popup = Show();
        for (const char* name : {"Vibration", "Music", "Sound"}) {
            EXPECT_TRUE(IsOn(popup, name));
            Click(popup, name);
            EXPECT_FALSE(IsOn(popup, name));
        }
        EXPECT_FALSE(sounds.isMusicOn || sounds.isSoundOn);
        // Music is off by now. The unregistered manager of the first pass still reports true; in
        // the second pass the click has reached it.
        EXPECT_EQ(statistics->IsMusicEnabled(), !hasStatistics);
        Click(popup, "Music");
        EXPECT_TRUE(IsOn(popup, "Music"));
        EXPECT_TRUE(sounds.isMusicOn);
        EXPECT_EQ(events, "vibration- music- sound- music+ ");
        // Switches sound and vibration back on, as music already is, because the next pass expects
        // all three to start as on.
        Click(popup, "Sound");
        Click(popup, "Vibration");
        Click(popup, "Close");
        RunFrames(1);
        EXPECT_FALSE(popup->Owner().IsActive());
    }
    // The sound fake still says that music is on, so the popup has to take its state from the
    // statistics manager.
    statistics->SetIsMusicEnabled(false);
    EXPECT_FALSE(IsOn(Show(), "Music")) << "it was switched off elsewhere";
}

/// A privacy manager that may be unable to provide the address.
struct Privacy final : Object, IPrivacyManager {
    bool hasAddress = true, isButtonAvailable = true;
    int requests = 0;
    bool IsPrivacyButtonAvailable() override { return isButtonAvailable; }
    bool WasPersonalDataDeleted() override { return false; }
    void SetWasPersonalDataDeleted(bool) override {}
    void GetTermsAndPolicyURI(Delegate<void(bool, const std::string&)> callback) override {
        // Counts the request before calling back, and answers synchronously, so the test can check
        // the outcome right after the click.
        ++requests, callback(hasAddress, "https://terms");
    }
};

TEST_F(SettingsPopupBaseTest, OpensTermsOrExplainsFailure) {
    Privacy privacy;
    Services::CreateServiceSingleton<IPrivacyManager, Privacy>(&privacy);
    Internet::SetReachability(Reachability::None);
    const SettingsPopupBase* popup = Show();
    Click(popup, "Privacy");
    EXPECT_TRUE(manager->PopupManager().IsOpen("NoInternet"));
    // Without a network the popup explains the problem before it asks for the address at all.
    EXPECT_EQ(privacy.requests, 0);
    manager->PopupManager().HideCurrent();

    Internet::SetReachability(Reachability::WiFi);
    Click(popup, "Privacy");
    EXPECT_EQ(Internet::OpenedAddresses(), std::vector<std::string>{"https://terms"});
    privacy.hasAddress = false;
    Click(popup, "Privacy");
    EXPECT_TRUE(manager->PopupManager().IsOpen("Message"));
    // Still the one address from the successful click; the failed request opened nothing.
    EXPECT_EQ(Internet::OpenedAddresses().size(), 1u);
}

TEST_F(SettingsPopupBaseTest, ShowsPrivacyButtonIfAvailable) {
    // The button's root and the root of the optional buttons must agree, so either one can stand
    // for the result.
    const auto isShown = [](const SettingsPopupBase* popup) {
        EXPECT_EQ(popup->GetTransform().Find("Privacy")->Owner().IsActive(), popup->GetTransform().Find("More")->Owner().IsActive());
        return popup->GetTransform().Find("More")->Owner().IsActive();
    };
    // Hides the open popup and runs a frame to let that finish before showing it with other
    // settings.
    const auto showAgain = [this](ScreenSettings settings) {
        manager->PopupManager().HideCurrent();
        RunFrames(1);
        return Show(std::move(settings));
    };
    // Without settings the button stays visible even though no privacy manager exists. With
    // PopupSettingsSettings, below, it depends on the manager.
    EXPECT_TRUE(isShown(Show()));
    EXPECT_FALSE(isShown(showAgain(std::make_shared<PopupSettingsSettings>())));  // there is no privacy manager
    Privacy privacy;
    Services::CreateServiceSingleton<IPrivacyManager, Privacy>(&privacy);
    EXPECT_TRUE(isShown(showAgain(std::make_shared<PopupSettingsSettings>())));
    // Settings meant for another popup are refused by a failed cast, not ignored.
    EXPECT_THROW(showAgain(std::make_shared<PopupMessageSettings>()), InvalidCastError);
    // Both messages have to be announced before the call that logs them: the broken pair is
    // reported once on enabling and once on disabling.
    for (const char* step : {"enable", "disable"}) ExpectLog(fmt::format("{}: invalid operation: Set or unset both button and root", step));
    EXPECT_THROW(manager->PopupManager().Show("Half"), InvalidOperationError);
}
