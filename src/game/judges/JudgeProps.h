#pragma once
#include "engine/ui/Label.h"
#include "engine/ui/SceneLabel.h"
#include "game/base/Game.h"
#include "meta/JudgeAnimationEventSilencer.h"

namespace Mirovane {

/// Where a character holds things.
class CharacterSlots final : public Component {
public:
    Ref<Transform> Hand;

private:
    REFLECT(CharacterSlots, Component, Hand)
};

/// What a judge may hold up. Some of these things have room for the score.
class JudgeScoreTable final : public Component {
public:
    void SetScore(int score);
    bool HasScore() const { return static_cast<bool>(scoreText); }
    void SetHand(Transform& hand) { GetTransform().SetParent(&hand, false); }

private:
    Ref<SceneLabel> scoreText;
    REFLECT(JudgeScoreTable, Component, scoreText)
};

class JudgeAnimationEventSilencer final : public Modules::Meta::JudgeAnimationEventSilencer {
    REFLECT(JudgeAnimationEventSilencer, Component)
};

}  // namespace Mirovane
