/*
 * Runs one coin flight at a time, tagged with the controller as its id so that the next can
 * complete it.
 */
#include "game/gui/CoinsFlightController.h"

namespace Mirovane {

void CoinsFlightController::ProcessCoinsAnimation(const Transform& startTransform, const Action& onFinish) {
    Tweens::Complete(this);
    TweenSequence flight = Fly(startTransform).SetId(this);
    if (onFinish) flight.Then(onFinish);
}

}  // namespace Mirovane
