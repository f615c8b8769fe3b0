/*
 * Fills the developer menu with widgets that override game settings, one overload per service.
 * Starting values are passed once, while the widgets are built; after that, changes flow one way,
 * from a widget's callback into the service. Plain settings go through Page, which wraps the
 * making of models, and TumblerCombo values go through the header's templates, which pair a switch
 * with an editor. The callbacks made for a service hold references or pointers to it and its
 * fields, so it must outlive its widgets.
 */
#include "tools/recording/UaWidgets.h"

#include "engine/scene/Scene.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/ua/UaTapPositionsPresenter.h"
#include "tools/menu/ButtonView.h"
#include "tools/menu/ColorView.h"
#include "tools/menu/InputView.h"
#include "tools/menu/SliderView.h"
#include "tools/menu/Vector3View.h"
#include "tools/recording/ColorSchemeView.h"

namespace Mirovane::UaWidgets {

using namespace UaMenu::V2;

namespace {

constexpr float SpeedRange = 20;

/// Adds widgets to a tab.
struct Page {
    DevContent& menu;
    int tabIndex;

    template <class Model, class... Arguments>
    ModelPtr<Model> Add(Arguments&&... arguments) const {
        return menu.AddWidget(std::make_shared<Model>(std::forward<Arguments>(arguments)...), tabIndex);
    }

    void AddTumbler(const std::string& label, bool value, std::function<void(bool)> change) const {
        Add<TumblerModel>(label, value, TumblerModel::Callback(std::move(change)));
    }
    // The callback writes straight into the caller's variable, so pass a field that lives as long
    // as the widget, never a local.
    void AddSlider(const std::string& label, float& value) const {
        Add<SliderModel>(label, -SpeedRange, SpeedRange, value, SliderModel::Callback([&value](float newValue) { value = newValue; }));
    }
    void AddButton(const std::string& caption, std::function<void()> click) const {
        Add<ButtonModel>("", caption, Action(std::move(click)));
    }

