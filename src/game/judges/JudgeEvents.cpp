/*
 * Creates the shared events on first use and never deletes them, so references stay valid.
 */
#include "game/judges/JudgeEvents.h"

namespace Mirovane {

JudgeEvents& JudgeEvents::Instance() {
    static auto* events = new JudgeEvents();
    return *events;
}

}  // namespace Mirovane
