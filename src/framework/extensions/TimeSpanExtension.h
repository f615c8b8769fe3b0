#pragma once
#include <string>

#include "engine/base/DateTime.h"

namespace Modules::General {

/// The texts of timers.
class TimeSpanExtension {
public:
    /// Without the days; all zeros when no time is left.
    static std::string ToHHMMSS(Engine::TimeSpan span);
    static std::string ToHHMM(Engine::TimeSpan span);
    static std::string ToMMSS(Engine::TimeSpan span);

    /// Minutes and seconds, the hours as minutes: "62:03".
    static std::string ToTimerString(Engine::TimeSpan span);
    /// Hours, minutes and seconds, the days as hours: "26:03:04".
    static std::string ToShortTimeString(Engine::TimeSpan span);
};

}  // namespace Modules::General
