#pragma once
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace UaMenu::V2 {

/// The list of a dropdown, however long: it opens to the side where there is room, and is scrolled when there is too little.
class DropdownList final : public Engine::Component {
protected:
    void OnEnable() override;
    void OnLateUpdate() override { Fit(); }

private:
    void Fit();
    float CountItems() const;

    Engine::Ref<Engine::RectTransform> items;  // each as high as the others
    float itemHeight = 60;
    float padding = 10;
    float gap = 6;     // to what was pressed
    float margin = 4;  // to the edge of what one sees
    REFLECT(DropdownList, Engine::Component, items, itemHeight, padding, gap, margin)
};

}  // namespace UaMenu::V2
