/*
 * Creates the developer menu for a running game and fills its tabs. Install adds the component if
 * the game is there; after that it waits for one of two triggers. A change of game state builds
 * the menu if there is saved data, and a touch with four fingers builds it and opens it. Build
 * runs once and creates the settings tab by tab, mostly from the parts of UaServiceImpl.
 */
#include "tools/recording/RecordingMenu.h"

#include "engine/input/Input.h"
#include "engine/scene/Scene.h"
#include "game/ua/UaUpdateLevel.h"
#include "tools/menu/SeparatorView.h"
#include "tools/recording/AbTestView.h"
#include "tools/recording/CameraUtilitiesView.h"
#include "tools/recording/UaWidgets.h"
#include "tools/samples/GameDevMenu.h"

namespace Mirovane {

using UaMenu::V2::DevContent;
using UaMenu::V2::SeparatorModel;
using UaMenu::V2::Tabs::TabIcon;

void RecordingMenu::Install() {
    const bool hasOlderMenu = !Scene::FindComponents<GameDevMenu>().empty();  // it opens with the same gesture
    // OnLateUpdate uses GameManager::Instance() unchecked, so the component isn't created without
    // a game manager.
    if (GameManager::HasFoundInstance() && !hasOlderMenu) SceneObject::Create("RecordingMenu")->AddComponent<RecordingMenu>();
}

void RecordingMenu::OnWake() { Listen(GameManager::OnGameStateWillChange(), &RecordingMenu::GameManager_OnGameStateWillChange); }

void RecordingMenu::GameManager_OnGameStateWillChange(GameManager*, GameStateType) {
    // Saved values have to be restored even if the menu is never opened, so existing data is
    // reason enough to build it. Unlike the gesture, this path doesn't activate it.
    if (!isBuilt && std::filesystem::exists(DevContent::GetUaDataPath())) Build();
}

void RecordingMenu::OnLateUpdate() {
    // Exactly four: three or five fingers do nothing.
    constexpr int fingers = 4;
    // The components that react to changes exist once the game's services have started, whatever room is open.
    if (isBuilt || Input::FingerCount() != fingers || !GameManager::Instance()->GetComponent<UaUpdateLevel>()) return;
    Build();
    DevContent::Instance()->SetActive(true);
}

void RecordingMenu::Build() {
    // Set before the work starts, so a Build that throws halfway isn't repeated, which would add
    // the same tabs again.
    isBuilt = true;
    DevContent::SetIsSerializationEnabled(true);
    DevContent& menu = *DevContent::Instance();
    // Throws std::bad_cast if the hub holds another implementation.
    auto& ua = dynamic_cast<UaServiceImpl&>(ServicesHub::Instance().UaService());
    const auto addHeading = [&](int tab, const char* text) { menu.AddWidget(std::make_shared<SeparatorModel>(text), tab); };

    // Saved values depend on this order.
    const int general = menu.TabsView().AddTab(TabIcon::Gear), camera = menu.TabsView().AddTab(TabIcon::Image),
              colors = menu.TabsView().AddTab(TabIcon::Palette), levels = menu.TabsView().AddTab(TabIcon::Dice),
              controls = menu.TabsView().AddTab(TabIcon::Wrench), tests = menu.TabsView().AddTab(TabIcon::Flask);

    addHeading(general, "МЕНЮ");
    menu.AddTransparencySlider(general);
    menu.AddSaveLoadButtons(general);
    addHeading(general, "ЭКРАН");
    UaWidgets::CreateWidgets(ua.Gui(), menu, general);
    UaWidgets::CreateWidgets(ua.Ad(), menu, general);
    addHeading(general, "ПРОЧЕЕ");
    UaWidgets::CreateMiscWidgets(menu, general);

    addHeading(camera, "КАМЕРА");
    menu.SetDefaultTabIndex(camera);
    UaWidgets::CreateWidgets(ua.Camera(), menu, camera);
    // Put back so that the camera tab is the default only while the camera group is created.
    menu.SetDefaultTabIndex(general);
    menu.AddWidget(std::make_shared<UaMenu::V2::CameraUtilitiesModel>(), camera);

    addHeading(colors, "ЦВЕТА УРОВНЯ");
    UaWidgets::CreateWidgets(ua.Colors(), menu, colors);

    addHeading(levels, "УРОВЕНЬ");
    UaWidgets::CreateWidgets(ua.Levels(), menu, levels);
    addHeading(levels, "ТИР");
    UaWidgets::CreateWidgets(ua.ShootingGallery(), menu, levels);
    UaWidgets::CreateWidgets(ua.Judges(), menu, levels);

    addHeading(controls, "УПРАВЛЕНИЕ");
    UaWidgets::CreateWidgets(ua.Input(), menu, controls);
    addHeading(controls, "ВИБРАЦИЯ");
    UaWidgets::CreateWidgets(ua.Vibrations(), menu, controls);

    addHeading(tests, "A/B ТЕСТЫ");
    menu.AddWidget(std::make_shared<UaMenu::V2::AbTestModel>(), tests);
}

}  // namespace Mirovane
