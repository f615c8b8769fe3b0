/*
 * Stores the options of a choice and reports the chosen one to the three callbacks.
 */
#include "tools/menu/ChoiceModel.h"

namespace UaMenu::V2 {

using namespace Engine;

void ChoiceModel::SetOptions(OptionList value) {
    options = std::move(value);
    Show();
}

bool ChoiceModel::NotifyValue() {
    const int index = Value();
    // With three options, indexes 0 to 2 pass; -1 and 3 return false before any callback.
    if (index < 0 || index >= static_cast<int>(options.size())) return false;
    // Copied, so that a callback that replaces the options can't change the text the later ones
    // receive.
    const std::string option = options[static_cast<size_t>(index)];
    onIndexChange.Call(index);
    onValueChange.Call(option);
    onChange.Call(index, option);
    return true;
}

}  // namespace UaMenu::V2
