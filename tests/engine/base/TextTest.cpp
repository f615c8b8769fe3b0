/*
 * Tests conversion between text and numbers, UTF-16 and dates. Number formats must not depend on
 * the process locale, and parsers return an empty result for bad input instead of a partial value.
 * The date tests change the TZ variable, which affects the whole process.
 */
#include <gtest/gtest.h>

#include <clocale>
#include <limits>
#include <nlohmann/json.hpp>

#include "engine/base/DateTime.h"
#include "engine/base/Json.h"
#include "engine/base/Text.h"

using namespace Engine;

TEST(Text, FormatsNumbersIndependentlyOfLocale) {
    // If the German locale isn't installed, this still tests the default one.
    const std::string before = std::setlocale(LC_ALL, nullptr);
    // German uses a decimal comma, which would turn 1.5 into "1,5" if the C library's locale were
    // consulted.
    std::setlocale(LC_ALL, "de_DE.UTF-8");
    EXPECT_EQ(FormatGeneral(1.5, 17), "1.5");
    // With 17 digits the nearest double to 0.1 shows its error, whereas FormatRoundTrip prints
    // only as many digits as are needed to read the same float back.
    EXPECT_EQ(FormatGeneral(0.1, 17), "0.10000000000000001");
    EXPECT_EQ(FormatGeneral(1e20, 17), "1E+20");
    EXPECT_EQ(FormatGeneral(-1.25e-5, 7), "-1.25E-05");
    EXPECT_EQ(FormatGeneral(0.0001, 17), "0.0001");
    EXPECT_EQ(FormatGeneral(12345678, 17), "12345678");
    EXPECT_EQ(FormatRoundTrip(0.1f), "0.1");
    EXPECT_EQ(FormatRoundTrip(1.0f), "1");
    EXPECT_EQ(FormatRoundTrip(16777216.0f), "16777216");
    EXPECT_EQ(FormatRoundTrip(1e7f), "1E+07");
    EXPECT_EQ(FormatFixed(2.5, 2), "2.50");
    EXPECT_EQ(ParseFloat(" 1.5\n"), 1.5f);
    std::setlocale(LC_ALL, before.c_str());
}

TEST(Text, ParsesNumbersCompletelyOrNotAtAll) {
    EXPECT_EQ(ParseInt("+12"), 12);
    for (const char* text : {"", " ", "1x", "1 2", "0x10", "+-1", "99999999999", "1.5"}) EXPECT_FALSE(ParseInt(text)) << text;
    EXPECT_FALSE(ParseFloat("1,5"));
    // Includes values near both ends of the float range: 1.4e-45 is the smallest positive
    // denormal.
    for (const float value : {0.1f, 1.0f / 3, 3.4e38f, 1.4e-45f, -0.0f}) EXPECT_EQ(ParseFloat(FormatRoundTrip(value)), value);
}

TEST(Text, ConvertsToUtf16AndBack) {
    const std::string text = "aЖ€😀";
    // The first three characters take one unit each and the emoji a surrogate pair, 3 + 2 = 5.
    EXPECT_EQ(ToUtf16(text).size(), 5u);
    EXPECT_EQ(FromUtf16(ToUtf16(text)), text);
    // None of these bytes is valid UTF-8, and each yields a character of its own.
    EXPECT_EQ(DecodeUtf8("\xC0\x80\xFF").size(), 3u);
    // Half a surrogate pair can't be encoded, so it becomes the replacement character U+FFFD.
    EXPECT_EQ(FromUtf16(std::u16string(1, char16_t(0xD800))), "\xEF\xBF\xBD");
}

TEST(DateTime, ConvertsToBinaryAndOtherKinds) {
    ::setenv("TZ", "Europe/Berlin", 1);
    ::tzset();
    const DateTime summer = DateTime::Of(2026, 7, 1, 14, 30, 0, DateTimeKind::Local);
    // Berlin is two hours ahead of UTC in July but only one in January, hence 14 to 12 here and 12
    // to 13 below.
    EXPECT_EQ(summer.ToUtc().Hour(), 12);
    EXPECT_EQ(DateTime::FromBinary(summer.ToBinary()), summer);
    EXPECT_EQ(DateTime::FromBinary(summer.ToBinary()).kind, DateTimeKind::Local);
    EXPECT_LT(summer.ToBinary(), 0);
    const DateTime utc = DateTime::Of(2026, 1, 5, 12, 0, 0, DateTimeKind::Utc);
    EXPECT_EQ(utc.UnixSeconds(), 1767614400);
    EXPECT_EQ(DateTime::FromUnixSeconds(1767614400), utc);
    EXPECT_EQ(utc.ToLocal().Hour(), 13);
    EXPECT_EQ(utc.DayOfWeek(), 1);
    EXPECT_EQ(DateTime::Of(2024, 2, 28).AddDays(2).Month(), 3);
    ::setenv("TZ", "UTC", 1);
    ::tzset();
}

TEST(DateTime, FollowsComputerToOtherTimeZones) {
    const DateTime noon = DateTime::Of(2026, 7, 1, 12, 0, 0, DateTimeKind::Utc);
    for (const auto& [zone, hour, minute] : {std::tuple("Europe/Berlin", 14, 0), {"Asia/Kathmandu", 17, 45}, {"UTC", 12, 0}}) {
        ::setenv("TZ", zone, 1);
        // tzset() isn't called here, so ToLocal() has to notice the changed zone itself.
        EXPECT_EQ(noon.ToLocal(), DateTime::Of(2026, 7, 1, hour, minute)) << zone;
    }
}

TEST(DateTime, ParsesIsoText) {
    // An offset is subtracted to get UTC: 03:04:05.25 at +02:00 becomes 01:04:05.25. The fraction
    // is added in ticks of 100 ns, 2,500,000 for a quarter of a second.
    const std::pair<const char*, DateTime> cases[] = {
        {"2020-01-02T03:04:05Z", DateTime::Of(2020, 1, 2, 3, 4, 5)},
        {"2020-01-02T03:04:05.25+02:00", DateTime::Of(2020, 1, 2, 1, 4, 5) + TimeSpan{2'500'000}},
        {" 2024-02-29 23:59", DateTime::Of(2024, 2, 29, 23, 59)},
        {"0001-01-01", DateTime()},
    };
    for (const auto& [text, time] : cases) EXPECT_EQ(DateTime::Parse(text), time) << text;
    EXPECT_EQ(DateTime::Parse(cases[0].first)->ToIsoText(), cases[0].first);
    EXPECT_EQ(DateTime::Parse(cases[0].first)->kind, DateTimeKind::Utc);
    EXPECT_EQ(DateTime::Parse(cases[2].first)->kind, DateTimeKind::Unspecified);
    // Covers a day missing from a common year, single digits, hour 25, trailing characters and
    // year 0.
    for (const char* text : {"", "2023-02-29", "2020-1-2", "2020-01-02T25:00", "2020-01-02T03:04:05Zx", "2020-01-02x", "0000-01-01"})
        EXPECT_FALSE(DateTime::Parse(text)) << text;

    DateTime fromJson;
    ReadJson(ParseJson(R"("2020-01-02T03:04:05Z")"), fromJson);
    EXPECT_EQ(fromJson, cases[0].second);
    EXPECT_THROW(ReadJson(ParseJson(R"("tomorrow")"), fromJson), FormatError);
}
