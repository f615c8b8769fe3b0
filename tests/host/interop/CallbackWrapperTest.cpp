#include <gmock/gmock.h>

#include "engine/base/Reflect.h"
#include "host/interop/CallbackWrapper.h"
#include "host/interop/JavaCallbackWrapper.h"

namespace Native = Modules::Vessik::InteropServices::PInvoke;
namespace Java = Modules::Vessik::InteropServices::AndroidJni;
using Modules::General::JavaValues;

namespace {
struct Answer {
    int code = 0;
    REFLECT_RECORD(Answer, code)
};
}  // namespace

TEST(NativeCallback, LivesUntilCalled) {
    std::vector<int> values;
    auto wrapper = std::make_shared<Native::Int32CallbackWrapper>([&](int value) { values.push_back(value); });
    const std::weak_ptr<Native::CallbackWrapper> watched = wrapper;
    const auto record = wrapper->GetCallback();
    EXPECT_EQ(wrapper->GetCallback().ptr, record.ptr);
    wrapper.reset();
    EXPECT_FALSE(watched.expired());  // kept alive for the native library
    record.callback(record.ptr, 4);
    EXPECT_TRUE(watched.expired());
    record.callback(record.ptr, 5);  // no-op: already destroyed
    record.callback(0, 6);
    EXPECT_EQ(values, std::vector<int>{4});
}

TEST(NativeCallback, LivesUntilDisposedIfNotTransient) {
    int calls = 0;
    const auto wrapper = std::make_shared<Native::VoidCallbackWrapper>([&] { ++calls; }, Native::CallbackWrapperOptions::None);
    const auto record = wrapper->GetCallback();
    record.callback(record.ptr);
    record.callback(record.ptr);
    wrapper->Dispose();
    wrapper->Dispose();
    record.callback(record.ptr);
    EXPECT_EQ(calls, 2);
    EXPECT_THROW(Native::VoidCallbackWrapper::ToCallback(nullptr), Engine::ArgumentNullError);
}

TEST(NativeCallback, ParsesJson) {
    int code = 0;
    const auto record = std::make_shared<Native::JsonCallbackWrapper<Answer>>([&](const Answer& each) { code = each.code; })->GetCallback();
    record.callback(record.ptr, R"({"code":7})");
    EXPECT_EQ(code, 7);
}

TEST(JavaCallback, ChecksItsArguments) {
    std::string heard;
    Java::StringCallbackWrapper text([&](const std::string& value) { heard = value; });
    EXPECT_EQ(text.InterfaceName, "org.vessik.foundation.callbacks.MotorStringCallback");
    text.OnCallback({std::string("yes")});
    EXPECT_EQ(heard, "yes");
    EXPECT_THROW(text.OnCallback({true}), Engine::ArgumentError);
    EXPECT_THROW(text.OnCallback({}), Engine::ArgumentError);

    Java::JsonCallbackWrapper<Answer> json([&](const Answer& value) { heard = std::to_string(value.code); });
    json.OnCallback({std::string(R"({"code":9})")});
    EXPECT_EQ(heard, "9");
    EXPECT_EQ(Java::VoidCallbackWrapper("org.example.Mine", {}).InterfaceName, "org.example.Mine");
}
