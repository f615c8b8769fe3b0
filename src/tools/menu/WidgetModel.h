#pragma once
#include "engine/base/Event.h"
#include "engine/base/JsonConverter.h"
#include "engine/base/Reflect.h"

namespace UaMenu::V2 {

class WidgetView;

/// What a widget of the menu holds: a name, a value, and whom it tells.
///
/// Values are set freely before the widget is added. From then on every change shows, and calls back once.
class WidgetModel : public Engine::Object {
public:
    explicit WidgetModel(std::string label = {}, bool shouldBeSerialized = true)
        : ShouldBeSerialized(shouldBeSerialized), label(std::move(label)) {}

    std::string id;  // its key in the file; the menu gives one to whoever has none
    Engine::Ref<WidgetView> widgetInstance;
    Engine::Event<> onWidgetValueChanged;
    bool ShouldBeSerialized;

    const std::string& Label() const { return label; }
    void SetLabel(const std::string& value);

    virtual Engine::Json Serialize(const Engine::JsonConverters& converters);
    /// Takes over what was stored, through the setters, as if somebody had done it by hand.
    virtual void Populate(const Engine::Json& entry, const Engine::JsonConverters& converters);

protected:
    /// Brings its view up to date; false when it has none.
    bool Show() const;

private:
    std::string label;

    REFLECT(WidgetModel, Engine::Object, Property(Label))
};
template <class T>
using ModelPtr = std::shared_ptr<T>;

/// A widget with one value.
template <class T>
class ValueModel : public WidgetModel {
public:
    using Callback = Engine::Delegate<void(const T&)>;

    ValueModel(std::string label, T value, Callback onChange)
        : WidgetModel(std::move(label)), onChange(std::move(onChange)), value(std::move(value)) {}

    Callback onChange;

    const T& Value() const { return value; }
    virtual void SetValue(const T& newValue) {
        if (value == newValue) return;
        value = newValue;
        if (Show() && TellValue()) onWidgetValueChanged.Raise();
    }

protected:
    /// False when it is kept from everybody.
    virtual bool TellValue() {
        onChange.Call(value);
        return true;
    }

private:
    T value;
};

}  // namespace UaMenu::V2
