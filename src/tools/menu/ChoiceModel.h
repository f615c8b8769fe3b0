#pragma once
#include "tools/menu/WidgetModel.h"

namespace UaMenu::V2 {

/// One of several texts, by its index.
class ChoiceModel : public ValueModel<int> {
public:
    using OptionCallback = Engine::Delegate<void(int index, const std::string& option)>;
    using OptionList = std::vector<std::string>;

    ChoiceModel(std::string label, OptionList options, int value, Callback onChange)
        : ValueModel(std::move(label), value, std::move(onChange)), options(std::move(options)) {}

    OptionCallback onOptionChange;  // after the other one

    const OptionList& Options() const { return options; }
    void SetOptions(OptionList value);

protected:
    /// An index without a text is shown, and kept to itself.
    bool TellValue() override;

private:
    OptionList options;
};

}  // namespace UaMenu::V2
