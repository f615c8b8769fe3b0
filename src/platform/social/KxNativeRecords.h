/*
 * Defines the records that the plug-in's JSON is read into, and the template that reads them. Each
 * record lists its fields for reflection, and a field that the JSON lacks can be recognized only
 * by its default value. Times stay in milliseconds until Date or LastReportedDate converts them.
 */
#pragma once
#include "engine/base/DateTime.h"
#include "framework/json/Json.h"

// JSON records sent by the plug-in.

namespace Modules::General {

enum class KxAchievementState { Unlocked, Revealed, Hidden };
REFLECT_ENUM(KxAchievementState, Unlocked, Revealed, Hidden)
enum class KxAchievementType { Standart, Incremental };
REFLECT_ENUM(KxAchievementType, Standart, Incremental)

struct KxNativeUserProfile {
    std::string id, name, displayName, title, iconImageUri, hiResImageUri;
    std::string ToString() const;
    REFLECT_RECORD(KxNativeUserProfile, id, name, displayName, title, iconImageUri, hiResImageUri)
};

struct KxNativeScore {
    int64_t score = 0, timestampMillis = 0;
    std::string displayScore, playerId;
    int64_t rank = 0;
    Engine::DateTime Date() const;
    std::string ToString() const;
    REFLECT_RECORD(KxNativeScore, score, timestampMillis, displayScore, playerId, rank)
};

struct KxNativeAchievement {
    std::string id, name, description;
    // KxAchievementGPGS narrows this to int for its points.
    int64_t xpValue = 0;
    KxAchievementState state = KxAchievementState::Unlocked;
    KxAchievementType type = KxAchievementType::Standart;
    int64_t lastUpdatedTimestamp = 0;
    // Only count for incremental achievements; for the others, KxAchievementGPGS derives the
    // percentage from state alone.
    int currentSteps = 0, totalSteps = 0;
    std::string revealedImageUri, unlockedImageUri;
    Engine::DateTime LastReportedDate() const;
    std::string ToString() const;
    REFLECT_RECORD(KxNativeAchievement, id, name, description, xpValue, state, type, lastUpdatedTimestamp, currentSteps, totalSteps,
                   revealedImageUri, unlockedImageUri)
};

/// Parses a record. Returns nullopt if the text is empty or invalid.
template <class T>
std::optional<T> ReadNative(const std::string& text) {
    if (text.empty()) return std::nullopt;
    try {
        return Quillon::Json::Deserialize<T>(text);
    } catch (const Engine::Error&) {
        // Only Engine::Error becomes nullopt; other exceptions reach the caller. The cloud save is
        // read this way too, and there nullopt means that the current values are kept.
        return std::nullopt;
    }
}

}  // namespace Modules::General
