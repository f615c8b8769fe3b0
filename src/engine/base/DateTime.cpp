/*
 * Converts between calendar dates, ISO text, a packed 64-bit form and ticks counted from the start
 * of year 1. The calendar work is done by std::chrono in days since 1970, shifted by the Unix
 * epoch's ticks. Local times go through the computer's current time zone, so their results depend
 * on where and when the code runs. ToUtc takes an unspecified kind as local, while ToLocal takes
 * it as UTC.
 */
#include "engine/base/DateTime.h"

#include <fmt/format.h>

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

#include "engine/base/Text.h"

namespace Engine {

namespace {

// Doesn't check the date, so callers must pass one that exists, as Parse ensures.
int64_t DaysSinceYearOne(int year, int month, int day) {
    using namespace std::chrono;
    const sys_days days = year_month_day(std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                                         std::chrono::day(static_cast<unsigned>(day)));
    return days.time_since_epoch().count() + DateTime::UnixEpochTicks / DateTime::DayTicks;
}

std::chrono::year_month_day CalendarOf(const DateTime& time) {
    using namespace std::chrono;
    return year_month_day(sys_days(days(time.ticks / DateTime::DayTicks - DateTime::UnixEpochTicks / DateTime::DayTicks)));
}

/// Local time minus UTC, at a time in UTC.
int64_t OffsetAtUtc(int64_t utcTicks) {
    const auto seconds = static_cast<std::time_t>((utcTicks - DateTime::UnixEpochTicks) / TimeSpan::TicksPerSecond);
    std::tm local{};
    ::tzset();  // the computer may have been moved to another time zone, which localtime_r alone doesn't notice
    // tm_gmtoff is positive east of UTC. If the conversion fails, local time counts as UTC.
    return ::localtime_r(&seconds, &local) ? local.tm_gmtoff * TimeSpan::TicksPerSecond : 0;
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
    // Rounds to the nearest tick, since a cast alone would drop a tick whenever the product falls
    // just below a whole number.
    return {static_cast<int64_t>(std::llround(seconds * static_cast<double>(TicksPerSecond)))};
}

DateTime DateTime::Of(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind) {
    return {DaysSinceYearOne(year, month, day) * DayTicks + (hour * 3600 + minute * 60 + second) * TimeSpan::TicksPerSecond, kind};
}

std::optional<DateTime> DateTime::Parse(std::string_view text) {
    text = Trim(text);
    size_t at = 0;
    const auto take = [&](char c) { return at < text.size() && text[at] == c ? (++at, true) : false; };
    const auto number = [&](size_t digits, int max, int& value) {  // exactly that many digits
        for (value = 0; digits > 0 && at < text.size() && text[at] >= '0' && text[at] <= '9'; --digits)
            value = value * 10 + (text[at++] - '0');
        return digits == 0 && value <= max;
    };
    int year, month, day, hour = 0, minute = 0, second = 0;
    if (!number(4, 9999, year) || !take('-') || !number(2, 12, month) || !take('-') || !number(2, 31, day)) return std::nullopt;
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(static_cast<unsigned>(month)),
                                           std::chrono::day(static_cast<unsigned>(day))};
    // Catches days within 31 that the month lacks, such as 30 February. Year 0 lies before the
    // first tick.
    if (year == 0 || !date.ok()) return std::nullopt;
    int64_t fraction = 0;
    if (take('T') || take(' ')) {
        if (!number(2, 23, hour) || !take(':') || !number(2, 59, minute)) return std::nullopt;
        if (take(':') && !number(2, 59, second)) return std::nullopt;
        if (take('.')) {
            int digit = 0;
            // Each digit weighs a tenth of the one before, so ".25" adds 2 tenths and 5 hundredths
            // of a second. Once scale reaches 0, further digits are read but add nothing. The loop
            // ends at the first character that isn't a digit, leaving it for the zone.
            for (int64_t scale = TimeSpan::TicksPerSecond / 10; number(1, 9, digit); scale /= 10) fraction += digit * scale;
        }
    }
    DateTime time = Of(year, month, day, hour, minute, second) + TimeSpan{fraction};
    if (take('Z')) {
        time.kind = DateTimeKind::Utc;
    } else if (at < text.size()) {
        const int sign = take('-') ? -1 : take('+') ? 1 : 0;
        int hours = 0, minutes = 0;
        if (sign == 0 || !number(2, 14, hours)) return std::nullopt;
        // The colon and the minutes are optional, so "+02", "+0200" and "+02:00" mean the same.
        take(':');
        if (at < text.size() && !number(2, 59, minutes)) return std::nullopt;
        time.kind = DateTimeKind::Utc;
        // Subtracts the offset to get UTC: 12:00+02:00 becomes 10:00. The limit keeps the first
        // hours of year 1 from going below tick 0.
        time.ticks = std::max<int64_t>(0, time.ticks - sign * (hours * 60 + minutes) * 60 * TimeSpan::TicksPerSecond);
    }
    // Text left over after the date, time and zone makes the whole parse fail.
    return at == text.size() ? std::optional(time) : std::nullopt;
}

std::string DateTime::ToIsoText() const {
    const DateTime utc{std::max<int64_t>(0, ToUtc().ticks), DateTimeKind::Utc};  // east of UTC, the first hours of year 1 have no UTC date
    return fmt::format("{:04}-{:02}-{:02}T{:02}:{:02}:{:02}Z", utc.Year(), utc.Month(), utc.Day(), utc.Hour(), utc.Minute(), utc.Second());
}

int DateTime::Year() const { return static_cast<int>(CalendarOf(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).day())); }

