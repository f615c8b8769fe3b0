/*
 * Pins down the dialect of JSON that the serialiser writes and accepts, which differs from the
 * standard in several places. Values go out through SerializeObject and come back through
 * DeserializeObject, either untyped as Any or guided by a TypeInfo, and the two ways treat the
 * same text differently. Some malformed text is repaired or read as null, while other text throws
 * an error of a certain kind. The last test corrupts valid texts at random to check that parsing
 * and writing agree with each other.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <ctime>
#include <limits>

#include "engine/base/Guid.h"
#include "engine/base/Random.h"
#include "framework/json/JSONCustomConverter.h"
#include "framework/json/JSONSerializer.h"

namespace Sample {

// Pear's value differs from its position, so the tests can tell that the number written is the
// value.
enum class Fruit { None, Apple, Pear = 7 };
REFLECT_ENUM(Fruit, None, Apple, Pear)

struct Point {
    int x = 0, y = 0;
    REFLECT_RECORD(Point, x, y)
};

// Has a member of each kind that the serialiser must handle. The defaults matter: a member whose
// input is missing or unusable keeps them, and the expected texts contain them.
class Message : public Engine::Object {
public:
    std::string name;
    int n = 3;
    std::optional<float> rate;
    Fruit fruit = Fruit::Apple;
    std::vector<Point> points;
    std::shared_ptr<Message> next;
    Engine::OrderedMap<int, std::string> byNumber;
    Engine::Any any;
    int Volume() const { return volume; }
    void SetVolume(int value) { volume = value; }

private:
    // Neither this hidden field nor the Volume property is read or written: an input of 9 for both
    // leaves it at 1.
    int volume = 1;
    REFLECT(Message, Engine::Object, name, n, rate, fruit, points, next, byNumber, any, Hidden(volume), Property(Volume))
};

}  // namespace Sample

using namespace Engine;
using Quillon::JsonConvert;
using Sample::Message;

namespace {

/// Parses the text and serialises the result.
std::string Read(std::string_view text) { return JsonConvert::SerializeObject(JsonConvert::DeserializeObject<Any>(text)); }

// General doubles as the result when nothing is thrown, so a text that parses unexpectedly still
// fails a comparison with Format.
ErrorKind ErrorOf(std::string_view text, const TypeInfo& type = TypeOf<Any>()) {
    try {
        JsonConvert::DeserializeObject(text, type);
    } catch (const Error& error) {
        return error.Kind();
    }
    return ErrorKind::General;
}

}  // namespace

TEST(Quillon, SerializesValuesOfAllTypes) {
    const std::pair<Any, std::string> cases[] = {
        {Any(), "null"},
        {std::vector<std::string>{"a", "b"}, R"(["a","b"])"},
        {OrderedMap<std::string, int>{{"a", 1}}, R"({"a":1})"},
        {OrderedMap<int, bool>{{2, true}, {1, false}}, "{2:true,1:false}"},
        {"\t\"é/\\\x01\x7F😀\xFF", R"("\t\"\u00e9/\\\u0001\u007f\ud83d\ude00\ufffd")"},
        {'c', R"("c")"},
        {0.1, "0.1"},
        {0.1f, "0.1"},
        {1.0, "1"},
        {1e20, "1E+20"},
        {1.0f / 3, "0.333333343"},
        {int8_t(-5), "-5"},
        {std::numeric_limits<uint64_t>::max(), "18446744073709551615"},
        {std::numeric_limits<int64_t>::min(), "-9223372036854775808"},
        {Sample::Fruit::Pear, "7"},
        {*Guid::Parse("00112233445566778899AABBCCDDEEFF"), R"("00112233-4455-6677-8899-aabbccddeeff")"},
        {std::vector<std::optional<int>>{1, std::nullopt}, "[1,null]"},
    };
    for (const auto& [value, text] : cases) EXPECT_EQ(JsonConvert::SerializeObject(value), text);

    Quillon::JSONSerializer::SerializeEnumAsString = true;
    EXPECT_EQ(JsonConvert::SerializeObject(Sample::Fruit::Pear), R"("Pear")");
    EXPECT_EQ(JsonConvert::SerializeObject(Sample::Fruit::Pear), "7") << "the setting applies to one call only";
}

TEST(Quillon, ParsesMalformedTextLeniently) {
    // Commas may be missing or repeated, and text after the first value is ignored. A repeated key
    // keeps its first position but takes the last value. A broken object becomes null and reading
    // goes on right behind the fault, so [{"a" 1}] yields null, then 1, then null for the brace. A
    // colon inside a list is worse: it turns the whole result into null.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"a":1,"b":2.5,"c":[true,null]})", R"({"a":1,"b":2.5,"c":[true,null]})"},
        {" \xC2\xA0\xE3\x80\x80[1 2,,3,] rest", "[1,2,3]"},
        {R"({"a":1,"b":2,"a":3})", R"({"a":3,"b":2})"},
        {R"("\/\q\é\u00e9\ud83d\ude00\ud83d")", R"("/\u00e9\ud83d\ude00\ufffd")"},
        {R"("no end)", R"("no end")"},
        {"1e5", "0"},
        {"99999999999", "0"},
        {"-12", "-12"},
        {"nonsense", "null"},
        {"\xE3", "null"},
        {R"([{"a" 1}])", "[null,1,null]"},
        {R"({"a":word,"b":1})", R"({"a":null,"b":1})"},
        {"[1:2]", "null"},
        {R"({"a":[1:2],"b":1})", "null"},
    };
    for (const auto& [text, value] : cases) EXPECT_EQ(Read(text), value) << text;
    // No text at all gives an empty value, whereas an empty string is a format error.
    EXPECT_TRUE(JsonConvert::DeserializeObject<Any>(std::nullopt).IsEmpty());
}

TEST(Quillon, DeserializesPublicFieldsOnly) {
    // The unusable n and the unknown member are skipped without an error. The exponent in rate is
    // read because the field is a float; untyped, a number written that way gives 0. Map keys may
    // be quoted or bare.
    const auto message = JsonConvert::DeserializeObject<Message>(
        R"({"name":"\u0430","n":"wrong type","unknown":{"x":[1]},"rate":1e-1,"fruit":"Pear","points":[{"x":1},{"y":2,"x":3}],
            "next":{"n":4,"next":null},"byNumber":{"5":"a",6:"b"},"any":[1.5],"volume":9,"Volume":9})");
    ASSERT_TRUE(message);
    // The expected letter is Cyrillic (U+0430), not the Latin a that it resembles.
    EXPECT_EQ(message->name, "а");
    EXPECT_EQ(message->n, 3);
    EXPECT_EQ(message->Volume(), 1);
    // Members are written in the order of the REFLECT list, not of the input: {"y":2,"x":3} comes
    // out with x first, and the missing y of the first point as 0.
    EXPECT_EQ(JsonConvert::SerializeObject(*message),
              R"({"name":"\u0430","n":3,"rate":0.1,"fruit":7,"points":[{"x":1,"y":0},{"x":3,"y":2}],)"
              R"("next":{"name":"","n":4,"fruit":1,"points":[],"byNumber":{}},"byNumber":{5:"a",6:"b"},"any":[1.5]})");

    EXPECT_EQ(JsonConvert::DeserializeObject<std::vector<int>>("{}"), std::vector<int>());
    EXPECT_EQ((JsonConvert::DeserializeObject<OrderedMap<char, int>>(R"({"a":1,"1":5})")), (OrderedMap<char, int>{{'a', 1}, {'1', 5}}));
    EXPECT_EQ((JsonConvert::DeserializeObject<OrderedMap<bool, int>>(R"({"true":1,false:2})")),
              (OrderedMap<bool, int>{{true, 1}, {false, 2}}));
    // A list cut off behind an unreadable word gives no value, rather than the three numbers
    // before it.
    const auto numbers = JsonConvert::DeserializeObject<std::vector<double>>("[1e5,2,-0.5,x");
    EXPECT_FALSE(numbers);
    EXPECT_EQ(JsonConvert::DeserializeObject<std::vector<double>>("[1e5,2,-0.5]"), (std::vector<double>{100000, 2, -0.5}));
    // Numbers out of range become 0. They aren't wrapped, which would turn -1 into 255, nor
    // clamped, which would turn 256 into 255.
    EXPECT_EQ(JsonConvert::DeserializeObject<std::vector<uint8_t>>("[255,256,-1]"), (std::vector<uint8_t>{255, 0, 0}));
    EXPECT_EQ(JsonConvert::DeserializeObject<std::vector<int16_t>>("[-32768,32768]"), (std::vector<int16_t>{-32768, 0}));
}

TEST(Quillon, RoundTripsDatesAndCurves) {
    ::setenv("TZ", "Europe/Berlin", 1);
    ::tzset();
    // Berlin is one hour ahead of UTC in January, so 03:04:05 UTC is 04:04:05 local time. The text
    // holds UTC, and reading it returns a local time with hour 4; in a UTC zone a missing
    // conversion would go unnoticed.
    const DateTime time = DateTime::Of(2020, 1, 2, 3, 4, 5, DateTimeKind::Utc);
    const std::string text = JsonConvert::SerializeObject(time.ToLocal());
    EXPECT_EQ(text, R"({"__type":"DateTime","iso":"2020-01-02T03:04:05Z"})");
    const DateTime untyped = *JsonConvert::DeserializeObject<Any>(text).As<DateTime>();
    EXPECT_EQ(untyped.kind, DateTimeKind::Local);
    EXPECT_EQ(untyped.Hour(), 4);
    EXPECT_EQ(JsonConvert::DeserializeObject<std::vector<DateTime>>("[" + text + "]")->at(0).ToUtc(), time);
    ::setenv("TZ", "UTC", 1);
    ::tzset();

    // Rises from 1 to 5 over 2 units of time, which gives the tangent (5 - 1) / 2 = 2 expected
    // below.
    Curve curve = Curve::Linear(0, 1, 2, 5);
    curve.keys[1].weightedMode = WeightedMode::Both;
    // Standard JSON has no infinity, so this checks that the value survives the round trip.
    curve.keys[1].outTangent = std::numeric_limits<float>::infinity();  // a step
    const std::string written = JsonConvert::SerializeObject(std::vector<Curve>{curve});
    EXPECT_TRUE(written.starts_with(R"([{"__type":"AnimationCurve","keys":[{"inTangent":2,"outTangent":2,"inWeight":0,"outWeight":0,)"
                                    R"("weightedMode":0,"time":0,"value":1},{)"))
        << written;
    EXPECT_EQ(JsonConvert::DeserializeObject<std::vector<Curve>>(written)->at(0), curve);
}

TEST(Quillon, ThrowsForInvalidData) {
    for (const char* text : {"", " ", "[", "[1,", R"({"a")", R"({"a":)", R"("\u12)", R"("\u12g4")", R"({"__type":"DateTime"})",
                             R"({"__type":"DateTime","iso":"2020-13-01"})", R"({"__type":"AnimationCurve","keys":[1]})"})
        EXPECT_EQ(ErrorOf(text), ErrorKind::Format) << text;
    // Deep nesting has to end in an ordinary error instead of exhausting the call stack.
    EXPECT_EQ(ErrorOf(std::string(1'000'000, '[')), ErrorKind::Format);
    EXPECT_EQ(ErrorOf(R"("Plum")", TypeOf<Sample::Fruit>()), ErrorKind::Format);
    EXPECT_EQ(ErrorOf(R"("12")", TypeOf<Guid>()), ErrorKind::Format);
    // A wrong type is ignored in a field of an object, but throws for a list element or for the
    // value as a whole.
    EXPECT_EQ(ErrorOf(R"(["a"])", TypeOf<std::vector<int>>()), ErrorKind::InvalidCast);
    EXPECT_THROW(JsonConvert::DeserializeObject<int>(R"("a")"), InvalidCastError);

    auto ring = std::make_shared<Message>();
    // Following next would never end here, so the serialiser must notice the cycle.
    ring->next = ring;
    EXPECT_THROW(JsonConvert::SerializeObject(*ring), InvalidOperationError);
    // Breaks the cycle; otherwise the message would own itself and never be freed.
    ring->next = nullptr;
}

/// Parses randomly corrupted texts. Whatever comes out must serialise, and parse back to the same value.
/// Set FUZZ_SECONDS=600 for a longer run with a new seed (measured in CPU time).
TEST(Quillon, SurvivesCorruptedText) {
    static constexpr const char* seeds[] = {
        R"({"name":"a\u00e9\n","n":3,"rate":0.5,"fruit":"Pear","points":[{"x":1,"y":-2}],"next":{"n":1e5},"byNumber":{1:"a"},"any":null})",
        R"([{"__type":"DateTime","iso":"2020-01-02T03:04:05Z"},{"__type":"AnimationCurve","keys":[{"inTangent":2.5,"outTangent":NaN,)"
        R"("inWeight":0,"outWeight":0,"weightedMode":0,"time":0,"value":-Infinity}]}])",
        "[[[{\"a\":[true,false,null,1.5E+10,\"\\ud83d\\ude00\"]}]]]",
    };
    static constexpr const char* pieces[] = {"{",           "}",    "[", "]",     ",",        ":",    "\"",     "\\",       "\\u",
                                             "\"__type\":", "null", "-", "1e999", "\xC2\x85", "\xFF", "\"n\":", "{\"a\":{", "[["};
    // Each corrupted text is read as every one of these types, since typed reading treats the same
    // fault differently from untyped reading.
    const TypeInfo* types[] = {&TypeOf<Any>(),
                               &TypeOf<Message>(),
                               &TypeOf<std::shared_ptr<Message>>(),
                               &TypeOf<std::vector<Curve>>(),
                               &TypeOf<OrderedMap<std::string, int>>(),
                               &TypeOf<std::vector<Sample::Fruit>>(),
                               &TypeOf<OrderedMap<Sample::Fruit, DateTime>>(),
                               &TypeOf<std::array<float, 2>>()};
    const char* seconds = std::getenv("FUZZ_SECONDS");
    // Without FUZZ_SECONDS the end is already reached, so exactly 5000 rounds run, with the fixed
    // seed 1, and a failure can be repeated.
    const std::clock_t end = std::clock() + (seconds ? std::atoi(seconds) : 0) * CLOCKS_PER_SEC;
    RandomSource random(seconds ? Random::FreshSeed() : 1);
    for (int round = 0; round < 5000 || std::clock() < end; ++round) {
        std::string text = seeds[random.Range(0, std::size(seeds))];
        // The upper bound of Range is exclusive and the loop includes 0, so a text gets 1 to 12
        // changes.
        for (int change = random.Range(0, 12); change >= 0; --change) {
            // May equal the size: inserting there appends and erasing there removes nothing. Only
            // the byte replacement below has to exclude it.
            const auto at = static_cast<size_t>(random.Range(0, static_cast<int>(text.size()) + 1));
            const auto length = static_cast<size_t>(random.Range(0, 20));
            switch (random.Range(0, 4)) {
                case 0:
                    text.insert(at, pieces[random.Range(0, std::size(pieces))]);
                    break;
                case 1:
                    text.erase(at, length);
                    break;
                case 2:
                    // Copies up to 76 bytes (19 * 4) from one place to another, which repeats or
                    // nests whole structures.
                    text.insert(at, text.substr(static_cast<size_t>(random.Range(0, static_cast<int>(text.size()) + 1)), length * 4));
                    break;
                default:
                    if (at < text.size()) text[at] = static_cast<char>(random.Range(0, 256));
            }
        }
        for (const TypeInfo* type : types) {
            // Prints the corrupted text with a failure.
            SCOPED_TRACE(text);
            try {
                const Any value = JsonConvert::DeserializeObject(text, *type);
                const std::string written = JsonConvert::SerializeObject(value);
                // An empty value has no type with which to read it back.
                if (value.IsEmpty()) continue;
                // Uses the type of the value found, as a text read as Any may have produced
                // something more specific.
                const std::string again = JsonConvert::SerializeObject(JsonConvert::DeserializeObject(written, *value.Type()));
                // Untyped, "-0" and exponents without a decimal point read as 0; all invalid characters become U+FFFD.
                const auto has = [&](const char* part) { return written.find(part) != std::string::npos; };
                // Looks for -0 only where the number ends, so that texts with values such as -0.5
                // are still compared.
                if (!has("E+") && !has("-0,") && !has("-0}") && !has("-0]") && !has("\\ufffd") && written != "-0") {
                    ASSERT_EQ(again, written);
                }
            } catch (const Error&) {
            }
        }
    }
}
