#pragma once
#include "game/base/InventoryItem.h"

namespace Mirovane::Gui {

/// An item's display name, like "CANDY CANNON" or "BIG TARGET". Derived from the enum value, so new items get
/// one automatically.
std::string TitleOf(const InventoryItem& item);

}  // namespace Mirovane::Gui
