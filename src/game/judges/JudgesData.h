/*
 * Holds the settings for the judges: who sits in which scenery, what they can hold, how they react
 * to a score and how the camera reaches them. The records are plain reflected values with
 * defaults, gathered in one asset that the camera and reaction controllers read. The two lookups
 * treat missing entries differently: an unknown scenery falls back to a default row and may throw,
 * an unknown score gets an empty reaction.
 */
#pragma once
#include <algorithm>

#include "engine/animation/AnimatorController.h"
#include "engine/base/Ease.h"
#include "game/base/JudgeTypes.h"
#include "game/base/LevelTypes.h"

namespace Mirovane {

enum class JudgeReactionType { Positive, Neutral, Negative };
REFLECT_ENUM(JudgeReactionType, Positive, Neutral, Negative)

enum class ItemType { None, Regular, Silly };
REFLECT_ENUM(ItemType, None, Regular, Silly)

}  // namespace Mirovane

namespace Mirovane::Data {

/// How many judges react to a score, and how.
struct JudgeReactionData {
    int Score = 0;
    // Looked up by a reacting judge's own score, whereas JudgesCount is looked up by the shot's
    // score.
    JudgeReactionType Reaction = JudgeReactionType::Positive;
    int JudgesCount = 0;
    REFLECT_RECORD(JudgeReactionData, Score, Reaction, JudgesCount)
};

struct JudgeData {
    // The type is written with its namespace because the member of the same name hides it in here.
    Mirovane::JudgeType JudgeType = Mirovane::JudgeType::None;
    REFLECT_RECORD(JudgeData, JudgeType)
};

struct JudgeItemData {
    Mirovane::ItemType ItemType = Mirovane::ItemType::None;
    Mirovane::JudgeItemType JudgeItemType = Mirovane::JudgeItemType::None;
    REFLECT_RECORD(JudgeItemData, ItemType, JudgeItemType)
};

struct JudgesCameraMotionData {
    float Time = 20;
    Engine::Ease Ease = Engine::Ease::Linear;
    REFLECT_RECORD(JudgesCameraMotionData, Time, Ease)
};

struct JudgesCameraData {
    JudgesCameraMotionData UpMotion;
    JudgesCameraMotionData FrontMotion;
    REFLECT_RECORD(JudgesCameraData, UpMotion, FrontMotion)
};

/// The judges for one scenery, and what they hold.
struct JudgesEnvironmentData {
    Mirovane::EnvironmentType EnvironmentType = Mirovane::EnvironmentType::None;
    std::vector<JudgeType> JudgeTypes;
    std::vector<JudgeItemType> JudgeItemTypes;
    float SillyItemChance = 1;
    REFLECT_RECORD(JudgesEnvironmentData, EnvironmentType, JudgeTypes, JudgeItemTypes, SillyItemChance)
};

class JudgesData final : public Asset {
public:
    std::vector<JudgeReactionData> Reactions;  // one per score
    // Each entry is drawn at most once per verdict, so with two ids no more than two judges react.
    std::vector<int> ReactionIds;              // the animations of each type, by index
    float MaxReactionDelay = 1;                // in seconds
    JudgesCameraData Camera;
    float ReactionBeforeCameraMotionEnd = 1;  // in seconds
    // Must not exceed the number of judge anchors in a level, or JudgesReactionController throws
    // at its start.
    int JudgesCount = 3;
    float UpDownGradeJudgeReactionChance = 0.33f;
    std::vector<JudgeData> Judges;
    std::vector<JudgeItemData> Items;
    Ref<AnimatorController> AnimationController;
    std::vector<JudgesEnvironmentData> Environments;  // the one for None is the default

    const JudgesEnvironmentData& GetEnvironment(EnvironmentType type) const {
        auto found = std::ranges::find(Environments, type, &JudgesEnvironmentData::EnvironmentType);
        // A scenery without a row takes the one for None, so that row has to exist unless each
        // scenery in use has its own.
        if (found == Environments.end())
            found = std::ranges::find(Environments, EnvironmentType::None, &JudgesEnvironmentData::EnvironmentType);
        if (found == Environments.end()) throw KeyNotFoundError("No judges are set for " + EnumName(type));
        return *found;
    }
    /// Without a matching row no judge reacts, and all hold up the last score.
    JudgeReactionData GetReaction(int score) const {
        const auto found = std::ranges::find(Reactions, score, &JudgeReactionData::Score);
        // For a score without a row the result has JudgesCount 0 and the default Reaction,
        // Positive.
        return found != Reactions.end() ? *found : JudgeReactionData{.Score = score};
    }

    REFLECT(JudgesData, Asset, Reactions, ReactionIds, MaxReactionDelay, Camera, ReactionBeforeCameraMotionEnd, JudgesCount,
            UpDownGradeJudgeReactionChance, Judges, Items, AnimationController, Environments)
};

}  // namespace Mirovane::Data
