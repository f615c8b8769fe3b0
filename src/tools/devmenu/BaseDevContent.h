/*
 * Describes the content of the developer menu as a list of widgets, filled by chained Add calls
 * and turned into controls by the menu later. Derived classes add their widgets after those of the
 * base class and can override the reactions to opacity, outline colour and the opening or closing
 * of the menu. The optional variant brings common settings with it and leaves their effects to
 * hooks that the game must implement.
 */
#pragma once
#include "engine/base/Event.h"
#include "tools/devmenu/Widget.h"

namespace DevMenu {

/// The content of the older menu: a list of widgets, starting with a slider for the menu's own opacity.
///
///     content->AddSeparator("Sound").AddTumblerWidget("Music", true, {this, &Player::SetMusic});
///     DevMenuManager::Initialize(content);
class BaseDevContent : public Engine::Object {
public:
    using Options = std::vector<std::string>;

    // True shows the image of the button that opens the menu, false hides it.
    static Engine::Event<bool>& OnChangeDebugButtonVisibility();
    // Carries the slider's value, from 0 to 1, to the canvas, which passes it to the menu.
    static Engine::Event<float>& OnChangeMenuOpacity();

    BaseDevContent();
    // Shares ownership of the widgets, in the order in which they were added.
    std::vector<std::shared_ptr<Widget>> Widgets;

    // These return the content itself, for chaining.
    BaseDevContent& AddButtonWidget(const std::string& label, const std::string& text, Engine::Action onClick);
    BaseDevContent& AddColorWidget(const std::string& label, const Engine::Color& currentColor,
                                   Delegate<void(const Engine::Color&)> onChange);
    // The callback receives the index of the chosen option. The widget name is the key for
    // GetWidget.
    BaseDevContent& AddDropdownWidget(const std::string& label, Options options, Delegate<void(int)> onChange, int selected = 0,
                                      const std::string& widgetName = {});
    BaseDevContent& AddRadiobuttonsWidget(const std::string& label, Options options, Delegate<void(int)> onChange, int selected = 0);
    BaseDevContent& AddColorSchemeWidget(Delegate<void(const Engine::Color&, int schemeId)> onChange = {});
    BaseDevContent& AddStaticCameraPresetsWidget();
    BaseDevContent& AddInputWidget(const std::string& label, Delegate<void(const std::string&)> setValue);
    BaseDevContent& AddInputWidget(const std::string& label, const std::string& defaultValue,
                                   Delegate<void(const std::string&)> setValue = {});
    BaseDevContent& AddInputIntWidget(const std::string& label, Delegate<void(int)> setValue);
    BaseDevContent& AddInputIntWidget(const std::string& label, int defaultValue, Delegate<void(int)> setValue);
    BaseDevContent& AddInputFloatWidget(const std::string& label, Delegate<void(float)> setValue);
    BaseDevContent& AddInputFloatWidget(const std::string& label, float defaultValue, Delegate<void(float)> setValue);
    // The three forms differ in what the callback receives: the item's text, its index, or both.
    // Write out the delegate's type where a braced list could fit more than one.
    BaseDevContent& AddSwitchWidget(const std::string& label, Options items, int currentIndex,
                                    Delegate<void(const std::string&)> onValueChange);
    BaseDevContent& AddSwitchWidget(const std::string& label, Options items, int currentIndex, Delegate<void(int)> onIndexChange);
    BaseDevContent& AddSwitchWidget(const std::string& label, Options items, int currentIndex,
                                    Delegate<void(int, const std::string&)> onChange);
    BaseDevContent& AddTumblerWidget(const std::string& label, bool isOn, Delegate<void(bool)> onChange);
    BaseDevContent& AddSeparator(const std::string& label);
    BaseDevContent& AddSlider(const std::string& label, float value, float minValue, float maxValue, Delegate<void(float)> onChange);

    // Called by the opacity slider. An override that doesn't call this version keeps the value
    // from reaching the menu.
    virtual void ChangeMenuOpacity(float value) { OnChangeMenuOpacity().Raise(value); }

    /// The control of the first widget with that name; null until the menu has created it.
    template <class T>
    T* GetWidget(const std::string& widgetInstanceName) const {
        // The first match decides. If its control doesn't exist yet the result is null, and later
        // widgets with the same name aren't tried.
        for (const auto& widget : Widgets)
            if (widget->InstanceName == widgetInstanceName)
                return widget->InstantiatedWidget() ? widget->InstantiatedWidget()->template GetComponent<T>() : nullptr;
        return nullptr;
    }

protected:
    // Passes the change on to the widgets, so an override should call this version or update the
    // outlines itself.
    virtual void DevMenuSettings_OnOutlineColorChanged();
    // Gets true when the menu opens and false when it closes.
    virtual void DevCanvas_OnDevContentEnable([[maybe_unused]] bool isShowing) {}

private:
    // Defined in the .cpp file, so it can be used only there. Derived classes go through the
    // public Add methods.
    template <class T>
    T& Add(const std::string& label);
    SwitchWidget& AddSwitch(const std::string& label, Options items, int currentIndex);
};
using DevContentPtr = std::shared_ptr<BaseDevContent>;

/// With the settings that most games need.
class OptionalDevContent : public BaseDevContent {
public:
    // The index selects the starting entry among the background names.
    OptionalDevContent(Options backgrounds, int currentIndex, const Engine::Color& currentColor);

protected:
    // The constructor doesn't call these hooks for the starting values, so the game should already
    // match them, for example with the UI/UX on.
    virtual void OnUnlockAll() = 0;
    virtual void OnChangeUIUX(bool isActive) = 0;
    virtual void OnChangeBackground(const std::string& backgroundName) = 0;
    virtual void OnChangeBackgroundColor(const Engine::Color& backgroundColor) = 0;
};

}  // namespace DevMenu
