/*
 * Runs the developer menu: it creates it on demand, opens and closes it, adds widgets and keeps
 * their values in a JSON file. The instance, the events and the serialization switch are shared by
 * the static methods. LoadUaData reads the file into memory, and Add gives each serializable
 * widget its entry from there by id. Values are written back when the menu closes and when the
 * program saves, if serialization is on. Enable serialization before adding widgets, or call
 * LoadData afterwards.
 */
#include "tools/menu/DevContent.h"

#include <nlohmann/json.hpp>

#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "framework/serialization/JsonConverter.h"
#include "game/GameManager.h"
#include "game/ServicesHub.h"
#include "game/ua/UaService.h"
#include "tools/menu/DoubleButtonView.h"
#include "tools/menu/SliderView.h"
#include "tools/menu/WidgetsConfigStorage.h"

namespace UaMenu::V2 {

using namespace Engine;
using Hc::Services::ServicesHub;
using Mirovane::GameManager;

namespace {

// State behind the static methods, kept outside the component so that it can be used before a menu
// exists.
struct Shared {
    Ref<DevContent> instance;
    bool isSerializationEnabled = false;
    Event<bool> activeStateChanged;
    Event<float> menuOpacityChanged;
};
// Created at first use and never deleted, so it doesn't depend on the order in which static
// objects are constructed or destroyed.
Shared& State() {
    static auto* state = new Shared();
    return *state;
}
// Also drops the listeners, which would otherwise remain registered after a reset.
const Statics::Reset reset{[] {
    State().instance = nullptr;
    State().isSerializationEnabled = false;
    State().activeStateChanged.Clear();
    State().menuOpacityChanged.Clear();
}};

/// Writes floats with as few digits as necessary.
void ShortenFloats(Json& json) {
    // A float such as 0.1f becomes 0.10000000149011612 when widened to double. Formatting it as a
    // float gives "0.1", and parsing that as a double makes the file contain 0.1.
    if (json.is_number_float()) json = ParseDouble(FormatRoundTrip(json.get<float>())).value_or(0);
    else if (json.is_structured())
        for (Json& part : json) ShortenFloats(part);
}

}  // namespace

// Listeners can be added without creating the menu.
Event<bool>& DevContent::OnActiveStateChanged() { return State().activeStateChanged; }
Event<float>& DevContent::OnMenuOpacityChanged() { return State().menuOpacityChanged; }
bool DevContent::Exists() { return State().instance; }

DevContent* DevContent::Instance() {
    if (!State().instance) State().instance = Instantiate(Resources::Load<DevContent>("DevMenu"));
    return State().instance;
}

bool DevContent::IsSerializationEnabled() { return State().isSerializationEnabled; }
void DevContent::SetIsSerializationEnabled(bool value) {
    // Enabling creates the menu if necessary and reads the file. Widgets that were added before
    // keep their values until LoadData is called.
    State().isSerializationEnabled = value;
    if (value) Instance()->LoadUaData();
}

const JsonConverters& DevContent::Serializer() { return Modules::Vessik::Serialization::ColorAndVectorConverters(); }

std::filesystem::path DevContent::GetUaDataPath() { return Program::DataFolder() / UaDataFilename; }

// ---- opening and closing

void DevContent::OnWake() {
    Listen(Program::Saving(), &DevContent::Program_OnSaving);
    closeButton->Click.Add({this, [this] { SetActive(false); }});
    // Without a game manager the menu still works, but it neither pauses the game nor connects to
    // the game's GUI.
    if (!GameManager::HasFoundInstance()) return;
    // The game is paused while the menu is open.
    OnActiveStateChanged().Add({this, [](bool isActive) { ServicesHub::Instance().TimeService().SetTimeScale(isActive ? 0.0f : 1.0f); }});
    // Throws std::bad_cast if the service has another kind of GUI.
    auto& gui = dynamic_cast<Mirovane::GuiImpl&>(ServicesHub::Instance().UaService().Gui());
    gui.isPanelActive = {this, &DevContent::IsActive};
    gui.hidePanel = {this, [this] { SetActive(false); }};
}

bool DevContent::IsActive() const { return menuObject->Owner().IsActive(); }

void DevContent::SetActive(bool state) {
    // Listeners are only told of real changes. This also matters for OnLateUpdate, which calls
    // this in every frame while four fingers are down.
    if (IsActive() == state) return;
    menuObject->Owner().SetActive(state);
    OnActiveStateChanged().Raise(state);
    // Saved after the event, so the file includes values that listeners change in response to
    // closing.
    if (!state && IsSerializationEnabled()) SaveUaData();
}

// Each press of Escape undoes one layer: first the popup, then text editing, then an open
// dropdown, and finally the menu itself.
void DevContent::OnUpdate() {
    if (!IsActive() || !Input::KeyWentDown("Escape")) return;
    if (popup->Owner().IsActive()) return popup->Hide();
    for (InputField* field : GetComponentsInChildren<InputField>())
        if (field->IsEditing()) return;
    for (Dropdown* list : GetComponentsInChildren<Dropdown>())
        if (list->IsOpen()) return list->Close();
    SetActive(false);
}

void DevContent::OnLateUpdate() {
    constexpr int fingers = 4;
    if (Input::FingerCount() == fingers) SetActive(true);
}

// Covers the case that the program saves while the menu is open and SetActive hasn't saved the
// latest values yet.
void DevContent::Program_OnSaving() {
    if (IsSerializationEnabled()) SaveUaData();
}

// ---- widgets

bool DevContent::Add(const ModelPtr<WidgetModel>& widget, Transform& container) {
    // typeid needs the object rather than the pointer to find the concrete model class, by which
    // the template is chosen.
    const WidgetModel& model = *widget;
    WidgetView* prefab = WidgetsConfigStorage::Instance().GetPrefab(typeid(model));
    // Nothing has been created or registered yet, so the caller just gets null from AddWidget.
    if (!prefab) return false;
    WidgetView* view = Instantiate(prefab, &container);
    // Must come before PopulateWidget, which looks up the entry by id. Generated ids count up from
    // "widget_1", so they match the file only if such widgets are added in the same order.
    if (widget->id.empty()) widget->id = GenerateWidgetId();
    view->Init(*widget);
    widgets.push_back(widget);
    if (widget->ShouldBeSerialized && IsSerializationEnabled()) PopulateWidget(*widget);
    return true;
}

void DevContent::AddTransparencySlider(int tabIndex) {
    const auto slider = std::make_shared<SliderModel>("Прозрачность меню", 0.0f, 1.0f, 1.0f,
                                                      SliderModel::Callback(this, [this](float value) { ShowOpacity(value); }));
    // A fixed id doesn't use up a generated number, so adding this slider doesn't shift the ids of
    // other widgets.
    slider->id = "transparency_slider";
    AddWidget(slider, tabIndex);
    slider->SetValue(0);
}

void DevContent::ShowOpacity(float value) {
    menuObject->color.a = value;
    tabsBackground->color.a = value;
    // Raised after both backgrounds have changed, for other objects that should fade along with
    // them.
    OnMenuOpacityChanged().Raise(value);
}

void DevContent::AddSaveLoadButtons(int tabIndex) {
    const auto buttons = std::make_shared<DoubleButtonModel>("Сохранить", Action(this, &DevContent::SaveData), "Загрузить",
                                                             Action(this, &DevContent::LoadData));
    buttons->id = "save_button";
    AddWidget(buttons, tabIndex);
}

// ---- the file

void DevContent::PopulateWidget(WidgetModel& widget) {
    // Null means that the file hasn't been read. A widget without an entry keeps its current
    // value.
    if (!serializedData) return;
    const auto entry = serializedData->find(widget.id);
    if (entry == serializedData->end()) return;
    // An invalid entry affects only its own widget: the error is logged, OnDataPopulated is
    // skipped if Populate failed, and the caller continues with the next widget.
    try {
        widget.Populate(*entry);
        widget.OnDataPopulated();
    } catch (const std::exception& error) {
        Log::Warning("The saved value of {} is invalid: {}", widget.id, error.what());
    }
}

void DevContent::LoadData() {
    LoadUaData();
    // Iterates over a copy, because code that reacts to a restored value might add widgets, and
    // push_back would invalidate the iterators.
    for (const auto& widget : std::vector(widgets))
        if (widget->ShouldBeSerialized) PopulateWidget(*widget);
}

/// Returns an empty object if the file is missing or unreadable.
static Json ReadUaData() {
    const std::string text = Files::ReadText(DevContent::GetUaDataPath()).value_or("");
    // A missing file is normal at the first start, so it isn't logged as an error.
    if (text.empty()) return Json::object();
    try {
        Json data = ParseJson(text);
        // Thrown inside the try block, so that valid JSON of the wrong kind, such as an array, is
        // handled like malformed text.
        if (!data.is_object()) throw FormatError("An object is expected");
        // Values stored by another version may have a different meaning.
        const auto version = data.find(DevContent::UaDataVersionKey);
        // Data without a version is accepted. Data from a different version is ignored without a
        // message, and the empty object below is returned.
        if (version == data.end() || *version == Program::Version()) return data;
    } catch (const FormatError&) {
        Log::Error("UA data is malformed");
    }
    return Json::object();
}

// Even without a file the result is an object, not null, so lookups simply find nothing.
void DevContent::LoadUaData() { serializedData = std::make_shared<Json>(ReadUaData()); }

// Builds the file anew from the present widgets, so entries of widgets that haven't been added in
// this run are lost.
void DevContent::SaveUaData() const {
    Json data{{UaDataVersionKey, Program::Version()}};
    for (const auto& widget : widgets) {
        if (!widget->ShouldBeSerialized) continue;
        // The version key is already in the object, so a widget with that id is skipped too.
        if (data.contains(widget->id)) {
            Log::Warning("Two widgets have the id {}; only the first one is saved", widget->id);
            continue;
        }
        // The reference points into data, so the floats are shortened in place.
        Json& entry = data[widget->id] = widget->Serialize();
        ShortenFloats(entry);
    }
    Files::WriteText(GetUaDataPath(), FormatJson(data, 2));
}

}  // namespace UaMenu::V2
