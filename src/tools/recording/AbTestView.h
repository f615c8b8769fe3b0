#pragma once
#include "framework/abstraction/AbTest.h"
#include "tools/menu/ButtonView.h"
#include "tools/menu/DropdownView.h"
#include "tools/menu/TumblerView.h"

namespace UaMenu::V2 {

/// Shows the player's A/B test group, and can change it.
class AbTestModel final : public WidgetModel {
public:
    AbTestModel() : WidgetModel("", false) {}
    Engine::Action onGroupChanged, onReset;
    REFLECT(AbTestModel, WidgetModel)
};

/// Changes take effect at the next start; a message says so.
class AbTestView final : public ViewOf<AbTestModel> {
public:
    static Modules::General::IAbTestService* AbTestServiceInstance();

protected:
    void ShowModel(const AbTestModel&) override {}
    void ListenToControls() override;
    void OnUpdate() override { InitializeGroups(); }

private:
    /// Fills the list of groups as soon as the remote configuration is available.
    void InitializeGroups();
    void OnTestUrlToggleChanged(const bool& state);
    void OnTestGroupChanged(const int& index);
    void ResetAbTestData();
    /// Unless the user has chosen not to see it again.
    static void ShowRestartMessage(bool* isUnwanted);

    Engine::Ref<TumblerView> testUrlTumbler;
    Engine::Ref<DropdownView> groupsDropdown;
    Engine::Ref<ButtonView> resetButton;
    TumblerModel testUrlModel{"Использовать тестовый URL"};
    DropdownModel groupsModel{"Группа AB тестов"};
    ButtonModel resetModel{"Сбросить привязку", "Сбросить", {}};
    bool groupsInitialized = false;
    std::string localManifestETag;
    bool dontShowTestUrlNotification = false, dontShowGroupNotification = false;

    REFLECT(AbTestView, WidgetView, testUrlTumbler, groupsDropdown, resetButton)
};

}  // namespace UaMenu::V2
