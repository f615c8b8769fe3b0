/*
 * Copies an object's local transform into a model, shows it in three vector views and writes edits
 * back to the object. An edit passes from a vector model's callback to TransformModel::Set, which
 * updates the object, shows the model again and then tells the listeners.
 */
#include "tools/menu/TransformView.h"

namespace UaMenu::V2 {

using namespace Engine;

TransformModel::TransformModel(std::string label, Transform* transform, Action onChange)
    : WidgetModel(std::move(label)), onChange(std::move(onChange)) {
    SetTransform(transform);
}

void TransformModel::SetTransform(Transform* value) {
    transform = value;
    // With no object the last values stay.
    if (!value) return;
    SetLocalPosition(value->LocalPosition());
    SetLocalRotation(EulerAngles(value->LocalRotation()));
    SetLocalScale(value->LocalScale());
}

void TransformModel::Set(Vector3& field, const Vector3& value) {
    // Also ends the round trip if showing the model makes a vector model report the same value
    // back.
    if (field == value) return;
    field = value;
    if (transform) {
        // The address of the field tells which part to write, so callers must pass the member
        // itself, not a copy.
        if (&field == &localPosition) transform->SetLocalPosition(value);
        else if (&field == &localRotation) transform->SetLocalRotation(Euler(value));
        else transform->SetLocalScale(value);
    }
    // Without a view the object is still updated, but no listener is told; this also keeps the
    // constructor quiet.
    if (!Show()) return;
    onChange.Call();
    onWidgetValueChanged.Raise();
}

void TransformView::ListenToControls() {
    positionModel.onChange = {this, [this](const Vector3& value) { model->SetLocalPosition(value); }};
    rotationModel.onChange = {this, [this](const Vector3& value) { model->SetLocalRotation(value); }};
    scaleModel.onChange = {this, [this](const Vector3& value) { model->SetLocalScale(value); }};
    positionView->Init(positionModel);
    rotationView->Init(rotationModel);
    scaleView->Init(scaleModel);
    header->Click.Add({this, [this] { SetEditorState(!isOpen); }});
    SetEditorState(false);
}

void TransformView::ShowModel(const TransformModel& model) {
    positionModel.SetValue(model.LocalPosition());
    rotationModel.SetValue(model.LocalRotation());
    scaleModel.SetValue(model.LocalScale());
}

void TransformView::SetEditorState(bool value) {
    isOpen = value;
    for (Vector3View* view : {positionView.Get(), rotationView.Get(), scaleView.Get()}) view->Owner().SetActive(isOpen);
    arrow->SetLocalRotation(Euler({0, 0, isOpen ? 180.0f : 0.0f}));
}

}  // namespace UaMenu::V2
