/*
 * Lets a vector be edited by typing a coordinate, dragging its handle or pressing a button that
 * restores the default. The view template works with a model that has Value, SetValue and
 * DefaultValue and whose value is indexed by coordinate, and leaves text and step handling to
 * VectorFields. Each way of editing hands a whole vector to the model in one SetValue.
 */
#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "tools/menu/DragHandle.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

template <class V>
class VectorModelOf : public ValueModel<V> {
public:
    using Callback = typename ValueModel<V>::Callback;
    // The starting value doubles as the default until SetDefaultValue replaces it.
    VectorModelOf(std::string label, V value, Callback onChange)
        : ValueModel<V>(std::move(label), value, std::move(onChange)), defaultValue(value) {}
    const V& DefaultValue() const { return defaultValue; }
    void SetDefaultValue(const V& value) { defaultValue = value; }

private:
    V defaultValue;
};

/// A field per coordinate, whose label can be dragged to change the value.
struct VectorFields {
    float dragMultiplier = 0.01f;  // per pixel
    float dragStep = 0.1f;
    // Matched with the handles by index: every input field needs a handle at the same position.
    std::vector<Engine::Ref<Engine::InputField>> inputFields;
    std::vector<Engine::Ref<DragHandle>> handles;
    Engine::Ref<Engine::Button> defaultButton;

    void ShowValue(size_t index, float value) const;
    /// 0 if the text is invalid.
    float Value(size_t index) const;
    /// Removes the whole steps from a drag distance and returns them. The rest counts next time.
    float TakeWholeSteps(float& dragDistance) const;

    REFLECT_RECORD(VectorFields, dragMultiplier, dragStep, inputFields, handles, defaultButton)
};

template <class M>
class VectorView : public ViewOf<M> {
public:
    void DropToDefault() { this->model->SetValue(this->model->DefaultValue()); }
    void Drag(size_t index, float pixels) {
        // At 0.01 per pixel and a step of 0.1, 25 pixels change the value by 0.2 and keep 0.05 for
        // the next drag event.
        dragDistances[index] += pixels * fields.dragMultiplier;
        auto value = this->model->Value();
        value[static_cast<int>(index)] += fields.TakeWholeSteps(dragDistances[index]);
        this->model->SetValue(value);
    }

protected:
    void ShowModel(const M& model) override {
        for (size_t i = 0; i < fields.inputFields.size(); ++i) fields.ShowValue(i, model.Value()[static_cast<int>(i)]);
    }
    void ListenToControls() override {
        for (size_t i = 0; i < fields.inputFields.size(); ++i) {
            fields.inputFields[i]->Ended.Add({this, [this](const std::string&) { ReadFields(); }});
            fields.handles[i]->Dragged.Add({this, [this, i](const Engine::PointerEvent& event) { Drag(i, event.delta.x); }});
        }
        fields.defaultButton->Click.Add({this, [this] { DropToDefault(); }});
    }

    VectorFields fields;

private:
    void ReadFields() {
        auto value = this->model->Value();
        // All fields are read, whichever was edited, and an invalid text sets its coordinate to 0.
        for (size_t i = 0; i < fields.inputFields.size(); ++i) value[static_cast<int>(i)] = fields.Value(i);
        this->model->SetValue(value);
        // Needed even if the value is unchanged: letters typed over a 0 are read as 0 and have to
        // turn back into that number.
        this->Show();  // normalises the text
    }

    // Leftover distance per coordinate, in units of the value; three slots, so at most three
    // fields.
    float dragDistances[3] = {};
};

}  // namespace UaMenu::V2
