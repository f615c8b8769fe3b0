#pragma once
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"

namespace UaMenu::V2 {

/// A dropdown's list, for any number of options: it opens where there is enough room, and scrolls if necessary.
class DropdownList final : public Engine::Component {
protected:
    void OnEnable() override;
    void OnLateUpdate() override { Fit(); }

private:
    void Fit();
    float CountItems() const;

    Engine::Ref<Engine::RectTransform> items;  // all of equal height
    float itemHeight = 60;
    float padding = 10;
    float gap = 6;     // to the pressed control
    float margin = 4;  // to the edge of the visible area
    REFLECT(DropdownList, Engine::Component, items, itemHeight, padding, gap, margin)
};

}  // namespace UaMenu::V2