DateTime DateTime::ToUtc() const {
    if (kind == DateTimeKind::Utc) return *this;
    // The offset is that at the resulting time, so estimate it first.
    int64_t utc = ticks - OffsetAtUtc(ticks);
    // If a zone goes from +1 to +2 at 01:00 UTC, local 01:30 is first estimated with +2 as 23:30
    // the day before. The offset there is +1, which gives the right 00:30.
    utc = ticks - OffsetAtUtc(utc);
    return {utc, DateTimeKind::Utc};
}

DateTime DateTime::ToLocal() const {
    if (kind == DateTimeKind::Local) return *this;
    return {ticks + OffsetAtUtc(ticks), DateTimeKind::Local};
}

int64_t DateTime::ToBinary() const {
    constexpr uint64_t ticksMask = 0x3FFF'FFFF'FFFF'FFFF;
    // The top two bits hold the kind and the other 62 the ticks. Local times are stored in UTC, so
    // they remain the same instant when read in another zone. The mask keeps negative ticks out of
    // the kind bits.
    if (kind == DateTimeKind::Local)
        return static_cast<int64_t>((static_cast<uint64_t>(ToUtc().ticks) & ticksMask) | 0x8000'0000'0000'0000);
    return static_cast<int64_t>(static_cast<uint64_t>(ticks) | static_cast<uint64_t>(kind) << 62);
}

DateTime DateTime::FromBinary(int64_t data) {
    const auto bits = static_cast<uint64_t>(data);
    auto ticks = static_cast<int64_t>(bits & 0x3FFF'FFFF'FFFF'FFFF);
    // A tick of -1 was masked to 0x3FFF'FFFF'FFFF'FFFF, and subtracting 2^62 restores it.
    if (ticks >= 0x3FFF'FFFF'FFFF'FFFF - DayTicks) ticks -= 0x4000'0000'0000'0000;  // east of UTC, the first hours are before year 1
    if (bits >> 63) return DateTime{ticks, DateTimeKind::Utc}.ToLocal();
    return {ticks, bits >> 62 ? DateTimeKind::Utc : DateTimeKind::Unspecified};
}

}  // namespace Engine
