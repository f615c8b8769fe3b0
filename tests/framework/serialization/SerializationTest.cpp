/*
 * Covers the serialized containers and the tools that compare and patch fields. Values pass
 * through JSON and back, and the checks look at types as well as contents, since JSON alone can't
 * tell an int from a byte or a float from a double. Two tests need the engine fixture because they
 * work with scene objects.
 */
#include <gmock/gmock.h>
#include <nlohmann/json.hpp>

#include "engine/EngineTest.h"
#include "engine/base/Json.h"
#include "engine/resources/Resources.h"
#include "framework/json/Json.h"
#include "framework/serialization/SerializableDictionary.h"
#include "framework/serialization/SerializeUtility.h"
#include "framework/serialization/SerializedValue.h"

namespace Sample {

// Offers the kinds of members the tests need: a dictionary of object references, a plain number,
// an optional and a private list. The reflected names are also the keys used in the JSON and in
// the field patches below.
class Shelf : public Engine::Component {
public:
    Modules::General::SerializableDictionary<std::string, Engine::Ref<Engine::SceneObject>> items;
    int width = 1;
    std::optional<float> depth;

private:
    std::vector<int> prices{1, 2};
    REFLECT(Shelf, Engine::Component, items, width, depth, Hidden(prices))
};

}  // namespace Sample

using namespace Engine;
using namespace Modules::General;
using testing::ElementsAre;

TEST(SerializableDictionary, IsBuiltFromItsLists) {
    SerializableDictionary<std::string, int> dictionary;
    // Pairs are added in order: a = 1, b = 2, then a = 3 replaces the first value but keeps its
    // place. "c" has no value and is dropped.
    ReadJson(ParseJson(R"({"keysList":["a","b","a","c"],"valuesList":[1,2,3]})"), dictionary);
    EXPECT_THAT(dictionary.Keys(), ElementsAre("a", "b"));
    EXPECT_THAT(dictionary.Values(), ElementsAre(3, 2));
    dictionary.Add("d", 4);
    EXPECT_THROW(dictionary.Add("d", 4), ArgumentError);
    // Made const so that the lookup throws for a missing key.
    EXPECT_THROW(std::as_const(dictionary)["e"], KeyNotFoundError);
    EXPECT_EQ(dictionary.Item("e", 9), 9);
    EXPECT_EQ(dictionary.keysList.size(), 4u) << "the loaded lists stay unchanged";
}

TEST_F(EngineTest, DictionaryReferencesPointIntoInstance) {
    WriteContent("Shelf.json", R"({ "components": [{ "class": "Sample.Shelf", "items": { "dictionary": { "cup": "Cup" } } }],
                                    "children": [{ "name": "Cup" }] })");
    auto* shelf = Instantiate(Resources::Load<Sample::Shelf>("Shelf"));
    ASSERT_TRUE(shelf);
    // The reference must lead to the child of the new copy, not to the one in the loaded template.
    EXPECT_EQ(shelf->items.Item("cup"), &shelf->GetTransform().Child(0)->Owner());
}

TEST(SerializedValue, IgnoresValuesOfOtherTypes) {
    SerializedValue value(true, "isOpen");
    // Text doesn't fit a boolean value, so the call changes neither the type nor the value.
    value.SetValue("yes");
    EXPECT_EQ(value.parameterType, SerializedType::Boolean);
    EXPECT_EQ(*value.Value().As<bool>(), true);
    EXPECT_TRUE(SerializedValue(SerializedType::Rect, "area").Value().IsEmpty());
    // There is no serialized type for double, so the lookup fails.
    EXPECT_THROW(value.SetParameterType(TypeOf<double>()), KeyNotFoundError);
}

TEST(JSONSerializedValue, RoundTripsValueAndType) {
    // Includes numbers that look alike in JSON, so the stored type name is needed to restore them.
    const Any values[] = {5, "text", 0.25, 2.0f, uint8_t(7), Vector3(1, 2, 3), DateTime::Of(2020, 1, 2)};
    for (const Any& value : values) {
        JSONSerializedValue saved, loaded;
        saved.SetValue(value);
        ReadJson(WriteJson(saved), loaded);
        ASSERT_FALSE(loaded.Value().IsEmpty()) << saved.json;
        EXPECT_EQ(loaded.Value().Type(), value.Type());
        EXPECT_EQ(loaded.json, saved.json);
        // The same must hold for the second JSON interface.
        const auto preference = Quillon::Json::Deserialize<JSONSerializedValue>(Quillon::Json::Serialize(saved));
        EXPECT_EQ(preference->Value().Type(), value.Type());
    }
    // A class that only a newer version has.
    const Json unknown = ParseJson(R"({"json":"{\"Length\":12345678901}","type":"Sample.Scarf"})");
    JSONSerializedValue kept;
    ReadJson(unknown, kept);
    // The value can't be built, but its text and type must survive, or saving again would lose
    // data.
    EXPECT_EQ(WriteJson(kept), unknown);

    // Filled without SetValue.
    JSONSerializedValue text, number;
    text.json = "5";
    text.type = "int";
    ReadJson(WriteJson(text), number);
    // Writing must respect the two fields as they stand, even though no value was set.
    EXPECT_EQ(number.Value().Type(), &TypeOf<int>());

    JSONSerializedValue none;
    ReadJson(ParseJson(R"({"json":"","type":"int"})"), none);
    EXPECT_TRUE(none.Value().IsEmpty());
}

TEST_F(EngineTest, SerializeUtilityFindsAndAppliesDifferences) {
    SceneObject* object = SceneObject::Create("Shelves");
    auto* reference = object->AddComponent<Sample::Shelf>();
    auto* instance = object->AddComponent<Sample::Shelf>();
    auto* other = object->AddComponent<Sample::Shelf>();
    instance->width = 7;
    // Accepts every member. Without this filter the same comparison finds no field, as checked
    // below.
    const SerializeUtility::Attribute all([](const Member&) { return true; });
    const std::vector<SerializedField> fields = SerializeUtility::DiffFields(*reference, *instance, all);
    // The two components differ in width alone, so the unchanged members must not be listed.
    ASSERT_EQ(fields.size(), 1u);
    EXPECT_EQ(log.back(), "width : 7");
    EXPECT_TRUE(SerializeUtility::DiffFields(*reference, *instance).empty());
    fields[0].ApplyValue(other);
    // The text can't become an int, so the 7 applied just before stays.
    SerializedField{"width", "\"wide\""}.ApplyValue(other);
    // Private and hidden members can be patched by name as well.
    SerializedField{"prices", "[3]"}.ApplyValue(other);
    SerializedField{"depth", "0.5"}.ApplyValue(other);
    EXPECT_EQ(other->width, 7);
    EXPECT_EQ(other->depth, 0.5f);
    EXPECT_EQ(*SerializeUtility::FindFields(*other, all)["prices"].As<std::vector<int>>(), std::vector<int>{3});
}
