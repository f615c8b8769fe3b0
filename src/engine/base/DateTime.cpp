#include "engine/base/DateTime.h"

#include <chrono>
#include <cmath>
#include <ctime>

namespace Engine {

namespace {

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

/// What the local clock shows minus UTC, at a UTC moment.
int64_t OffsetAtUtc(int64_t utcTicks) {
    const auto seconds = static_cast<std::time_t>((utcTicks - DateTime::UnixEpochTicks) / TimeSpan::TicksPerSecond);
    std::tm local{};
    return ::localtime_r(&seconds, &local) ? local.tm_gmtoff * TimeSpan::TicksPerSecond : 0;
}

}  // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
    return {static_cast<int64_t>(std::llround(seconds * static_cast<double>(TicksPerSecond)))};
}

DateTime DateTime::Of(int year, int month, int day, int hour, int minute, int second, DateTimeKind kind) {
    return {DaysSinceYearOne(year, month, day) * DayTicks + (hour * 3600 + minute * 60 + second) * TimeSpan::TicksPerSecond, kind};
}

int DateTime::Year() const { return static_cast<int>(CalendarOf(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(CalendarOf(*this).day())); }

DateTime DateTime::ToUtc() const {
    if (kind == DateTimeKind::Utc) return *this;
    // The offset depends on the answer: a second look settles it, also around a change of clocks.
    int64_t utc = ticks - OffsetAtUtc(ticks);
    utc = ticks - OffsetAtUtc(utc);
    return {utc, DateTimeKind::Utc};
}

DateTime DateTime::ToLocal() const {
    if (kind == DateTimeKind::Local) return *this;
    return {ticks + OffsetAtUtc(ticks), DateTimeKind::Local};
}

int64_t DateTime::ToBinary() const {
    constexpr uint64_t ticksMask = 0x3FFF'FFFF'FFFF'FFFF;
    if (kind == DateTimeKind::Local)
        return static_cast<int64_t>((static_cast<uint64_t>(ToUtc().ticks) & ticksMask) | 0x8000'0000'0000'0000);
    return static_cast<int64_t>(static_cast<uint64_t>(ticks) | static_cast<uint64_t>(kind) << 62);
}

DateTime DateTime::FromBinary(int64_t data) {
    const auto bits = static_cast<uint64_t>(data);
    const auto ticks = static_cast<int64_t>(bits & 0x3FFF'FFFF'FFFF'FFFF);
    if (bits >> 63) return DateTime{ticks, DateTimeKind::Utc}.ToLocal();
    return {ticks, bits >> 62 ? DateTimeKind::Utc : DateTimeKind::Unspecified};
}

}  // namespace Engine
