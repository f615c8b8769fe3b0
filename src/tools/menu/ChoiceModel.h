#pragma once
#include "tools/menu/WidgetModel.h"

namespace UaMenu::V2 {

/// A choice between several texts, by index.
class ChoiceModel : public ValueModel<int> {
public:
    using OptionCallback = Engine::Delegate<void(int index, const std::string& option)>;
    using OptionList = std::vector<std::string>;

    ChoiceModel(std::string label, OptionList options, int value, Callback onChange)
        : ValueModel(std::move(label), value, std::move(onChange)), options(std::move(options)) {}

    OptionCallback onOptionChange;  // called after the other callback

    const OptionList& Options() const { return options; }
    void SetOptions(OptionList value);

protected:
    /// An index without a text is displayed, but not reported.
    bool NotifyValue() override;

private:
    OptionList options;
};

}  // namespace UaMenu::V2
