#pragma once
#include "tools/menu/WidgetModel.h"

namespace UaMenu::V2 {

/// A choice between several texts, by index.
class ChoiceModel : public BaseValueModel<int> {
public:
    using Callback = Engine::Delegate<void(const int& index)>;
    using OptionList = std::vector<std::string>;

    ChoiceModel(std::string label, OptionList options, int value, Callback onIndexChange)
        : BaseValueModel(std::move(label), value), onIndexChange(std::move(onIndexChange)), options(std::move(options)) {}

    // Called in this order.
    Callback onIndexChange;
    Engine::Delegate<void(const std::string& option)> onValueChange;
    Engine::Delegate<void(int index, const std::string& option)> onChange;

    const OptionList& Options() const { return options; }
    void SetOptions(OptionList value);

protected:
    /// An index without a text is displayed, but not reported.
    bool NotifyValue() override;

private:
    OptionList options;
};

}  // namespace UaMenu::V2
