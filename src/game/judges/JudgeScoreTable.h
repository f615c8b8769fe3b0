#pragma once
#include "engine/ui/SceneLabel.h"
#include "game/base/Game.h"

namespace Mirovane {

/// What a judge can hold up. Some of these items have room for the score.
class JudgeScoreTable final : public Component {
public:
    void SetScore(int score);
    bool HasScore() const { return static_cast<bool>(scoreText); }
    void SetHand(Transform& hand) { GetTransform().SetParent(&hand, false); }

private:
    Ref<SceneLabel> scoreText;
    REFLECT(JudgeScoreTable, Component, scoreText)
};

}  // namespace Mirovane
