/*
 * Bundles the event framework with the game's basics and declares Ease by name.
 */
#pragma once
#include "framework/events/NamedEvents.h"
#include "game/base/Game.h"

namespace Engine {
class Ease;
}
