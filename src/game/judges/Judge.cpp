/*
 * Plays a judge's reaction and puts an item in the raised hand. A reaction waits for its delay,
 * then stores the score and sets the animator's parameters; PlayShowScore skips the reaction. The
 * item isn't created there: the animator calls Animator_ScoreStart once the hand goes up, which
 * chooses an item and hands it the stored score.
 */
#include "game/judges/Judge.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/judges/CharacterSlots.h"
#include "game/judges/JudgeScoreTable.h"

namespace Mirovane {

namespace {

const int Reaction = Animator::Hash("Reaction");
const int ReactionId = Animator::Hash("ReactionId");
// Indexed by the value of the reaction type, so the order here has to match that enum.
const int VariantIds[]{Animator::Hash("PositiveReactionId"), Animator::Hash("NeutralReactionId"), Animator::Hash("NegativeReactionId")};
const int Score = Animator::Hash("Score");

}  // namespace

void Judge::OnWake() {
    judgesData = Data::DataHub::Instance().Judges();
    animator = GetComponentInChildren<Animator>();
    slots = GetComponent<CharacterSlots>();
}

/// Offsets neighbours by a third of the idle animation, so that they don't move in sync.
void Judge::OffsetIdleAnimation() {
    const Transform* parent = GetTransform().Parent();
    // Evaluates the animator without advancing time, so that the clip length can be read next.
    animator->Update(0);
    // With a 3-second clip, parents at positions 0, 1 and 2 give offsets of 0, 1 and 2 seconds.
    // The position is that of the parent, not of the judge itself.
    animator->Update(animator->ClipLength() * static_cast<float>(parent ? parent->SiblingIndex() : 0) / 3);
}

void Judge::Restart() {
    // A reaction still waiting would otherwise play after the reset.
    StopRoutine(delayedReaction);
    Destroy(heldItem.Get());
    heldItem = nullptr;
    animator->Rebind();
    // Has to follow Rebind, which puts the animator back to its start and so loses the offset.
    OffsetIdleAnimation();
}

void Judge::PlayDelayedReaction(const JudgeReaction& reaction, EnvironmentType environment) {
    StopRoutine(delayedReaction);
    // Kept for ChooseItem, which runs later from the animation.
    environmentType = environment;
    delayedReaction = StartRoutine(React(reaction));
}

// Takes the reaction by value, since the routine outlives the call that started it.
Routine Judge::React(JudgeReaction reaction) {
    co_await Seconds(reaction.Delay);
    PlayReaction(reaction);
}

void Judge::PlayReaction(const JudgeReaction& reaction) {
    score = reaction.Score;
    const int type = static_cast<int>(reaction.ReactionType);
    animator->SetTrigger(Reaction);
    animator->SetInteger(ReactionId, type);
    animator->SetInteger(VariantIds[type], reaction.ReactionId);
}

void Judge::PlayShowScore(int newScore) {
    score = newScore;
    animator->SetTrigger(Score);
}

// The choice stays in force, even through Restart, until the next call.
void Judge::ForceItem(ItemType itemType, int itemId) {
    forcedItemType = itemType;
    forcedItemId = itemId;
}

JudgeItemType Judge::ChooseItem() {
    std::vector<JudgeItemType> candidates;
    if (forcedItemId >= 0) {
        for (const Data::JudgeItemData& item : judgesData->Items)
            if (item.ItemType == forcedItemType) candidates.push_back(item.JudgeItemType);
        // An index past the end picks the last match: 5 with three candidates gives the third.
        return candidates.empty() ? JudgeItemType::None : candidates[std::min(static_cast<size_t>(forcedItemId), candidates.size() - 1)];
    }
    const Data::JudgesEnvironmentData& environment = judgesData->GetEnvironment(environmentType);
    // A chance of 0.2 accepts draws up to 0.21, and a chance of 0 still accepts draws up to 0.01.
    const bool isSilly = static_cast<double>(environment.SillyItemChance) + 0.01 >= random.NextDouble();
    const ItemType itemType = isSilly ? ItemType::Silly : ItemType::Regular;
    for (const JudgeItemType type : environment.JudgeItemTypes) {
        const auto item = std::ranges::find(judgesData->Items, type, &Data::JudgeItemData::JudgeItemType);
        // Types without an entry in the items are skipped. A type listed twice for the environment
        // is twice as likely.
        if (item != judgesData->Items.end() && item->ItemType == itemType) candidates.push_back(type);
    }
    return candidates.empty() ? JudgeItemType::None : candidates[static_cast<size_t>(random.Range(0, static_cast<int>(candidates.size())))];
}

void Judge::Animator_ScoreStart() {
    // Removed before the new choice, so the hand ends up empty if nothing can be held.
    Destroy(heldItem.Get());
    heldItem = nullptr;
    const JudgeItemType type = ChooseItem();
    SceneObject* item = type == JudgeItemType::None ? nullptr : ServicesHub::Instance().AssetServices().Judges().LoadJudgeItem(type);
    if (!item || !item->GetComponent<JudgeScoreTable>()) return;  // can't be held
    heldItem = Instantiate(item);
    auto* table = heldItem->GetComponent<JudgeScoreTable>();
    table->SetScore(score);
    table->SetHand(*slots->Hand);
}

}  // namespace Mirovane
