/*
 * Makes screens a type of their own whose ItemType can't be compared with a popup's.
 */
#pragma once
#include "uikit/UiBaseItem.h"
#include "uikit/UiItemTypes.h"

namespace Modules::UiKit {

class UiScreen : public UiBaseItem {
public:
    using Definition = UiScreenType::ScreenDefinition;
    Definition ItemType() const { return ItemId(); }
    REFLECT(UiScreen, UiBaseItem)
};

}  // namespace Modules::UiKit
