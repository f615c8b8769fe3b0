/*
 * Writes the score as decimal digits; items without a label ignore it.
 */
#include "game/judges/JudgeScoreTable.h"

namespace Mirovane {

void JudgeScoreTable::SetScore(int score) {
    if (scoreText) scoreText->text = std::to_string(score);
}

}  // namespace Mirovane
