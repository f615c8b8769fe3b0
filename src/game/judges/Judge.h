#pragma once
#include "engine/animation/Animator.h"
#include "engine/base/Random.h"
#include "game/judges/JudgesData.h"

namespace Mirovane {

class CharacterSlots;

struct JudgeReaction {
    int Score = 0;
    JudgeReactionType ReactionType = JudgeReactionType::Positive;
    int ReactionId = 0;  // which of the movements of that type
    float Delay = 0;
};

/// One of those who sit beside the gallery: reacts to the shot, then holds up the score, or something silly.
class Judge final : public Component {
public:
    /// Each in its own time.
    void PlayDelayedReaction(const JudgeReaction& reaction, EnvironmentType environment);
    void PlayReaction(const JudgeReaction& reaction);
    void PlayShowScore(int newScore);
    /// The id counts the things of that type; -1 leaves the choice to the judge.
    void ForceItem(ItemType itemType, int itemId);
    /// Sits there as if nothing had happened.
    void Restart();

    // Called by the state of the animator in which the hand goes up.
    void Animator_ScoreStart();
    void Animator_ScoreEnd() {}

protected:
    void OnWake() override;
    void OnStart() override { BreatheApart(); }

private:
    Routine React(JudgeReaction reaction);
    void BreatheApart();
    JudgeItemType ChooseItem();

    RandomSource random{Random::CosmeticSeed()};  // what is held up changes nothing in the game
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
