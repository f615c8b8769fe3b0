/*
 * Lets one text field view edit strings, integers and floats. The view knows only IInputModel,
 * which exchanges text, while each concrete model converts that text to its own value type.
 * InputModelOf joins this interface with ValueModel and adds the placeholder. When editing ends,
 * the text goes to SetText and the view then shows Text again, so each model decides what is
 * accepted and how it is written.
 */
#pragma once
#include "engine/ui/InputField.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// The content of a text field.
class IInputModel {
public:
    // Allows deletion through this interface, which is separate from the ValueModel base.
    virtual ~IInputModel() = default;
    virtual std::string Text() const = 0;
    /// Ignored if the text is invalid.
    virtual void SetText(const std::string& text) = 0;
    virtual const std::string& Placeholder() const = 0;
    virtual const std::string& Label() const = 0;
};

// T is the stored type. Text and SetText remain abstract here, since the conversion depends on it.
template <class T>
class InputModelOf : public ValueModel<T>, public IInputModel {
public:
    using Callback = typename ValueModel<T>::Callback;
    InputModelOf(std::string label, T value, std::string placeholder, Callback onChange)
        : ValueModel<T>(std::move(label), std::move(value), std::move(onChange)), placeholder(std::move(placeholder)) {}

    // Implements the interface's method with the label of the other base class. The qualification
    // is needed, as a plain Label() would call itself forever.
    const std::string& Label() const final { return WidgetModel::Label(); }
    const std::string& Placeholder() const final { return placeholder; }
    void SetPlaceholder(std::string text) {
        placeholder = std::move(text);
        // The base class depends on T, so Show is only found through this->.
        this->Show();
    }

private:
    std::string placeholder;
};

class InputModel final : public InputModelOf<std::string> {
public:
    explicit InputModel(std::string label = {}, std::string value = {}, std::string placeholder = {}, Callback onChange = {})
        : InputModelOf(std::move(label), std::move(value), std::move(placeholder), std::move(onChange)) {}
    std::string Text() const override { return Value(); }
    // Any text is valid here, including an empty one.
    void SetText(const std::string& text) override { SetValue(text); }
    REFLECT(InputModel, WidgetModel, Property(Value))
};

class IntInputModel final : public InputModelOf<int> {
public:
    explicit IntInputModel(std::string label = {}, int value = 0, std::string placeholder = {}, Callback onChange = {})
        : InputModelOf(std::move(label), value, std::move(placeholder), std::move(onChange)) {}
    std::string Text() const override { return std::to_string(Value()); }
    // Text that ParseInt rejects leaves the value as it is.
    void SetText(const std::string& text) override;
    REFLECT(IntInputModel, WidgetModel, Property(Value))
};

class FloatInputModel final : public InputModelOf<float> {
public:
    explicit FloatInputModel(std::string label = {}, float value = 0, std::string placeholder = {}, Callback onChange = {})
        : InputModelOf(std::move(label), value, std::move(placeholder), std::move(onChange)) {}
    // Uses the round-trip format, so that parsing the shown text gives the same float again.
    std::string Text() const override;
    void SetText(const std::string& text) override;
    REFLECT(FloatInputModel, WidgetModel, Property(Value))
};

// Tied to the interface instead of a model class, so a new kind of input needs only another model.
class InputView final : public ViewOf<IInputModel> {
protected:
    void ShowModel(const IInputModel& model) override;
    void ListenToControls() override;

private:
    void InputField_OnEnded(const std::string& text);

    Engine::Ref<Engine::InputField> inputField;
    Engine::Ref<Engine::Label> placeholder;
    REFLECT(InputView, WidgetView, inputField, placeholder)
};

}  // namespace UaMenu::V2
