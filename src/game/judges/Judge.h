#pragma once
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "game/judges/JudgesData.h"

namespace Mirovane {

class CharacterSlots;

struct JudgeReaction {
    int Score = 0;
    JudgeReactionType ReactionType = JudgeReactionType::Positive;
    int ReactionId = 0;  // index of the animation within that type
    float Delay = 0;
};

/// A judge next to the gallery: reacts to the shot, then holds up the score or something silly.
class Judge final : public Component {
public:
    /// Starts after the reaction's delay.
    void PlayDelayedReaction(const JudgeReaction& reaction, EnvironmentType environment);
    void PlayReaction(const JudgeReaction& reaction);
    void PlayShowScore(int newScore);
    /// `itemId` is the index within that type; -1 lets the judge choose.
    void ForceItem(ItemType itemType, int itemId);
    /// Returns to the initial state.
    void Restart();

    // Called by the animator state in which the hand is raised.
    void Animator_ScoreStart();
    void Animator_ScoreEnd() {}

protected:
    void OnWake() override;
    void OnStart() override { OffsetIdleAnimation(); }

private:
    Routine React(JudgeReaction reaction);
    void OffsetIdleAnimation();
    JudgeItemType ChooseItem();

    RandomSource random{Random::CosmeticSeed()};  // purely visual
    Data::JudgesData* judgesData = nullptr;
    Ref<Animator> animator;
    Ref<CharacterSlots> slots;
    Ref<SceneObject> heldItem;
    ItemType forcedItemType = ItemType::None;
    int forcedItemId = -1;
    int score = 0;
    EnvironmentType environmentType = EnvironmentType::None;
    RoutineHandle delayedReaction;

    REFLECT(Judge, Component)
};

}  // namespace Mirovane
