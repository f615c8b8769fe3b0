#pragma once
#include <string>

#include "engine/base/DateTime.h"

namespace Modules::General {

/// Formats durations for timers.
class TimeSpanExtension {
public:
    /// Without days; all zeros if the duration is negative.
    static std::string ToHHMMSS(Engine::TimeSpan span);
    static std::string ToHHMM(Engine::TimeSpan span);
    static std::string ToMMSS(Engine::TimeSpan span);

    /// Minutes (including hours) and seconds: "62:03".
    static std::string ToTimerString(Engine::TimeSpan span);
    /// Hours (including days), minutes and seconds: "26:03:04".
    static std::string ToShortTimeString(Engine::TimeSpan span);
};

}  // namespace Modules::General