    /// A list of all values of an enum.
    template <class E>
    void AddChoice(const std::string& label, E value, std::function<std::string(E)> translate, std::function<void(E)> change) const {
        // One sorted list gives both the option texts and the values, so a position means the same
        // enum value in both. The callback keeps its own copy of the list, because it can run long
        // after this method has returned.
        const std::vector<E> values = EnumValues<E>(EnumOrder::Sorted);
        std::vector<std::string> options;
        for (const E each : values) options.push_back(translate(each));
        // The value must be in the list. For a missing one, find returns the end, and a list of 4
        // would give index 4, one past the last option.
        const auto index = std::find(values.begin(), values.end(), value) - values.begin();
        Add<DropdownModel>(label, std::move(options), static_cast<int>(index),
                           DropdownModel::Callback([=](int chosen) { change(values[static_cast<size_t>(chosen)]); }));
    }
};

template <class E>
std::string NameOrUnset(E value) {
    return value == E::None ? "Не задано" : EnumName(value);
}

}  // namespace

void CreateWidgets(CameraImpl& camera, DevContent& menu, int tabIndex) {
    // The two switches go to the default tab, whatever tabIndex says; only the offsets below use
    // tabIndex.
    const Page defaultPage{menu, -1};
    defaultPage.AddTumbler("Квадратный вид", camera.IsSquare(), [&](bool value) { camera.SetSquareCamera(value); });
    defaultPage.AddTumbler("Тряска", camera.IsShakeEnabled(), [&](bool value) { camera.SetShakeEnabled(value); });
    CreateWidgets<Vector3Model>(camera.grinderMoveOffsetCombo, "Перемещение камеры относительно точилки", menu, tabIndex);
    CreateWidgets<Vector3Model>(camera.grinderRotateOffsetCombo, "Поворот камеры относительно точилки", menu, tabIndex);
}

void CreateWidgets(ColorsImpl& colors, DevContent& menu, int tabIndex) {
    menu.AddWidget(std::make_shared<ColorSchemeModel>(), tabIndex);
    CreateWidgets<ColorModel>(colors.graphic, "Цвет элементов GUI", menu, tabIndex);
    CreateWidgets<ColorModel>(colors.colorWalls, "Цвет стен", menu, tabIndex);
}

void CreateWidgets(UaIndexedColorService& colors, DevContent& menu, int tabIndex) {
    // The callbacks keep references to the combos, so the service must not move them in memory
    // while the widgets exist.
    for (int i = 0; i < colors.Count(); ++i) CreateWidgets<ColorModel>(colors.Combo(i), colors.Label(i), menu, tabIndex);
}

void CreateWidgets(GuiImpl& gui, DevContent& menu, int tabIndex) {
    const Page page{menu, tabIndex};
    const auto findPresenters = [] { return Scene::FindComponents<UaTapPositionsPresenter>(); };
    // The state of this switch is whether a presenter exists in the scene, so the callback ignores
    // its argument and flips what it finds. With none found it creates one, and the loop runs over
    // the empty list taken before; with two found it creates nothing and destroys both objects.
    page.AddTumbler("Показывать тапы", !findPresenters().empty(), [&gui, findPresenters](bool) {
        const auto presenters = findPresenters();
        if (presenters.empty()) SceneObject::Create("Ua_tap_positions_presenter")->AddComponent<UaTapPositionsPresenter>();
        for (UaTapPositionsPresenter* each : presenters) Destroy(&each->Owner());
        // No setter of gui is called here, so its listeners are told by hand.
        gui.OnUpdated.Raise(gui);
    });
    page.AddTumbler("GUI включен", gui.IsGuiEnabled(), [&](bool value) { gui.SetGuiEnabled(value); });
    page.AddTumbler("Аннонсеры включены", gui.AreAnnouncersEnabled(), [&](bool value) { gui.SetAnnouncersEnabled(value); });
}

void CreateWidgets(InputImpl& input, DevContent& menu, int tabIndex) {
    const Page page{menu, tabIndex};
    page.AddChoice<ControlMode>("Режим управления", ControlMode::None, &ControlModeExtension::GetRussian,
                                [&](ControlMode value) { input.SetControlMode(value); });
    page.AddSlider("Множитель скорости автовращения", input.autoRotateSpeedMultiplier);
    page.AddSlider("Множитель скорости автоматического наклона заготовки", input.autoAttackAngleSpeedMultiplier);
}

void CreateWidgets(LevelsImpl& levels, DevContent& menu, int tabIndex) {
    const Page page{menu, tabIndex};
    GrindableType grindableType = GrindableType::None;
    levels.TryGetUaGrindableType(grindableType);
    page.AddChoice<GrindableType>("Тип объекта", grindableType, &NameOrUnset<GrindableType>,
                                  [&](GrindableType value) { levels.SetGrindableType(value); });

    // The combo stores a level's position, so for three levels the values are just 0, 1, 2. They
    // are still needed, because the template turns a chosen row into a value through such a list.
    std::vector<int> indices;
    std::vector<std::string> names;
    for (const auto& [info, name] : levels.levels) {
        indices.push_back(static_cast<int>(indices.size()));
        names.push_back(name);
    }
    CreateWidgets(levels.levelInfoTumblerCombo, "Уровень", menu, tabIndex, indices, names);

    const auto modes = EnumValues<RewardedVideoShowingAdsState>();
    std::vector<std::string> modeNames;
    for (const auto mode : modes) modeNames.push_back(mode == RewardedVideoShowingAdsState::None ? "Не показывать" : EnumName(mode));
    CreateWidgets(levels.rewardModeUpgrade, "Режим обновлений", menu, tabIndex, modes, modeNames);

    // The slider's constructor takes its limits before the value, so the template passes label,
    // -20, 20, custom value, callback.
    CreateWidgets<SliderModel>(levels.speedMinigunTargetsSlider, "Скорость движения целей в Миниган режиме", menu, tabIndex, -SpeedRange,
                               SpeedRange);
}

void CreateWidgets(ShootingGalleryImpl& gallery, DevContent& menu, int tabIndex) {
    const Page page{menu, tabIndex};
    for (int i = 0; i < ShootingGalleryImpl::OptionsCount; ++i) {
        TargetType type = TargetType::None;
        gallery.TryGetUaTarget(i, type);
        // The slot number is captured by value because each list must keep its own; a reference
        // would refer to a loop variable that is gone.
        page.AddChoice<TargetType>("Тип забиваемого объекта " + std::to_string(i), type, &NameOrUnset<TargetType>,
                                   [&gallery, i](TargetType value) { gallery.SetTarget(i, value); });
    }
    page.Add<SliderModel>("Вертикальное смещение прицела", -500.0f, 1000.0f, 0.0f,
                          SliderModel::Callback([&](float value) { gallery.SetAimOffset(value); }), true);
}

void CreateWidgets(JudgesImpl& judges, DevContent& menu, int tabIndex) {
    Page{menu, tabIndex}.Add<IntInputModel>("Id прикольного предмета у одного из судей", -1, "-1 : выключено, 0 и больше : номер",
                                            IntInputModel::Callback([&](int value) { judges.customSillyItemId = value; }));
}

void CreateWidgets(AdImpl& ad, DevContent& menu, int tabIndex) {
    Page{menu, tabIndex}.AddTumbler("Интерстишиалы", ad.isInterstitialEnabled, [&](bool value) { ad.isInterstitialEnabled = value; });
}

void CreateWidgets(VibrationsImpl& vibrations, DevContent& menu, int tabIndex) {
    const Page page{menu, tabIndex};
    // Pointers to the fields let one loop both read the starting value and write the choice, so a
    // further vibration needs only a row here.
    const std::pair<const char*, HapticType*> choices[]{{"В процессе заточки", &vibrations.grindSliceMadeVibrationType},
                                                        {"Ошибка в процессе заточки", &vibrations.grindIncorrectVibrationType},
                                                        {"Удар по мишени", &vibrations.targetDamageVibrationType},
                                                        {"Уничтожение мишени", &vibrations.targetDestroyVibrationType},
                                                        {"Падение босса", &vibrations.bossVibrationType}};
    // Only the pointer is copied into the callback. The array of pairs is local and gone when a
    // choice is made, but the field pointed to is part of vibrations.
    for (const auto& [label, type] : choices)
        page.AddChoice<HapticType>(label, *type, &EnumName<HapticType>, [type = type](HapticType value) { *type = value; });
}

void CreateMiscWidgets(DevContent& menu, int tabIndex) {
    const Page page{menu, tabIndex};
    // Looks the service up at each click, so that the buttons hold no reference to it. It captures
    // nothing, so the callbacks can simply copy it.
    const auto currency = []() -> ICurrencyService& { return ServicesHub::Instance().CurrencyService(); };
    constexpr int keys = 3, money = 1000000, hammers = 3;
    page.AddButton("Сбросить данные", [] { ServicesHub::Instance().PrefsService().DeleteAll(); });
    page.AddButton(fmt::format("Получить {} ключа", keys), [=] {
        // Spending all keys first makes this button set the count instead of adding to it: with 7
        // held, 7 are spent and 3 earned, which leaves 3. The money and hammer buttons only add.
        currency().SpendKeys(currency().GetKeys());
        currency().EarnKeys(keys);
    });
    page.AddButton(fmt::format("Добавить {} денег", money), [=] { currency().EarnMoney(money); });
    page.AddButton(fmt::format("Добавить {} молотков", hammers), [=] { currency().EarnHammers(hammers); });
    page.AddButton("Выиграть уровень", [] { GameManager::Instance()->RequestGameState(GameStateType::Result); });
    page.AddButton("Сбросить уровень", [] { GameManager::Instance()->RequestGameState(GameStateType::Reset); });
}

}  // namespace Mirovane::UaWidgets
