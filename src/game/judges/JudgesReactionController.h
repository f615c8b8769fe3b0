#pragma once
#include "game/judges/Judge.h"

namespace Mirovane {

/// Creates a level's judges, and decides which of them react to the shot, how and when.
class JudgesReactionController final : public Component {
public:
    // These choose at random.
    Judge* SelectJudge(const std::vector<Judge*>& candidates);
    JudgeReaction CreateJudgeReaction(const std::vector<int>& reactionIds, int score, JudgeReactionType reactionType);

protected:
    void OnWake() override;
    void OnEnable() override;
    void OnStart() override;
    void OnDestroy() override;

private:
    void JudgeEvents_OnJudgesReactionStarted(int shotScore, const std::vector<int>& judgesScores);
    void JudgeEvents_OnRestart();
    Judge* CreateJudge(JudgeType type, Transform& anchor);
    void ForceSillyItem(const std::vector<Judge*>& available);

    RandomSource random{Random::CosmeticSeed()};
    Data::JudgesData* judgesData = nullptr;
    std::vector<Ref<Judge>> judges;  // from left to right
    EnvironmentType environment = EnvironmentType::None;

    REFLECT(JudgesReactionController, Component)
};

}  // namespace Mirovane
