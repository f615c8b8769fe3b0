/*
 * Gives popups a type of their own and wraps ItemId as a popup name.
 */
#pragma once
#include "uikit/UiBaseItem.h"
#include "uikit/UiItemTypes.h"

namespace Modules::UiKit {

class UiPopup : public UiBaseItem {
public:
    using Definition = UiPopupType::PopupDefinition;
    Definition ItemType() const { return ItemId(); }
    REFLECT(UiPopup, UiBaseItem)
};

}  // namespace Modules::UiKit
