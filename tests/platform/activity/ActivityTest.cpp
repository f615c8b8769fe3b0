/*
 * Tests background events, popups, toasts and network status on the engine's simulated window,
 * clock and connection. Which thread a callback runs on, and whether it needs another frame, is
 * part of what is checked. The tests therefore advance frames by hand and compare the recorded
 * calls in between.
 */
#include "engine/net/Internet.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "engine/ui/MessageBox.h"
#include "platform/PlatformTest.h"
#include "platform/activity/KxActivity.h"
#include "platform/activity/KxApplicationStateRegister.h"
#include "platform/activity/ReachabilityEditor.h"
#include "platform/activity/ReachabilityHandler.h"

using namespace Engine;
using namespace Modules::General;
using Ostrakit::PluginThread;
using ButtonIndex = KxAndroidButtonOnPopup::ButtonIndex;

class ActivityTest : public PlatformTest {};

TEST_F(ActivityTest, NotifiesAllListenersBeforePausing) {
    std::vector<std::string> events;
    for (const char* name : {"a", "b"})
        KxApplicationStateRegister::OnApplicationEnteredBackground().Add([&events, name](bool isInBackground) {
            events.push_back(fmt::format("{}{} {}", name, isInBackground, PluginThread::IsCurrent() ? "plug-in" : "main"));
        });
    // Two listeners were added, but the callback must be registered with the plug-in just once.
    const auto calls = Ostrakit::PluginClass::RecentCalls();
    EXPECT_EQ(std::count(calls.begin(), calls.end(), "KxActivitySetCallbackChangeVisibleState"), 1);

    // No frame runs before the check: the listeners must have been called, in the order they were
    // added, by the time this returns.
    Program::SetMinimised(true);
    EXPECT_THAT(events, testing::ElementsAre("atrue plug-in", "btrue plug-in"));
    events.clear();
    // Coming back is different: the event waits for the next frame and is raised on the main
    // thread.
    Program::SetMinimised(false);
    EXPECT_TRUE(events.empty());
    RunFrames(1);
    EXPECT_THAT(events, testing::ElementsAre("afalse main", "bfalse main"));

    // Closing a minimised window doesn't raise the event again.
    Program::SetMinimised(true);
    events.clear();
    Program::Quit();
    EXPECT_TRUE(events.empty());
}

TEST_F(ActivityTest, PopupCallsBackOnceOnPluginThread) {
    std::vector<std::string> clicked;
    // A click on the wrong thread changes the recorded text, so the comparisons below check the
    // thread as well.
    const auto button = [&](const char* label, ButtonIndex index) {
        return KxAndroidButtonOnPopup{
            label, [&clicked, label] { clicked.push_back(label + std::string(PluginThread::IsCurrent() ? "" : " on the main thread")); },
            index};
    };
    const auto show = [&](bool isCancelable) {
        // Two buttons share the positive index, and the later one wins, which leaves "Yes" as
        // button 0 and "Later" as button 1. The double space in the message becomes a blank line.
        KxActivity::ShowPopup(
            "Important", "One.  Two.", isCancelable,
            {button("Replaced", ButtonIndex::Positive), button("Yes", ButtonIndex::Positive), button("Later", ButtonIndex::Neutral)}, true);
    };
    show(false);
    ASSERT_TRUE(MessageBox::Current());
    EXPECT_EQ(MessageBox::Current()->text, "One.\n\nTwo.");
    EXPECT_EQ(MessageBox::Current()->templatePath, "Prefabs/UI/MessageBox") << "not the design of the consent dialogs";
    EXPECT_THAT(MessageBox::Current()->buttons, testing::ElementsAre("Yes", "Later"));
    // One press is set up for two open popups, so one callback runs and one popup must remain.
    MessageBox::PressNext(1);
    show(false);  // on top of the first
    RunFrames(2);
    EXPECT_THAT(clicked, testing::ElementsAre("Later"));
    ASSERT_TRUE(MessageBox::Current());

    clicked.clear();
    // Cancelling closes the popup without calling a button's function.
    MessageBox::PressNext(MessageBox::Cancelled);
    show(true);
    RunFrames(2);
    EXPECT_TRUE(clicked.empty());

    // Has no buttons and, unlike a toast, must still be there after five seconds.
    KxActivity::ShowPopup("Title", "Stays", false, {}, false);
    Run(5);
    EXPECT_EQ(MessageBox::Current()->text, "Stays");
}

TEST_F(ActivityTest, ToastDisappearsEvenIfGameIsPaused) {
    // Stops the scaled game time, so the toast can only disappear if it is timed by the unscaled
    // clock.
    Time::SetScale(0);
    KxActivity::ShowToast("Replaced");
    KxActivity::ShowToast("No video available");
    // Collects all labels in the scene, so a first toast that wasn't replaced would show up as a
    // second entry.
    const auto texts = [] {
        std::vector<std::string> result;
        for (const Label* label : Scene::FindComponents<Label>()) result.push_back(label->text);
        return result;
    };
    RunFrames(1);
    EXPECT_THAT(texts(), testing::ElementsAre("No video available"));
    Run(3);
    EXPECT_TRUE(texts().empty());
}

TEST_F(ActivityTest, ReportsEachNetworkChangeOnce) {
    // The initial state is settled before the listener is added and so must not be reported as a
    // change.
    Internet::SetReachability(Engine::Reachability::None);
    RunFrames(1);
    ReachabilityHandler& handler = ReachabilityHandler::Instance();
    std::vector<NetworkStatus> changes;
    handler.NetworkReachabilityStatusChanged.Add([&](NetworkStatus status) { changes.push_back(status); });
    EXPECT_EQ(handler.NetworkStatus(), NetworkStatus::NotReachable);
    RunFrames(2);
    EXPECT_TRUE(changes.empty());

    Internet::SetReachability(Engine::Reachability::Mobile);
    RunFrames(3);
    // Setting the status that is already known must not raise the event again, nor may the extra
    // frames before it.
    handler.SetNetworkStatus(NetworkStatus::ReachableViaWwan);
    EXPECT_THAT(changes, testing::ElementsAre(NetworkStatus::ReachableViaWwan));
}

TEST_F(ActivityTest, ConnectionCanBeCheckedWithoutPlugin) {
    Internet::SetReachability(Engine::Reachability::None);
    RunFrames(1);
    std::vector<NetworkStatus> changes;
    ReachabilityEditor editor([&](NetworkStatus status) { changes.push_back(status); });
    ReachabilityEditorHandler restarted;
    // Stopping a handler that was never started must not keep it from working once it is
    // initialised.
    restarted.StopChecking();
    restarted.Initialize(editor);
    EXPECT_EQ(editor.GetNetworkStatus(), NetworkStatus::NotReachable);
    Run(2);
    EXPECT_TRUE(changes.empty());
    // The editor and the handler initialised with it each notice the change, so the callback runs
    // twice with the same status.
    Internet::SetReachability(Engine::Reachability::Mobile);
    Run(2);
    EXPECT_THAT(changes, testing::ElementsAre(NetworkStatus::ReachableViaWwan, NetworkStatus::ReachableViaWwan)) << "one from each";
}
