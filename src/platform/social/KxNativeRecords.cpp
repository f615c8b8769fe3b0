/*
 * Converts the millisecond timestamps of the plug-in's records to UTC dates, and formats the
 * records as single lines of text with enum values by name.
 */
#include "platform/social/KxNativeRecords.h"

#include "engine/base/TypeInfo.h"

namespace Modules::General {

using Engine::DateTime;

// Multiplies by whole ticks per millisecond, so no fraction is lost: 1500 gives 1.5 seconds after
// the start of 1970. A record without a timestamp has 0 and so gets the epoch itself, not an empty
// date.
static DateTime FromUnixMilliseconds(int64_t milliseconds) {
    return {DateTime::UnixEpochTicks + milliseconds * (Engine::TimeSpan::TicksPerSecond / 1000), Engine::DateTimeKind::Utc};
}

DateTime KxNativeScore::Date() const { return FromUnixMilliseconds(timestampMillis); }
DateTime KxNativeAchievement::LastReportedDate() const { return FromUnixMilliseconds(lastUpdatedTimestamp); }

std::string KxNativeUserProfile::ToString() const {
    // The labels iconImageUrl and hiResImageUrl show the fields iconImageUri and hiResImageUri, so
    // searching the output for the field names finds nothing.
    return fmt::format("[KxNativeUserProfile] id = {}, name = {}, displayName = {}, title = {}, iconImageUrl = {}, hiResImageUrl = {}", id,
                       name, displayName, title, iconImageUri, hiResImageUri);
}

std::string KxNativeScore::ToString() const {
    return fmt::format("[KxNativeScore] score = {}, timestampMillis = {}, displayScore = {}, playerId = {}, rank = {}", score,
                       timestampMillis, displayScore, playerId, rank);
}

std::string KxNativeAchievement::ToString() const {
    return fmt::format(
        "[KxNativeAchievement] id={}, name={}, desc={}, xpValue={}, state={}, type={}, lastUpdatedTimestamp={}, steps={}/{}, "
        "revealedImageUri={}, unlockedImageUri={}",
        id, name, description, xpValue, Engine::EnumName(state), Engine::EnumName(type), lastUpdatedTimestamp, currentSteps, totalSteps,
        revealedImageUri, unlockedImageUri);
}

}  // namespace Modules::General
