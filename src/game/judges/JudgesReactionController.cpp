/*
 * Seats the judges at the start of a level and spreads the verdict among them. OnStart draws
 * judges from the scenery's list and creates them under the level's anchors; the reaction event
 * then gives some a random, delayed reaction and lets the others show a score. A restart resets
 * the same judges instead of creating new ones.
 */
#include "game/judges/JudgesReactionController.h"

#include "game/DataHub.h"
#include "game/ServicesHub.h"
#include "game/base/AssetServices.h"
#include "game/judges/JudgeAnimationEventSilencer.h"
#include "game/judges/JudgeEvents.h"
#include "game/levels/LevelService.h"
#include "game/ua/IUaService.h"

namespace Mirovane {

void JudgesReactionController::OnWake() { judgesData = Data::DataHub::Instance().Judges(); }

void JudgesReactionController::OnEnable() {
    Listen(JudgeEvents::Instance().JudgesReactionStarted, &JudgesReactionController::JudgeEvents_OnJudgesReactionStarted);
    Listen(JudgeEvents::Instance().OnRestart, &JudgesReactionController::JudgeEvents_OnRestart);
}

void JudgesReactionController::OnDestroy() {
    // The judges are children of the level's anchors, not of this component, so they have to be
    // destroyed here. The check skips those that are already gone.
    for (const Ref<Judge>& judge : judges)
        if (judge) Destroy(&judge->Owner());
}

// ---- seats

void JudgesReactionController::OnStart() {
    const LevelController& level = *ServicesHub::Instance().LevelService().ActiveLevel();
    environment = level.LevelInfo().LevelData()->CommonLevelData().GetEnvironmentType();
    const std::vector<Ref<Transform>>& anchors = LevelControllerExtension::GetAnchors(level)->JudgeAnchors();
    const auto count = static_cast<size_t>(judgesData->JudgesCount);
    if (anchors.size() < count)
        throw InvalidOperationError(fmt::format("Judges count {0} can`t be more than anchors count {1}", count, anchors.size()));

    // A copy, because each drawn entry is removed: two judges share a type only if the list names
    // it twice. With fewer entries than seats the remaining seats stay empty.
    std::vector<JudgeType> types = judgesData->GetEnvironment(environment).JudgeTypes;
    for (size_t i = 0; i < count && !types.empty(); ++i) {
        const auto drawn = types.begin() + random.Range(0, static_cast<int>(types.size()));
        judges.push_back(CreateJudge(*drawn, *anchors[i]));
        types.erase(drawn);
    }
}

Judge* JudgesReactionController::CreateJudge(JudgeType type, Transform& anchor) {
    SceneObject* prefab = ServicesHub::Instance().AssetServices().Judges().LoadJudge(type);
    SceneObject* object = Instantiate(prefab, anchor.Position(), anchor.Rotation(), &anchor);
    auto* animator = object->GetComponentInChildren<Animator>();
    animator->SetController(judgesData->AnimationController);
    animator->Owner().AddComponent<JudgeAnimationEventSilencer>();
    // Judge goes on the root object, where JudgeScoreAnimationState finds it by searching upwards
    // from the animator.
    return object->AddComponent<Judge>();
}

void JudgesReactionController::JudgeEvents_OnRestart() {
    for (const Ref<Judge>& judge : judges) judge->Restart();
}

// ---- reactions

void JudgesReactionController::JudgeEvents_OnJudgesReactionStarted(int shotScore, const std::vector<int>& judgesScores) {
    // Limits the round to judges with a score of their own, which keeps both uses of judgesScores
    // below in range.
    const size_t count = std::min(judges.size(), judgesScores.size());
    std::vector<Judge*> available;
    for (size_t i = 0; i < count; ++i) available.push_back(judges[i]);
    ForceSillyItem(available);

    const auto reacting = static_cast<size_t>(judgesData->GetReaction(shotScore).JudgesCount);
    std::vector<int> ids = judgesData->ReactionIds;
    // Given scores 9, 8 and 10 and two reacting judges, 9 and 8 go to two different judges at
    // random and the third holds up 10. The loop stops early when the ids run out, and the judges
    // left over then show the last score too.
    for (size_t i = 0; i < std::min(count, reacting) && !ids.empty(); ++i) {
        const int score = judgesScores[i];
        Judge* judge = SelectJudge(available);
        std::erase(available, judge);
        const JudgeReaction reaction = CreateJudgeReaction(ids, score, judgesData->GetReaction(score).Reaction);
        // Removes one entry, so no two judges play the same animation unless its id is listed
        // twice.
        ids.erase(std::ranges::find(ids, reaction.ReactionId));
        judge->PlayDelayedReaction(reaction, environment);
    }
    for (Judge* judge : available) judge->PlayShowScore(judgesScores[count - 1]);  // the others all hold up the last score
}

void JudgesReactionController::ForceSillyItem(const std::vector<Judge*>& available) {
    int id = -1;
    // Without an id no item is forced on anyone; with one, a single judge gets the silly item and
    // the rest regular ones with id -1.
    if (available.empty() || !ServicesHub::Instance().UaService().Judges().TryGetSillyItemId(id)) return;
    const Judge* silly = SelectJudge(available);
    for (Judge* judge : available) judge->ForceItem(judge == silly ? ItemType::Silly : ItemType::Regular, judge == silly ? id : -1);
}

Judge* JudgesReactionController::SelectJudge(const std::vector<Judge*>& candidates) {
    // The list must not be empty. The upper bound is exclusive, so the size itself is never drawn.
    return candidates[static_cast<size_t>(random.Range(0, static_cast<int>(candidates.size())))];
}

JudgeReaction JudgesReactionController::CreateJudgeReaction(const std::vector<int>& reactionIds, int score,
                                                            JudgeReactionType reactionType) {
    const int id = reactionIds[static_cast<size_t>(random.Range(0, static_cast<int>(reactionIds.size())))];
    const auto delay = static_cast<float>(random.NextDouble()) * judgesData->MaxReactionDelay;
    return {.Score = score, .ReactionType = reactionType, .ReactionId = id, .Delay = delay};
}

}  // namespace Mirovane
