/*
 * Feeds JSON text straight to the colour and vector converters, without a serializer around them,
 * and checks both directions. The two differ on incomplete input: a colour needs its four
 * channels, while a vector takes a missing part as zero.
 */
#include "framework/serialization/JsonConverter.h"

#include <gtest/gtest.h>
#include <nlohmann/json.hpp>

#include "engine/mesh/Mesh.h"

using namespace Engine;
using Modules::Vessik::Serialization::ColorConverter;
using Modules::Vessik::Serialization::VectorConverter;

TEST(ColorConverter, ReadsChannelsWithoutScaling) {
    const ColorConverter converter;
    const auto color = [&](const char* text) { return *converter.ReadJson(ParseJson(text), TypeOf<Color>()).As<Color>(); };
    const auto color32 = [&](const char* text) { return *converter.ReadJson(ParseJson(text), TypeOf<Color32>()).As<Color32>(); };
    // Channels may come in any order, and numbers may be given as text.
    EXPECT_EQ(color(R"({"b":0.5,"a":1,"g":0,"r":"0.25"})"), Color(0.25f, 0, 0.5f, 1));
    // Values are taken as they are: 255 isn't mapped to 1, even for a floating-point colour.
    EXPECT_EQ(color(R"({"r":255,"g":0,"b":0,"a":255})"), Color(255, 0, 0, 255));
    EXPECT_EQ(color32(R"({"r":255,"g":0,"b":0,"a":255,"name":"red"})"), Color32(255, 0, 0, 255));
    EXPECT_EQ(color("null"), Color(0, 0, 0, 0));
    EXPECT_EQ(color32("null"), Color32(0, 0, 0, 0));
    EXPECT_THROW(color(R"({"r":1,"g":0,"b":0})"), FormatError);
    EXPECT_THROW(color(R"({"r":1,"g":0,"b":0,"a":"full"})"), FormatError);
    EXPECT_THROW(color("[1,0,0,1]"), FormatError);
    // A byte channel ends at 255, so 256 is an error rather than wrapping to 0.
    EXPECT_THROW(color32(R"({"r":256,"g":0,"b":0,"a":255})"), OverflowError);

    Color written(0.25f, 0.5f, 0.75f, 1);
    // The text is compared exactly, so alpha has to be written first.
    EXPECT_EQ(converter.WriteJson({&TypeOf<Color>(), &written}).dump(), R"({"a":1.0,"r":0.25,"g":0.5,"b":0.75})");
    EXPECT_FALSE(converter.CanConvert(TypeOf<std::optional<Color>>()));
}

TEST(VectorConverter, ReadsMissingPartsAsZero) {
    // The flags decide what CanConvert() accepts; here Vector3 is switched off. ReadJson() and
    // WriteJson() still handle it when called directly.
    const VectorConverter converter(true, false, true);
    EXPECT_FALSE(converter.CanConvert(TypeOf<Vector3>()));
    EXPECT_EQ(*converter.ReadJson(ParseJson(R"({"y":2,"x":1})"), TypeOf<Vector3>()).As<Vector3>(), Vector3(1, 2, 0));
    EXPECT_EQ(*converter.ReadJson(ParseJson("null"), TypeOf<Vector2>()).As<Vector2>(), Vector2(0));
    EXPECT_THROW(converter.ReadJson(ParseJson("3"), TypeOf<Vector2>()), FormatError);
    Vector3 written(1, 2, 3);
    EXPECT_EQ(converter.WriteJson({&TypeOf<Vector3>(), &written}).dump(), R"({"x":1.0,"y":2.0,"z":3.0})");
    int other = 5;
    // A type that isn't a vector is written as null instead of throwing.
    EXPECT_TRUE(converter.WriteJson({&TypeOf<int>(), &other}).is_null());
}
