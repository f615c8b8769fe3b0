#pragma once
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"

namespace UaMenu::V2::Tabs {

/// The content of a tab: a scrollable list of rows, grouped into tables. Tables have round corners at both
/// ends, and consecutive rows with the same name belong together.
class TabPanel final : public Engine::Component {
public:
    Engine::Transform* Container() const { return container; }

protected:
    void OnLateUpdate() override;

private:
    struct Row {
        Engine::Ref<Engine::Image> background;
        Engine::Color color;  // when the pointer isn't on it
    };
    std::vector<Row> FindRows() const;
    /// Finds the rows, and sets their backgrounds and lines by their position.
    void UpdateRows();
    void ShowThumb();
    void ShowHover();

    Engine::Ref<Engine::Transform> container;
    Engine::Ref<Engine::ScrollView> scrollView;
    Engine::Ref<Engine::RectTransform> thumb;
    Engine::Ref<Engine::Sprite> middle, top, bottom, single;  // row backgrounds, by position in the table
    std::vector<Row> rows;
    Engine::Ref<Engine::Image> hovered;
    REFLECT(TabPanel, Engine::Component, container, scrollView, thumb, middle, top, bottom, single)
};

}  // namespace UaMenu::V2::Tabs
