/*
 * Wraps C++ functions for calls from native libraries and from Java. A native callback is a plain
 * function with a ptr that identifies its wrapper, so these tests check how long the wrapper lives
 * and what a stale or wrong ptr does. The Java tests pass argument lists to OnCallback and check
 * their types.
 */
#include <gmock/gmock.h>

#include "engine/base/Reflect.h"
#include "host/interop/CallbackWrapper.h"
#include "host/interop/JavaCallbackWrapper.h"

namespace Native = Modules::Vessik::InteropServices::PInvoke;
namespace Java = Modules::Vessik::InteropServices::AndroidJni;
using Modules::General::JavaValues;

namespace {
struct Reply {
    // Reflection links this field to the JSON member of the same name.
    int code = 0;
    REFLECT_RECORD(Reply, code)
};
}  // namespace

TEST(NativeCallback, LivesUntilCalled) {
    std::vector<int> values;
    auto wrapper = std::make_shared<Native::Int32CallbackWrapper>([&](int value) { values.push_back(value); });
    const std::weak_ptr<Native::CallbackWrapper> reference = wrapper;
    const auto callback = wrapper->GetCallback();
    // Asking again gives the same ptr, not a second registration.
    EXPECT_EQ(wrapper->GetCallback().ptr, callback.ptr);
    wrapper.reset();
    EXPECT_FALSE(reference.expired());  // kept alive for the native library
    // By default one call uses the wrapper up: the function receives 4, and then the last
    // reference is gone.
    callback.callback(callback.ptr, 4);
    EXPECT_TRUE(reference.expired());
    callback.callback(callback.ptr, 5);  // no-op: already destroyed
    // A ptr without a wrapper is ignored, so 5 and 6 never reach the list.
    callback.callback(0, 6);
    EXPECT_EQ(values, std::vector<int>{4});
}

TEST(NativeCallback, LivesUntilDisposedIfNotTransient) {
    int calls = 0;
    // Without the default options the wrapper survives its calls. Two calls count, and the one
    // after Dispose doesn't, although the test still holds the wrapper.
    const auto wrapper = std::make_shared<Native::VoidCallbackWrapper>([&] { ++calls; }, Native::CallbackWrapperOptions::None);
    const Native::VoidCallback callback = wrapper;
    callback.callback(callback.ptr);
    callback.callback(callback.ptr);
    wrapper->Dispose();
    // Disposing twice is allowed.
    wrapper->Dispose();
    callback.callback(callback.ptr);
    EXPECT_EQ(calls, 2);
    EXPECT_THROW(Native::VoidCallback(std::shared_ptr<Native::VoidCallbackWrapper>()), Engine::ArgumentNullError);
}

TEST(NativeCallback, ExpiresWhenCalledAsAnotherKind) {
    int calls = 0;
    const Native::Int32Callback callback =
        std::make_shared<Native::Int32CallbackWrapper>([&](int) { ++calls; }, Native::CallbackWrapperOptions::None);
    const Native::BooleanCallback other = std::make_shared<Native::BooleanCallbackWrapper>([](bool) {});
    // Passes the ptr of the integer wrapper to the function for booleans. The types don't match,
    // so nothing is called, and the integer wrapper expires although it isn't transient.
    other.callback(callback.ptr, true);
    callback.callback(callback.ptr, 1);
    EXPECT_EQ(calls, 0);
}

TEST(NativeCallback, ParsesJson) {
    int code = 0;
    const auto callback = std::make_shared<Native::JsonCallbackWrapper<Reply>>([&](const Reply& each) { code = each.code; })->GetCallback();
    callback.callback(callback.ptr, R"({"code":7})");
    EXPECT_EQ(code, 7);
}

TEST(JavaCallback, ChecksItsArguments) {
    std::string received;
    Java::StringCallbackWrapper text([&](const std::string& value) { received = value; });
    EXPECT_EQ(text.InterfaceName, "org.vessik.foundation.callbacks.MotorStringCallback");
    text.OnCallback({std::string("yes")});
    EXPECT_EQ(received, "yes");
    // A value of another type and a missing value are both refused before the function is called.
    EXPECT_THROW(text.OnCallback({true}), Engine::ArgumentError);
    EXPECT_THROW(text.OnCallback({}), Engine::ArgumentError);

    Java::JsonCallbackWrapper<Reply> json([&](const Reply& value) { received = std::to_string(value.code); });
    json.OnCallback({std::string(R"({"code":9})")});
    EXPECT_EQ(received, "9");
    // A given name replaces the default interface. The function is empty here, which is fine as
    // long as it isn't called.
    EXPECT_EQ(Java::VoidCallbackWrapper("org.example.Mine", {}).InterfaceName, "org.example.Mine");
}
