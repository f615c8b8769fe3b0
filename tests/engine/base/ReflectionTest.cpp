/*
 * Tests the reflection macros together with what is built on them: calls by name, JSON reading and
 * writing, and enum conversion. The sample types register their members, and the tests then reach
 * these through TypeInfo or the JSON functions instead of directly. Lenient and strict reading
 * share the same registered members but differ in how closely names must match.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/base/Curve.h"
#include "engine/base/DateTime.h"
#include "engine/base/Json.h"

namespace Sample {
enum class Fruit { None, Apple, Pear = 7, Last = 7 };
// Last has the same value as Pear, so converting 7 to a name has to choose one; the first declared
// wins.
REFLECT_ENUM(Fruit, None, Apple, Pear, Last)
enum class Side { Below = -1, Level };
REFLECT_ENUM(Side, Below, Level)

struct Base : Engine::Object {
    int first = 1;
    REFLECT(Base, Engine::Object, first)
};
class Derived : public Base {
public:
    float Volume() const { return volume; }
    // Doubles the value so that a test can tell a call of the setter from a direct write to the
    // field: setting 3 reads back as 6.
    void SetVolume(float value) { volume = value * 2; }

private:
    std::vector<Fruit> fruits;
    float volume = 0;
    REFLECT(Derived, Base, Hidden(fruits), Property(Volume))
};

struct Price {
    int coins = 5;
    std::string name = "gold";
    REFLECT_RECORD(Price, coins, name)
};
struct Config {
    int Seconds = 10;
    float Rate = 1;
    bool IsOpen = false;
    std::string Text = "as built";
    uint8_t Small = 1;
    std::vector<int> List{1, 2, 3};
    Price Cost;
    Engine::Json Tree;
    int secret = 7;
    // Hidden() keeps `secret` registered but out of reach of JSON input, which is why it stays 7
    // below.
    REFLECT_RECORD(Config, Seconds, Rate, IsOpen, Text, Small, List, Cost, Tree, Hidden(secret))
};

class Manager : public Base {
public:
    static std::string SetConsent(bool value, const std::string& user) { return user + (value ? " agrees" : " refuses"); }
    int Add(int more) { return first += more; }
    void Reset() { first = 0; }
    REFLECT_METHODS(SetConsent, Add, Reset)
    REFLECT(Manager, Base)
};
}  // namespace Sample

using namespace Engine;

TEST(Reflection, CallsMethodsByNameAndChecksArguments) {
    // Whatever follows the comma is ignored, and the namespace may be left out.
    const TypeInfo* type = Types::Find("Manager, Some.Assembly");
    ASSERT_EQ(type, &TypeOf<Sample::Manager>()) << "the class name is enough if it is unique";
    // A static method needs no object, so null is accepted here, while the instance method Reset
    // rejects it.
    EXPECT_EQ(*type->FindMethod("SetConsent")->Call(nullptr, {true, "Ann"}).As<std::string>(), "Ann agrees");
    Sample::Manager manager;
    EXPECT_EQ(*type->FindMethod("Add")->Call(&manager, {4}).As<int>(), 5);
    type->FindMethod("Reset")->Call(&manager);
    EXPECT_EQ(manager.first, 0);
    // Arguments aren't converted: the text "4" doesn't become an int, unlike in lenient JSON
    // reading.
    EXPECT_THROW(type->FindMethod("Add")->Call(&manager, {"4"}), ArgumentError);
    EXPECT_THROW(type->FindMethod("Add")->Call(&manager), ArgumentError);
    EXPECT_THROW(type->FindMethod("Reset")->Call(nullptr), ArgumentNullError);
}

TEST(Json, ReadsExternalDataLeniently) {
    Sample::Config config;
    // Differs from the defaults in both fields, so that the name "gold" afterwards proves that a
    // new Price was built before reading coins.
    config.Cost = {9, "silver"};
    ReadJsonLeniently(
        ParseJson(R"({ "seconds": 60.0, "Rate": "0.5", "isOpen": 1, "Text": 3, "Small": "200", "List": [4], "Cost": { "coins": 8 },
                                   "Tree": { "b": [1, null], "a": 2 }, "secret": 1, "Unknown": { "x": 1 } })"),
        config);
    EXPECT_EQ(config.Seconds, 60);
    EXPECT_EQ(config.Rate, 0.5f);
    EXPECT_TRUE(config.IsOpen);
    EXPECT_EQ(config.Text, "3");
    EXPECT_EQ(config.Small, 200);
    EXPECT_EQ(config.List, std::vector{4});
    EXPECT_EQ(config.Cost.coins, 8);
    EXPECT_EQ(config.Cost.name, "gold") << "replaced as a whole, not merged";
    EXPECT_EQ(config.secret, 7);
    // Null leaves a member as it was; it neither resets it nor counts as an error.
    ReadJsonLeniently(ParseJson(R"({ "Seconds": null, "List": null })"), config);
    EXPECT_EQ(config.Seconds, 60);

    // Lenient conversion still refuses to lose information: fractions for an int, values beyond
    // the range of int or uint8_t, and a single number for a list.
    for (const char* wrong : {R"({ "Seconds": 1.5 })", R"({ "Seconds": "soon" })", R"({ "Seconds": 3000000000 })", R"({ "Small": 300 })",
                              R"({ "Small": -1 })", R"({ "List": 4 })"})
        EXPECT_THROW(ReadJsonLeniently(ParseJson(wrong), config), FormatError) << wrong;
    // Errors are collected until the end, so one exception names both bad places. A list with one
    // bad element is dropped whole, and {4} remains.
    EXPECT_THAT([&] { ReadJsonLeniently(ParseJson(R"({ "Seconds": "soon", "Small": 5, "List": [1, "x"] })"), config); },
                testing::ThrowsMessage<FormatError>(testing::AllOf(testing::HasSubstr("Seconds"), testing::HasSubstr("List[1]"))));
    EXPECT_EQ(config.Small, 5) << "other values are still read";
    EXPECT_EQ(config.Seconds, 60) << "the old value is kept";
    EXPECT_EQ(config.List, std::vector{4});
    EXPECT_THROW(ReadJson(ParseJson(R"({ "seconds": 60 })"), config), FormatError) << "ReadJson() needs exact names";
}

struct Node {
    std::shared_ptr<Node> next;
    REFLECT_RECORD(Node, next)
};

TEST(Json, WritesOnlyReadableJson) {
    Node node{std::make_shared<Node>()};
    EXPECT_EQ(FormatJson(WriteJson(node)), R"({"next":{"next":null}})");
    // The second node now points to itself, which would recurse forever if writing didn't detect
    // the cycle.
    node.next->next = node.next;
    EXPECT_THROW(WriteJson(node), FormatError);
    // Breaks the cycle of shared pointers, since the node would otherwise keep itself alive.
    node.next->next = nullptr;
    EXPECT_EQ(FormatJson("J\xC3"), "\"J\uFFFD\"") << "only the invalid character is replaced";
}

TEST(Json, SupportsJsonMembers) {
    Sample::Config config, copy;
    config.Tree = ParseJson(R"({ "b": [1, { "c": null }], "a": "text" })");
    ReadJson(WriteJson(config), copy);
    // The keys keep their order, b before a, rather than being sorted.
    EXPECT_EQ(copy.Tree.dump(), R"({"b":[1,{"c":null}],"a":"text"})");
    const std::function<void()> nothingToWrite;
    EXPECT_THROW(WriteJson(nothingToWrite), NotSupportedError) << "not silently written as null";
}

TEST(Reflection, ListsMembersOfBaseClassFirst) {
    Sample::Derived object;
    std::vector<std::string> names;
    TypeOf<Sample::Derived>().ForEachMember(&object, [&](const Member& member, void*) { names.emplace_back(member.name); });
    EXPECT_EQ(names, (std::vector<std::string>{"first", "fruits", "Volume"}));

    const auto volume = TypeOf<Sample::Derived>().FindMember(&object, "Volume");
    const float value = 3;
    volume.member->Set(volume.owner, &value);
    EXPECT_EQ(object.Volume(), 6);
    EXPECT_EQ(TypeOfObject(object).FullName(), "Sample.Derived");
    EXPECT_EQ(Types::Find("Sample.Derived, Assembly, Version=1"), &TypeOf<Sample::Derived>());
}

TEST(Enum, ConvertsNamesNumbersAndAliases) {
    EXPECT_EQ(EnumName(Sample::Fruit::Pear), "Pear");
    EXPECT_EQ(EnumName(Sample::Fruit(9)), "9");
    EXPECT_EQ(ParseEnum<Sample::Fruit>("Last"), Sample::Fruit::Pear);
    EXPECT_EQ(ParseEnum<Sample::Fruit>("7"), Sample::Fruit::Pear);
    EXPECT_EQ(ParseEnum<Sample::Fruit>("pear"), std::nullopt);
    EXPECT_EQ(EnumValues<Sample::Fruit>().size(), 4u);
    // Four names are declared, but Pear and Last share 7, which leaves three distinct values.
    EXPECT_EQ(EnumValues<Sample::Fruit>(EnumOrder::DeclaredDistinct).size(), 3u);
    EXPECT_EQ(WriteJson(Sample::Side::Below), -1);
}
