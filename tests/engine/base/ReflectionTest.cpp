#include <gtest/gtest.h>

#include "engine/base/Curve.h"
#include "engine/base/DateTime.h"
#include "engine/base/Json.h"

namespace Sample {
enum class Fruit { None, Apple, Pear = 7, Last = 7 };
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
    void SetVolume(float value) { volume = value * 2; }

private:
    std::vector<Fruit> fruits;
    float volume = 0;
    REFLECT(Derived, Base, Hidden(fruits), Property(Volume))
};
}  // namespace Sample

using namespace Engine;

TEST(Reflection, GivesMembersWithThoseOfTheBaseFirst) {
    Sample::Derived object;
    std::vector<std::string> names;
    TypeOf<Sample::Derived>().ForEachMember(&object, [&](const Member& member, void*) { names.emplace_back(member.name); });
    EXPECT_EQ(names, (std::vector<std::string>{"first", "fruits", "Volume"}));

    const auto volume = TypeOf<Sample::Derived>().FindMember(&object, "Volume");
    const float value = 3;
    volume.member->set(volume.owner, &value);
    EXPECT_EQ(object.Volume(), 6);
    EXPECT_EQ(TypeOfObject(object).FullName(), "Sample.Derived");
    EXPECT_EQ(Types::Find("Sample.Derived, Assembly, Version=1"), &TypeOf<Sample::Derived>());
}

TEST(Enums, KeepNamesNumbersAndAliases) {
    EXPECT_EQ(EnumName(Sample::Fruit::Pear), "Pear");
    EXPECT_EQ(EnumName(Sample::Fruit(9)), "9");
    EXPECT_EQ(ParseEnum<Sample::Fruit>("Last"), Sample::Fruit::Pear);
    EXPECT_EQ(ParseEnum<Sample::Fruit>("7"), Sample::Fruit::Pear);
    EXPECT_EQ(ParseEnum<Sample::Fruit>("pear"), std::nullopt);
    EXPECT_EQ(EnumValues<Sample::Fruit>().size(), 4u);
    EXPECT_EQ(EnumValues<Sample::Fruit>(EnumOrder::DeclaredDistinct).size(), 3u);
    EXPECT_EQ(WriteJson(Sample::Side::Below), -1);
}
