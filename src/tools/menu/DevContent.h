#pragma once
#include "engine/base/JsonConverter.h"
#include "engine/ui/Image.h"
#include "tools/menu/Popup.h"
#include "tools/menu/TabsWidget.h"

namespace UaMenu::V2 {

/// The developer menu for changing values while the game runs, opened with F10 or four fingers. Add tabs and
/// widgets to it for your own settings. Their values are saved and restored, provided that the same widgets are
/// added in the same order.
///
///     DevContent::SetIsSerializationEnabled(true);
///     const SliderModel::Callback change(this, &Car::SetSpeed);
///     DevContent::Instance()->AddWidget(std::make_shared<SliderModel>("Speed", 0, 10, 1, change));
class DevContent final : public Engine::Component {
public:
    static constexpr const char* UaDataFilename = "ua_data.json";
    static constexpr const char* UaDataVersionKey = "appVersion";
    static constexpr int StepOrder = -100;  // handles keys before the text fields

    static Engine::Event<bool>& OnActiveStateChanged();
    static Engine::Event<float>& OnMenuOpacityChanged();

    /// Created on demand.
    static DevContent* Instance();
    /// Checks without creating it.
    static bool Exists();
    static bool IsSerializationEnabled();
    /// Call it before adding widgets, so that they get their saved values.
    static void SetIsSerializationEnabled(bool value);
    /// The format of saved values.
    static const Engine::JsonConverters& Serializer();
    static std::filesystem::path GetUaDataPath();

    Tabs::TabsWidget& TabsView() { return *tabs; }
    V2::Popup& PopupView() { return *popup; }

    bool IsActive() const;
    void SetActive(bool state);
    /// For widgets added without a tab.
    void SetDefaultTabIndex(int tabIndex) { defaultTabIndex = tabIndex; }

    /// Returns the widget, or null if there is no template for it.
    template <class T>
    ModelPtr<T> AddWidget(ModelPtr<T> widget, int tabIndex = -1) {
        return AddWidget(std::move(widget), *tabs->GetTabContainer(tabIndex < 0 ? defaultTabIndex : tabIndex));
    }
    template <class T>
    ModelPtr<T> AddWidget(ModelPtr<T> widget, Engine::Transform& container) {
        return Add(widget, container) ? widget : nullptr;
    }
    void AddWidgets(const std::vector<ModelPtr<WidgetModel>>& models, int tabIndex = -1) {
        for (const auto& each : models) AddWidget(each, tabIndex);
    }
    void AddTransparencySlider(int tabIndex = -1);
    void AddSaveLoadButtons(int tabIndex = -1);

    // The saved values. LoadUaData only reads the file, for widgets added later; LoadData also updates existing ones.
    void SaveData() { SaveUaData(); }
    void SaveUaData() const;
    void LoadData();
    void LoadUaData();
    void PopulateWidget(WidgetModel& widget);
    std::string GenerateWidgetId() { return "widget_" + std::to_string(++nextIndexForId); }

protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    bool Add(const ModelPtr<WidgetModel>& widget, Engine::Transform& container);
    void ShowOpacity(float value);
    void Program_OnSaving();

    Engine::Ref<Engine::Image> menuObject, tabsBackground;
    Engine::Ref<Tabs::TabsWidget> tabs;
    Engine::Ref<V2::Popup> popup;
    Engine::Ref<Engine::Button> closeButton;
    std::vector<ModelPtr<WidgetModel>> widgets;  // in the order they were added
    int defaultTabIndex = 0;
    int nextIndexForId = 0;
    std::shared_ptr<const Engine::Json> serializedData;  // the file's contents; null until it is read

    REFLECT(DevContent, Engine::Component, menuObject, tabsBackground, tabs, popup, closeButton)
};

}  // namespace UaMenu::V2
