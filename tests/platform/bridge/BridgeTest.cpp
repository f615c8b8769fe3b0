/*
 * Checks calls from C++ to a Java-style plug-in class and the callbacks that come back. The
 * fixture registers a small echo class whose methods record arguments, keep a callback or count
 * calls, and the tests reach it by method name through the bridge. Results return as the call's
 * value, in the fixture's fields, or through the stored callback, which tests trigger on the
 * plug-in thread. The last test covers which threads count as attached during such calls.
 */
#include <thread>

#include "platform/PlatformTest.h"
#include "platform/bridge/KxAndroidJavaCallback.h"
#include "platform/bridge/KxAndroidJavaSingletone.h"
#include "platform/desktop/JavaMachine.h"
#include "platform/device/DeviceInfo.h"

using namespace Engine;
using namespace Modules::General;
using namespace Ostrakit;

// Empty types used purely as template arguments. KxEcho leads to the registered plug-in class
// without further setup, while Renamed finds nothing until a class name is registered for it.
struct KxEcho {};
struct Renamed {};

class BridgeTest : public PlatformTest {
protected:
    using Bridge = KxAndroidJavaSingletone<KxEcho>;

    /// Stores its arguments and its callback.
    const PluginClass echo{"KxEcho",
                           {{"KxEchoSend",
                             [this](std::optional<std::string> text, int number, bool flag, const JavaStrings& list) {
                                 // The size counts null elements too, so a list of "a" and nullopt
                                 // prints 2.
                                 sent = fmt::format("{} {} {} {}", text.value_or("none"), number, flag, list.size());
                             }},
                            {"KxEchoListen", [this](Callback<int, std::string> callback) { listener = callback; }},
                            {"KxEchoCount", [this] { return ++count; }},
                            {"KxEchoName", [] { return std::optional<std::string>(); }},
                            {"KxEchoIsAttached", [] { return JavaMachine::IsCurrentThreadAttached(); }}}};
    std::string sent;
    Callback<int, std::string> listener;
    int count = 0;
};

TEST_F(BridgeTest, CallsMethodsByNameAndChecksArguments) {
    Bridge::CallStatic("KxEchoSend", {"text", 7, true, JavaStrings{"a", std::nullopt}});
    EXPECT_EQ(sent, "text 7 true 2");
    Bridge::CallStatic("KxEchoSend", {nullptr, 7, false, JavaStrings{}});
    EXPECT_EQ(sent, "none 7 false 0");
    EXPECT_EQ(Bridge::CallStatic<int>("KxEchoCount"), 1);

    EXPECT_THROW(Bridge::CallStatic("KxEchoSend", {"text", 7}), ArgumentError);
    EXPECT_THROW(Bridge::CallStatic("KxEchoSend", {"text", "7", true, JavaStrings{}}), ArgumentError);
    EXPECT_THROW(Bridge::CallStatic<std::string>("KxEchoCount"), InvalidCastError);
    EXPECT_THROW(Bridge::CallStatic("KxEchoMissing"), KeyNotFoundError);
    EXPECT_THROW(KxAndroidJavaSingletone<Renamed>::CallStatic("KxEchoCount"), KeyNotFoundError);

    // Registering a class name only has an effect before the first successful use.
    KxAndroidJavaSingletone<Renamed>::RegisterClassName("KxEcho");
    // The count is 3 because the earlier call that asked for a string did run the method, raising
    // it to 2, before its result failed to convert. The calls that ended in KeyNotFoundError never
    // reached the counter.
    EXPECT_EQ(KxAndroidJavaSingletone<Renamed>::CallStatic<int>("KxEchoCount"), 3);
    KxAndroidJavaSingletone<Renamed>::RegisterClassName("KxOther");
    EXPECT_EQ(KxAndroidJavaSingletone<Renamed>::Instance().Name(), "com.ostrakit.KxEcho.KxEcho");
}

TEST_F(BridgeTest, CallbackDelaySelectsThreadAndTime) {
    std::vector<std::string> calls;
    const auto listen = [&](float delay) {
        const auto record = [&](int number, const std::string& text) {
            calls.push_back(fmt::format("{}{} {}", number, text, PluginThread::IsCurrent() ? "plug-in" : "main"));
        };
        Bridge::CallStatic("KxEchoListen", {KxAndroidJavaCallback::ProxyCallback<int, std::string>(record, delay)});
    };
    listen(-1);
    PluginThread::RunAndWait([&] {
        // The main thread is blocked in RunAndWait here, so a call that needed a main-thread frame
        // could not have arrived yet. This proves that a negative delay runs the callback directly
        // on the calling thread.
        listener.CallNow(1, "a");
        EXPECT_EQ(calls.size(), 1u);  // before the plug-in's call returned
    });
    EXPECT_THAT(calls, testing::ElementsAre("1a plug-in"));

    // With game time stopped, the 0.5 second delay below can only elapse if it is measured in
    // unscaled time.
    Time::SetScale(0);
    for (const float delay : {0.0f, 0.5f}) {
        calls.clear();
        listen(delay);
        PluginThread::RunAndWait([&] { listener.CallNow(2, "b"); });
        EXPECT_TRUE(calls.empty());
        RunFrames(1);
        EXPECT_EQ(calls.size(), delay == 0 ? 1u : 0u);
        // For a delay of 0 the callback already ran in the single frame above, so this longer run
        // shows that it isn't repeated.
        Run(0.5);
        EXPECT_THAT(calls, testing::ElementsAre("2b main"));
    }

    // Exceptions in the game's callbacks don't reach the plug-in.
    Bridge::CallStatic("KxEchoListen", {KxAndroidJavaCallback::ProxyCallback<int, std::string>(
                                           [](int, const std::string&) { throw IoError("broken"); }, -1)});
    ExpectLog("broken");
    listener(3, "c");
    RunFrames(1);
}

TEST_F(BridgeTest, AttachesOtherThreadsDuringCalls) {
    const auto isAttached = [] { return Bridge::CallStatic<bool>("KxEchoIsAttached"); };
    EXPECT_TRUE(isAttached());
    std::thread([&] {
        EXPECT_FALSE(JavaMachine::IsCurrentThreadAttached());
        // A direct call needs an attached thread, whereas the bridge call inside CheckThreadAttach
        // below has one.
        EXPECT_THROW(AndroidJavaClass("com.ostrakit.KxEcho.KxEcho").CallStatic("KxEchoCount"), InvalidOperationError);
        ThreadDispatcher::CheckThreadAttach([&] {
            EXPECT_TRUE(isAttached());
            EXPECT_TRUE(JavaMachine::IsCurrentThreadAttached());  // still attached after the inner call
        });
        EXPECT_FALSE(JavaMachine::IsCurrentThreadAttached());
        EXPECT_FALSE(DeviceInfo::OperationSystemVersion().empty());
    }).join();
}
