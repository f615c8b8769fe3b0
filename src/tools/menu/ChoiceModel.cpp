#include "tools/menu/ChoiceModel.h"

namespace UaMenu::V2 {

using namespace Engine;

void ChoiceModel::SetOptions(OptionList value) {
    options = std::move(value);
    Show();
}

bool ChoiceModel::NotifyValue() {
    if (Value() < 0 || Value() >= static_cast<int>(options.size())) return false;
    ValueModel::NotifyValue();
    onOptionChange.Call(Value(), options[static_cast<size_t>(Value())]);
    return true;
}

}  // namespace UaMenu::V2
