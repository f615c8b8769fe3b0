/*
 * Turns durations into clock text from their separate day, hour, minute and second parts. A format
 * without a larger part either drops it or adds it to the next smaller one, so the choice of
 * function matters for long durations.
 */
#include "framework/extensions/TimeSpanExtension.h"

#include <fmt/format.h>

namespace Modules::General {

/// Pads the number to two digits, not counting the sign.
static std::string TwoDigits(int number) { return fmt::format("{}{:02}", number < 0 ? "-" : "", std::abs(number)); }

std::string TimeSpanExtension::ToHHMMSS(Engine::TimeSpan span) {
    return span.ticks <= 0 ? "00:00:00" : TwoDigits(span.Hours()) + ":" + TwoDigits(span.Minutes()) + ":" + TwoDigits(span.Seconds());
}

std::string TimeSpanExtension::ToHHMM(Engine::TimeSpan span) {
    return span.ticks <= 0 ? "00:00" : TwoDigits(span.Hours()) + ":" + TwoDigits(span.Minutes());
}

// Whole hours are dropped: 1:02:03 gives "02:03".
std::string TimeSpanExtension::ToMMSS(Engine::TimeSpan span) {
    return span.ticks <= 0 ? "00:00" : TwoDigits(span.Minutes()) + ":" + TwoDigits(span.Seconds());
}

std::string TimeSpanExtension::ToTimerString(Engine::TimeSpan span) {
    // Hours count as 60 minutes each: 2 hours and 5 minutes start with 125.
    return TwoDigits(span.Hours() * 60 + span.Minutes()) + ":" + TwoDigits(span.Seconds());
}

std::string TimeSpanExtension::ToShortTimeString(Engine::TimeSpan span) {
    // The hours aren't padded: 5 hours give "5:00:00".
    return std::to_string(span.Days() * 24 + span.Hours()) + ":" + TwoDigits(span.Minutes()) + ":" + TwoDigits(span.Seconds());
}

}  // namespace Modules::General
