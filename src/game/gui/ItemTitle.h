#pragma once
#include "game/base/InventoryItem.h"

namespace Mirovane::Gui {

/// What players call a thing: "CANDY CANNON", "BIG TARGET". It comes from the value's own name, so new
/// things have theirs at once.
std::string TitleOf(const InventoryItem& item);

}  // namespace Mirovane::Gui
