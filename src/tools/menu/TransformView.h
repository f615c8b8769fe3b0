/*
 * Pairs a model of an object's local position, rotation and scale with a view that folds open to
 * three vector editors. The model's setters for these go through Set, which skips equal values and
 * writes the others to the object, if there is one. The view owns three vector models of its own,
 * which it fills from the main model and whose callbacks feed edits back to it.
 */
#pragma once
#include "engine/base/Delegate.h"
#include "engine/base/Math.h"
#include "engine/base/Object.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Button.h"
#include "tools/menu/Vector3View.h"
#include "tools/menu/WidgetModel.h"
#include "tools/menu/WidgetView.h"

namespace UaMenu::V2 {

/// Position, rotation and scale of an object, relative to its parent.
class TransformModel final : public WidgetModel {
public:
    explicit TransformModel(std::string label = {}, Engine::Transform* transform = nullptr, Engine::Action onChange = {});

    // Gets no value, so a listener has to read it from the model.
    Engine::Action onChange;

    /// Sets the object to edit and reads its values.
    void SetTransform(Engine::Transform* value);
    const Engine::Vector3& LocalPosition() const { return localPosition; }
    void SetLocalPosition(const Engine::Vector3& value) { Set(localPosition, value); }
    const Engine::Vector3& LocalRotation() const { return localRotation; }  // in degrees
    void SetLocalRotation(const Engine::Vector3& value) { Set(localRotation, value); }
    const Engine::Vector3& LocalScale() const { return localScale; }
    void SetLocalScale(const Engine::Vector3& value) { Set(localScale, value); }

private:
    void Set(Engine::Vector3& field, const Engine::Vector3& value);

    Engine::Ref<Engine::Transform> transform;
    // Rotation is kept as angles and converted only when read from or written to the object.
    Engine::Vector3 localPosition{0, 0, 0}, localRotation{0, 0, 0}, localScale{1, 1, 1};
    REFLECT(TransformModel, WidgetModel, Property(LocalPosition), Property(LocalRotation), Property(LocalScale))
};

class TransformView final : public ViewOf<TransformModel> {
public:
    void SetEditorState(bool isOpen);

protected:
    void ShowModel(const TransformModel& model) override;
    void ListenToControls() override;

private:
    Engine::Ref<Engine::Button> header;
    Engine::Ref<Vector3View> positionView, rotationView, scaleView;
    Engine::Ref<Engine::Transform> arrow;
    // The scale resets to 1 in each coordinate; the other two reset to 0.
    Vector3Model positionModel{"Локальная позиция"}, rotationModel{"Локальный поворот"},
        scaleModel{"Локальный масштаб", Engine::Vector3(1)};
    bool isOpen = false;
    REFLECT(TransformView, WidgetView, header, positionView, rotationView, scaleView, arrow)
};

}  // namespace UaMenu::V2
