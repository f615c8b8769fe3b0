#pragma once
#include "game/base/Game.h"
#include "meta/ParkEvents.h"

namespace Mirovane {
using Modules::Meta::CameraAnchorInfo;
}
