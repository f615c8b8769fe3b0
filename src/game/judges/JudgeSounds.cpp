/*
 * Plays the sign sound only if a held item among the children can show a score.
 */
#include "game/judges/JudgeSounds.h"

#include "game/judges/JudgeScoreTable.h"

namespace Mirovane {

void JudgeSounds::HandRaised() {
    const auto* item = GetComponentInChildren<JudgeScoreTable>();
    if (item && item->HasScore()) Play(Sounds::MotionKeys::JudgeSign);
}

}  // namespace Mirovane
