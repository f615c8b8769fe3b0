#pragma once
#include "engine/base/DateTime.h"

namespace Hc::HelperClasses {

class DateTimeExtension {
public:
    static constexpr Engine::DateTime EpochTime{Engine::DateTime::UnixEpochTicks, Engine::DateTimeKind::Utc};

    /// In whole seconds, rounded towards zero. The date's kind is ignored.
    static int64_t ToUnixTimestamp(const Engine::DateTime& date) { return (date - EpochTime).ticks / Engine::TimeSpan::TicksPerSecond; }
    static Engine::DateTime FromUnixTimestamp(int64_t seconds) { return Engine::DateTime::FromUnixSeconds(seconds); }
};

}  // namespace Hc::HelperClasses
