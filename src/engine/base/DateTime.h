#pragma once
#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Reflect.h"

namespace Engine {

/// A duration in ticks of 100 nanoseconds.
struct TimeSpan {
    int64_t ticks = 0;

    static constexpr int64_t TicksPerSecond = 10'000'000;
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    double TotalSeconds() const { return static_cast<double>(ticks) / TicksPerSecond; }
    double TotalMinutes() const { return TotalSeconds() / 60; }
    double TotalHours() const { return TotalSeconds() / 3600; }
    double TotalDays() const { return TotalSeconds() / 86400; }
    int Seconds() const { return static_cast<int>(ticks / TicksPerSecond % 60); }
    int Minutes() const { return static_cast<int>(ticks / TicksPerSecond / 60 % 60); }
    int Hours() const { return static_cast<int>(ticks / TicksPerSecond / 3600 % 24); }
    int Days() const { return static_cast<int>(ticks / TicksPerSecond / 86400); }

    auto operator<=>(const TimeSpan&) const = default;
    TimeSpan operator+(TimeSpan other) const { return {ticks + other.ticks}; }
    TimeSpan operator-(TimeSpan other) const { return {ticks - other.ticks}; }
    TimeSpan operator-() const { return {-ticks}; }

    REFLECT_RECORD(TimeSpan, ticks)
};

enum class DateTimeKind { Unspecified, Utc, Local };
REFLECT_ENUM(DateTimeKind, Unspecified, Utc, Local)

/// A calendar time in ticks of 100 nanoseconds since year 1, with its kind. The current time comes from Time,
/// never from the system, so that tests can control it.
struct DateTime {
    int64_t ticks = 0;
    DateTimeKind kind = DateTimeKind::Unspecified;

    static constexpr int64_t DayTicks = 86400 * TimeSpan::TicksPerSecond;
    static constexpr int64_t UnixEpochTicks = 621'355'968'000'000'000;
    static DateTime Of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                       DateTimeKind kind = DateTimeKind::Unspecified);
    static DateTime FromUnixSeconds(int64_t seconds) { return {UnixEpochTicks + seconds * TimeSpan::TicksPerSecond, DateTimeKind::Utc}; }

    /// "2020-01-02T03:04:05Z"; the time of day, fraction and offset are optional. Without an offset the kind is
    /// Unspecified, otherwise UTC. nullopt if it can't be parsed.
    static std::optional<DateTime> Parse(std::string_view text);
    /// The time in UTC in that format, without a fraction.
    std::string ToIsoText() const;

    int Year() const;
    int Month() const;
    int Day() const;
    int DayOfWeek() const { return static_cast<int>((ticks / DayTicks + 1) % 7); }  // Sunday is 0
    int Hour() const { return TimeOfDay().Hours(); }
    int Minute() const { return TimeOfDay().Minutes(); }
    int Second() const { return TimeOfDay().Seconds(); }
    TimeSpan TimeOfDay() const { return {ticks % DayTicks}; }
    /// Midnight of the same day.
    DateTime Date() const { return {ticks - ticks % DayTicks, kind}; }

    /// Convert using the UTC offset at that time. An Unspecified time is taken as local by ToUtc, as UTC
    /// by ToLocal.
    DateTime ToUtc() const;
    DateTime ToLocal() const;
    int64_t UnixSeconds() const { return (ToUtc().ticks - UnixEpochTicks) / TimeSpan::TicksPerSecond; }

    /// Packs ticks and kind into one number; a local time is stored as UTC.
    int64_t ToBinary() const;
    static DateTime FromBinary(int64_t data);

    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    DateTime operator+(TimeSpan span) const { return {ticks + span.ticks, kind}; }
    DateTime operator-(TimeSpan span) const { return {ticks - span.ticks, kind}; }
    TimeSpan operator-(const DateTime& other) const { return {ticks - other.ticks}; }
    /// Compares the ticks only; the kind is ignored.
    bool operator==(const DateTime& other) const { return ticks == other.ticks; }
    auto operator<=>(const DateTime& other) const { return ticks <=> other.ticks; }

    REFLECT_RECORD(DateTime, ticks, kind)
};

}  // namespace Engine
