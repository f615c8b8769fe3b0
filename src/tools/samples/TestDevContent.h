#pragma once
#include "tools/menu/ColorView.h"
#include "tools/menu/NullableWidget.h"

namespace UaMenu::Example {

/// Shows every type of widget and logs each change: ./play --scene MenuSample, then F10.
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

}  // namespace UaMenu::Example
