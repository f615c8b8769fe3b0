/*
 * Reads, writes and calls members of small reflected classes by name, and checks the message and
 * stack trace of a failed assertion. The REFLECT macros describe the members in a TypeInfo, from
 * which ReflectionHelper takes values or builds typed delegates. The member test changes one Lamp
 * step by step, so its numbers depend on the calls before them: Power goes from 3 to 8 through the
 * setter and to 10 through Turn.
 */
#include <gmock/gmock.h>

#include "engine/base/Reflect.h"
#include "host/reflection/Assertions.h"
#include "host/reflection/ReflectionHelper.h"

using namespace Engine;
using Modules::Vessik::Assertions::Assert;
using Modules::Vessik::Assertions::AssertionException;
using Modules::Vessik::Reflection::BindingFlags;
using Modules::Vessik::Reflection::ReflectionHelper;

namespace {

class Lamp : public Object {
public:
    int Power() const { return power; }
    void SetPower(int value) { power = value; }
    int Turn(int times) { return power += times; }
    static int Twice(int value) { return value * 2; }

private:
    int power = 3;
    std::string name = "lamp";

    // Power is reflected as a property over Power() and SetPower(), while name is a field, so the
    // two are reached through different helper calls.
    REFLECT_METHODS(Turn, Twice)
    REFLECT(Lamp, Object, Hidden(name), Property(Power))
};

struct IPriced {
    virtual ~IPriced() = default;
    int price = 100;
};
// Lamp is the second base, so its part normally doesn't start at the address of the whole object.
// A delegate that used a Chandelier address as a Lamp address without adjusting it would touch the
// wrong memory.
class Chandelier : public IPriced, public Lamp {
    REFLECT(Chandelier, Lamp)
};

}  // namespace

TEST(HostAssert, ReportsExpectedAndActualValues) {
    Assert::AreEquals(3, 3);
    try {
        // The actual value comes first and the expected one second, so 2 and 3 give "Expected:
        // '3'".
        Assert::AreEquals(2, 3, "");
        ADD_FAILURE();
    } catch (const AssertionException& error) {
        EXPECT_EQ(error.Message(), "Assertion exception.\nExpected: '3'\nBut was: '2'");
        // The trace leaves out the assertion's own functions but must still hold other frames.
        EXPECT_EQ(error.StackTrace().find("Assertions::"), std::string::npos);
        EXPECT_FALSE(error.StackTrace().empty());
    }
}

TEST(ReflectionHelper, AccessesMembersByName) {
    Lamp lamp;
    const TypeInfo* type = &TypeOf<Lamp>();
    EXPECT_EQ(ReflectionHelper::GetFieldValue<std::string>(type, &lamp, "name"), "lamp");
    // An unknown name or a null type gives nullopt, and setting an unknown name does nothing. A
    // known field read as the wrong type throws instead.
    EXPECT_EQ(ReflectionHelper::GetFieldValue<std::string>(type, &lamp, "other"), std::nullopt);
    EXPECT_EQ(ReflectionHelper::GetFieldValue<int>(nullptr, &lamp, "name"), std::nullopt);
    EXPECT_THROW(ReflectionHelper::GetFieldValue<int>(type, &lamp, "name"), InvalidCastError);
    ReflectionHelper::SetFieldValue(type, &lamp, "name", "bulb");
    ReflectionHelper::SetFieldValue(type, &lamp, "other", 5);
    EXPECT_EQ(ReflectionHelper::GetFieldValue<std::string>(type, &lamp, "name"), "bulb");
    EXPECT_EQ(ReflectionHelper::GetPropertyValue<int>(type, &lamp, "Power"), 3);

    ReflectionHelper::CreateDelegateToPropertySet<void(Lamp&, int)>(type, "Power")(lamp, 8);
    EXPECT_EQ(ReflectionHelper::CreateDelegateToPropertyGet<int(Lamp&)>(type, "Power")(lamp), 8);
    // With false as the last argument, a signature that doesn't fit gives an empty delegate
    // instead of an ArgumentError.
    EXPECT_FALSE(ReflectionHelper::CreateDelegateToPropertyGet<float(Lamp&)>(type, "Power", false));
    EXPECT_THROW(ReflectionHelper::CreateDelegateToPropertyGet<float(Lamp&)>(type, "Power"), ArgumentError);
    EXPECT_THROW(ReflectionHelper::CreateDelegateToPropertyGet<int(std::string&)>(type, "Power"), ArgumentError);
    Chandelier chandelier;
    ReflectionHelper::CreateDelegateToPropertySet<void(Chandelier&, int)>(&TypeOf<Chandelier>(), "Power")(chandelier, 40);
    EXPECT_EQ(ReflectionHelper::CreateDelegateToPropertyGet<int(const Chandelier&)>(&TypeOf<Chandelier>(), "Power")(chandelier), 40);
    EXPECT_EQ(chandelier.Power(), 40);

    EXPECT_EQ(
        ReflectionHelper::CreateDelegateToMethod<int(Lamp&, int)>(type, "Turn", BindingFlags::Instance | BindingFlags::Public)(lamp, 2),
        10);
    // A static method takes no instance argument, and it isn't found when only Instance is asked
    // for.
    EXPECT_EQ(ReflectionHelper::CreateDelegateToMethod<int(int)>(type, "Twice", BindingFlags::Static)(4), 8);
    EXPECT_FALSE(ReflectionHelper::CreateDelegateToMethod<int(int)>(type, "Twice", BindingFlags::Instance, false));
    EXPECT_FALSE(ReflectionHelper::CreateDelegateToMethod<int(std::string&, int)>(type, "Turn", BindingFlags::Instance, false));
    // Without a signature, the delegate takes a list of Any values and the result has to be
    // unwrapped: 21 * 2 = 42.
    const auto untyped = ReflectionHelper::CreateDelegateToMethod(type, "Twice", BindingFlags::Static);
    EXPECT_EQ(*untyped({Any(21)}).As<int>(), 42);
}
