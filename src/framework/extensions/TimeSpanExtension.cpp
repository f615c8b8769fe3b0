#include "framework/extensions/TimeSpanExtension.h"

#include <fmt/format.h>

namespace Modules::General {

/// At least two digits, not counting the sign.
static std::string Two(int number) { return fmt::format("{}{:02}", number < 0 ? "-" : "", std::abs(number)); }

std::string TimeSpanExtension::ToHHMMSS(Engine::TimeSpan span) {
    return span.ticks <= 0 ? "00:00:00" : Two(span.Hours()) + ":" + Two(span.Minutes()) + ":" + Two(span.Seconds());
}

std::string TimeSpanExtension::ToHHMM(Engine::TimeSpan span) {
    return span.ticks <= 0 ? "00:00" : Two(span.Hours()) + ":" + Two(span.Minutes());
}

std::string TimeSpanExtension::ToMMSS(Engine::TimeSpan span) {
    return span.ticks <= 0 ? "00:00" : Two(span.Minutes()) + ":" + Two(span.Seconds());
}

std::string TimeSpanExtension::ToTimerString(Engine::TimeSpan span) {
    return Two(span.Hours() * 60 + span.Minutes()) + ":" + Two(span.Seconds());
}

std::string TimeSpanExtension::ToShortTimeString(Engine::TimeSpan span) {
    return std::to_string(span.Days() * 24 + span.Hours()) + ":" + Two(span.Minutes()) + ":" + Two(span.Seconds());
}

}  // namespace Modules::General
