#pragma once
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Reflect.h"

namespace UaMenu::V2 {

class WidgetView;

/// The data of a widget: a name, a value and callbacks.
///
/// Before the widget is added, values are simply set. Afterwards every change updates the view and calls back once.
class WidgetModel : public Engine::Object {
public:
    explicit WidgetModel(std::string label = {}, bool shouldBeSerialized = true)
        : ShouldBeSerialized(shouldBeSerialized), label(std::move(label)) {}

    std::string id;  // key in the saved file; assigned by the menu if empty
    Engine::Ref<WidgetView> widgetInstance;
    Engine::Event<> onWidgetValueChanged;
    bool ShouldBeSerialized;

    const std::string& Label() const { return label; }
    void SetLabel(const std::string& value);

    virtual Engine::Json Serialize();
    /// Restores a saved value through the setters, as if the user had entered it.
    virtual void Populate(const Engine::Json& entry);
    /// Called after its saved value was restored.
    virtual void OnDataPopulated() {}

protected:
    /// Updates its view; returns false if it has none.
    bool Show() const;

private:
    std::string label;

    REFLECT(WidgetModel, Engine::Object, Property(Label))
};
template <class T>
using ModelPtr = std::shared_ptr<T>;

/// A widget with a single value. Derived classes have the callbacks.
template <class T>
class BaseValueModel : public WidgetModel {
public:
    BaseValueModel(std::string label, T value) : WidgetModel(std::move(label)), value(std::move(value)) {}

    const T& Value() const { return value; }
    virtual void SetValue(const T& newValue) {
        if (value == newValue) return;
        value = newValue;
        if (Show() && NotifyValue()) onWidgetValueChanged.Raise();
    }

protected:
    /// Returns false if the value isn't reported.
    virtual bool NotifyValue() = 0;

private:
    T value;
};

template <class T>
class ValueModel : public BaseValueModel<T> {
public:
    using Callback = Engine::Delegate<void(const T&)>;

    ValueModel(std::string label, T value, Callback onChange)
        : BaseValueModel<T>(std::move(label), std::move(value)), onChange(std::move(onChange)) {}

    Callback onChange;

protected:
    bool NotifyValue() override {
        onChange.Call(this->Value());
        return true;
    }
};

}  // namespace UaMenu::V2
