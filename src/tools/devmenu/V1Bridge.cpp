/*
 * Turns calls in the older menu's style into models of the newer menu and hands them to
 * devContent, whose AddWidget result is returned as it is. Labels and starting values go into the
 * model's constructor. Callbacks are moved along, and wrapped by Forward where the model wants a
 * const reference instead of a plain value. The tab index is passed on unchanged.
 */
#include "tools/devmenu/V1Bridge.h"

#include "tools/menu/ButtonView.h"
#include "tools/menu/ColorView.h"
#include "tools/menu/DropdownView.h"
#include "tools/menu/InputView.h"
#include "tools/menu/SeparatorView.h"
#include "tools/menu/SliderView.h"
#include "tools/recording/ColorSchemeView.h"

namespace UaMenu::V2 {

/// Adapts a callback to the newer models' signature.
template <class T>
static Engine::Delegate<void(const T&)> Forward(V1Bridge::Callback<T> callback) {
    // The lambda owns the callback, so nothing refers back to the bridge or the caller's argument.
    // A Callback<int> takes an int and the models' delegate a const int&, so the value is copied
    // at the call.
    return [callback = std::move(callback)](const T& value) { callback.Call(value); };
}

V1Bridge::Model V1Bridge::AddButtonWidget(const std::string& label, const std::string& text, Engine::Action callback, int tabIndex) {
    return devContent->AddWidget(std::make_shared<ButtonModel>(label, text, std::move(callback)), tabIndex);
}

V1Bridge::Model V1Bridge::AddColorWidget(const std::string& label, const Engine::Color& currentColor,
                                         Callback<const Engine::Color&> onChange, int tabIndex) {
    // This callback already takes a const reference, so it fits the model without Forward.
    return devContent->AddWidget(std::make_shared<ColorModel>(label, currentColor, std::move(onChange)), tabIndex);
}

V1Bridge::Model V1Bridge::AddDropdownWidget(const std::string& label, Options options, Callback<int> onChange, int selected, int tabIndex) {
    // The model wants the selected index before the callback, the other way round from this
    // function.
    return devContent->AddWidget(std::make_shared<DropdownModel>(label, std::move(options), selected, Forward(std::move(onChange))),
                                 tabIndex);
}

V1Bridge::Model V1Bridge::AddColorSchemeWidget(int tabIndex) {
    return devContent->AddWidget(std::make_shared<ColorSchemeModel>(), tabIndex);
}

V1Bridge::Model V1Bridge::AddInputWidget(const std::string& label, Callback<const std::string&> setValue, int tabIndex) {
    return devContent->AddWidget(std::make_shared<InputModel>(label, "", "", std::move(setValue)), tabIndex);
}
V1Bridge::Model V1Bridge::AddInputIntWidget(const std::string& label, Callback<int> setValue, int tabIndex) {
    // The older call has no parameter for a starting number, so the model begins at 0.
    return devContent->AddWidget(std::make_shared<IntInputModel>(label, 0, "", Forward(std::move(setValue))), tabIndex);
}
V1Bridge::Model V1Bridge::AddInputFloatWidget(const std::string& label, Callback<float> setValue, int tabIndex) {
    return devContent->AddWidget(std::make_shared<FloatInputModel>(label, 0.0f, "", Forward(std::move(setValue))), tabIndex);
}

V1Bridge::Model V1Bridge::AddSwitchWidget(const std::string& label, Options items, int currentIndex,
                                          Callback<const std::string&> onValueChange, int tabIndex) {
    // Built without an index callback, since this caller wants the text. onValueChange is filled
    // in before AddWidget, so the model is complete when the menu receives it.
    const auto list = std::make_shared<DropdownModel>(label, std::move(items), currentIndex);
    list->onValueChange = std::move(onValueChange);
    return devContent->AddWidget(list, tabIndex);
}
V1Bridge::Model V1Bridge::AddSwitchWidget(const std::string& label, Options items, int currentIndex,
                                          Callback<int, const std::string&> onChange, int tabIndex) {
    const auto list = std::make_shared<DropdownModel>(label, std::move(items), currentIndex);
    // Index and text are both wanted here, so the callback goes into onChange, whose signature it
    // already matches.
    list->onChange = std::move(onChange);
    return devContent->AddWidget(list, tabIndex);
}

V1Bridge::Model V1Bridge::AddTumblerWidget(const std::string& label, bool isOn, Callback<bool> onChange, int tabIndex) {
    return devContent->AddWidget(std::make_shared<TumblerModel>(label, isOn, Forward(std::move(onChange))), tabIndex);
}

V1Bridge::Model V1Bridge::AddSeparator(const std::string& label, int tabIndex) {
    return devContent->AddWidget(std::make_shared<SeparatorModel>(label), tabIndex);
}

V1Bridge::Model V1Bridge::AddSlider(const std::string& label, float value, float minValue, float maxValue, Callback<float> onChange,
                                    int tabIndex) {
    // The numbers change places: value 3, minimum 0 and maximum 10 arrive as 3, 0, 10 and must be
    // passed as 0, 10, 3. All three are floats, so the compiler wouldn't notice a mix-up.
    return devContent->AddWidget(std::make_shared<SliderModel>(label, minValue, maxValue, value, Forward(std::move(onChange))), tabIndex);
}

}  // namespace UaMenu::V2
