#pragma once
#include "tools/menu/ColorWidget.h"
#include "tools/menu/WidgetGroup.h"

namespace UaMenu::Example {

/// Shows every kind of widget of the menu: ./play --scene RecordingMenu, then F10. Each change goes to the log.
class TestDevContent final : public Engine::Component {
protected:
    void OnStart() override;

private:
    void AddFirstTab(V2::DevContent& menu);
    void AddSecondTab(V2::DevContent& menu);
    void AddThirdTab(V2::DevContent& menu);
    void AddGroups(V2::DevContent& menu);

    Engine::Ref<Engine::Transform> objectToTransform;
    V2::ModelPtr<V2::ColorModel> colorModel;
    std::unique_ptr<V2::NullableWidget<V2::ColorModel>> nullableColor;
    REFLECT(TestDevContent, Engine::Component, objectToTransform)
};

/// Turns its object, in degrees a second about each of its own axes.
class Rotator final : public Engine::Component {
protected:
    void OnUpdate() override;

private:
    Engine::Vector3 speed{0, 45, 0};
    REFLECT(Rotator, Engine::Component, speed)
};

/// Jumps about in a circle, so that a trail has something to follow.
class TrailMover final : public Engine::Component {
protected:
    void OnStart() override { StartRoutine(Move()); }

private:
    Engine::Routine Move();
    float delay = 0.5f;
    float radius = 2;
    REFLECT(TrailMover, Engine::Component, delay, radius)
};

}  // namespace UaMenu::Example
