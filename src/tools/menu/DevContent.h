#pragma once
#include "engine/ui/Image.h"
#include "tools/menu/Popup.h"
#include "tools/menu/TabsWidget.h"

namespace UaMenu::V2 {

/// The menu with which one changes the game while it runs. Four fingers open it, F10 stands for them. Whoever has something
/// to change adds tabs and widgets; their values are kept in a file, and are there again when the same widgets are
/// added in the same order.
///
///     DevContent::SetIsSerializationEnabled(true);
///     DevContent::Instance()->AddWidget(std::make_shared<SliderModel>("Speed", 0, 10, 1, {this, &Car::SetSpeed}));
class DevContent final : public Engine::Component {
public:
    static constexpr const char* UaDataFilename = "ua_data.json";
    static constexpr const char* UaDataVersionKey = "appVersion";
    static constexpr int StepOrder = -100;  // sees a key before the fields do

    static Engine::Event<bool>& OnActiveStateChanged();
    static Engine::Event<float>& OnMenuOpacityChanged();

    /// Made when it is first asked for.
    static DevContent* Instance();
    /// Whether there is one, without making it.
    static bool Exists();
    static bool IsSerializationEnabled();
    /// Before the widgets are added, so that they find their values.
    static void SetIsSerializationEnabled(bool value);
    static const Engine::JsonConverters& Converters();
    static std::filesystem::path GetUaDataPath();

    Tabs::TabsWidget& TabsView() { return *tabs; }
    V2::Popup& PopupView() { return *popup; }

    bool IsActive() const;
    void SetActive(bool state);
    /// For widgets that are added without a tab.
    void SetDefaultTabIndex(int tabIndex) { defaultTabIndex = tabIndex; }

    /// Gives the widget back, or none when it has no template to be shown by.
    template <class T>
    ModelPtr<T> AddWidget(ModelPtr<T> widget, int tabIndex = -1) {
        return AddWidget(std::move(widget), *tabs->GetTabContainer(tabIndex < 0 ? defaultTabIndex : tabIndex));
    }
    template <class T>
    ModelPtr<T> AddWidget(ModelPtr<T> widget, Engine::Transform& container) {
        return Add(widget, container) ? widget : nullptr;
    }
    void AddTransparencySlider(int tabIndex = -1);
    void AddSaveLoadButtons(int tabIndex = -1);

    void PopulateWidget(WidgetModel& widget);
    void SaveData() { SaveUaData(); }
    void LoadData();

protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    bool Add(const ModelPtr<WidgetModel>& widget, Engine::Transform& container);
    void LoadUaData();
    void SaveUaData() const;
    std::string GenerateWidgetId() { return "widget_" + std::to_string(++nextIndexForId); }
    void ShowOpacity(float value);
    void Program_OnSaving();

    Engine::Ref<Engine::Image> menuObject, tabsBackground;
    Engine::Ref<Tabs::TabsWidget> tabs;
    Engine::Ref<V2::Popup> popup;
    Engine::Ref<Engine::Button> closeButton;
    std::vector<ModelPtr<WidgetModel>> widgets;  // in the order of their adding
    int defaultTabIndex = 0;
    int nextIndexForId = 0;
    std::shared_ptr<const Engine::Json> serializedData;  // what the file held; none before it was read

    REFLECT(DevContent, Engine::Component, menuObject, tabsBackground, tabs, popup, closeButton)
};

}  // namespace UaMenu::V2
