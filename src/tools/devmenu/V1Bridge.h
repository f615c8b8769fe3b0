/*
 * Offers the older menu's Add functions on top of DevContent, so content code can keep its calls.
 * Most of them build a model in the source file, while radio buttons and the switch with an index
 * callback go through AddDropdownWidget. The bridge keeps no list of what it added; callers hold
 * on to the returned model if they want to change it later.
 */
#pragma once
#include "tools/menu/DevContent.h"

namespace UaMenu::V2 {

/// Adds content written for the older menu to the newer one. It has the same functions, with an optional tab.
/// Switches and radio buttons become dropdown lists.
class V1Bridge {
public:
    using Model = ModelPtr<WidgetModel>;
    using Options = std::vector<std::string>;
    // Keeps the older signatures, such as void(int), where the newer models take void(const int&).
    template <class... A>
    using Callback = Engine::Delegate<void(A...)>;

    // These return what was added, or null.
    Model AddButtonWidget(const std::string& label, const std::string& text, Engine::Action callback, int tabIndex = -1);
    Model AddColorWidget(const std::string& label, const Engine::Color& currentColor, Callback<const Engine::Color&> onChange,
                         int tabIndex = -1);
    Model AddDropdownWidget(const std::string& label, Options options, Callback<int> onChange, int selected = 0, int tabIndex = -1);
    Model AddRadiobuttonsWidget(const std::string& label, Options options, Callback<int> onChange, int selected = 0, int tabIndex = -1) {
        return AddDropdownWidget(label, std::move(options), std::move(onChange), selected, tabIndex);
    }
    Model AddColorSchemeWidget(int tabIndex = -1);
    /// Not available in the newer menu.
    void AddStaticCameraPresetsWidget() {}
    Model AddInputWidget(const std::string& label, Callback<const std::string&> setValue, int tabIndex = -1);
    Model AddInputIntWidget(const std::string& label, Callback<int> setValue, int tabIndex = -1);
    Model AddInputFloatWidget(const std::string& label, Callback<float> setValue, int tabIndex = -1);
    // The three overloads of this function differ only in their callback, which gets the text, the
    // index or both.
    Model AddSwitchWidget(const std::string& label, Options items, int currentIndex, Callback<const std::string&> onValueChange,
                          int tabIndex = -1);
    Model AddSwitchWidget(const std::string& label, Options items, int currentIndex, Callback<int> onIndexChange, int tabIndex = -1) {
        // The index moves behind the callback, where AddDropdownWidget expects it.
        return AddDropdownWidget(label, std::move(items), std::move(onIndexChange), currentIndex, tabIndex);
    }
    Model AddSwitchWidget(const std::string& label, Options items, int currentIndex, Callback<int, const std::string&> onChange,
                          int tabIndex = -1);
    Model AddTumblerWidget(const std::string& label, bool isOn, Callback<bool> onChange, int tabIndex = -1);
    Model AddSeparator(const std::string& label, int tabIndex = -1);
    Model AddSlider(const std::string& label, float value, float minValue, float maxValue, Callback<float> onChange, int tabIndex = -1);

private:
    // Fetched once, when the bridge is made, so a later change of instance isn't noticed. Being
    // const, it also rules out assigning one bridge to another.
    DevContent* const devContent = DevContent::Instance();
};

}  // namespace UaMenu::V2
