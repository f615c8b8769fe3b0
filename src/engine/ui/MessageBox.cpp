/*
 * Keeps the open message boxes in a list, newest last, and runs them. Show hands out an id and has
 * Open build the view and append the box, on the main thread. Run animates every box but gives
 * keys only to the last. Buttons, the shade, Escape, PressNext and Hide all end in Close, which
 * finds the box by id. The list has no lock, so Show and Hide post their work to the main thread;
 * only the id counter is atomic.
 */
#include "engine/ui/MessageBox.h"

#include <deque>

#include "engine/base/Log.h"
#include "engine/base/MainThread.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/input/Input.h"
#include "engine/resources/Resources.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/MessageBoxView.h"

namespace Engine {

namespace {

constexpr float AppearTime = 0.25f;
constexpr float MinTextSize = 16;

struct Box {
    int id;
    MessageBox::Message message;
    Ref<MessageBoxView> view;
    size_t selected = 0;     // index of the button that Return presses
    Ref<SceneObject> focus;  // highlights it, after the first selection by key
    float age = 0;
    std::optional<int> buttonToPress;  // from PressNext
};

struct State {
    std::vector<Box> boxes;
    std::deque<int> buttonsToPress;  // one for each of the next boxes
};
State& Get() {
    // Created on first use and never freed, so it outlives all other statics at exit.
    static auto* state = new State();
    return *state;
}
std::atomic<int> lastId{0};

// Does nothing if the id is no longer open. The box leaves the list before its callback runs, so
// the callback can show or hide boxes itself.
void Close(int id, int button) {
    auto& boxes = Get().boxes;
    const auto found = std::find_if(boxes.begin(), boxes.end(), [id](const Box& box) { return box.id == id; });
    if (found == boxes.end()) return;
    // Moved out because erasing destroys the element while its view and callback are still needed.
    const Box box = std::move(*found);
    boxes.erase(found);
    if (MessageBoxView* view = box.view) DestroyNow(&view->Owner());
    Guarded("message box", nullptr, [&] { box.message.closed.Call(button); });
}

/// Writes long messages smaller, so that the buttons remain on the screen.
void FitText(MessageBoxView& view) {
    const float height = view.Owner().GetRectTransform()->Size().y;
    Canvas::LayoutAll();
    // The panel's size only follows the text after a new layout. The last step can end just below
    // the minimum: 24 shrinks to 21.6, 19.4, 17.5 and 15.7.
    for (; view.panel->Size().y > height && view.text->style.size > MinTextSize; Canvas::LayoutAll()) view.text->style.size *= 0.9f;
}

/// Stacks the buttons if they don't fit in their row, the first one on top.
void ArrangeButtons(MessageBoxView& view) {
    if (view.buttons.empty()) return;
    SceneObject& row = view.buttons[0]->GetTransform().Parent()->Owner();
    auto* group = row.GetComponent<LayoutGroup>();
    if (!group || group->direction != LayoutGroup::Direction::Row) return;
    Canvas::LayoutAll();
    // Compares what the buttons want with what the layout gave the row.
    if (Layout::Preferred(*row.GetRectTransform(), 0) <= row.GetRectTransform()->Size().x) return;
    group->direction = LayoutGroup::Direction::Column;
    // A fixed height was meant for one row; a negative one lets the column's content decide.
    if (auto* element = row.GetComponent<LayoutElement>()) element->preferredHeight = -1;
    // Moving each button to the end in turn leaves them in list order.
    for (Button* button : view.buttons) button->GetTransform().SetAsLastSibling();
}

MessageBoxView* Build(const Box& box) {
    auto* original = Resources::Load<MessageBoxView>(box.message.templatePath);
    if (!original) return nullptr;  // logged; Hide still works
    MessageBoxView* view = Instantiate(original);
    // Ids increase, so later boxes are drawn above earlier ones.
    view->GetComponent<Canvas>()->sortingOrder += box.id;
    view->title->text = box.message.title;
    view->title->Owner().SetActive(!box.message.title.empty());
    view->text->text = box.message.text;
    view->text->Owner().SetActive(!box.message.text.empty());
    for (size_t i = 0; i < view->buttons.size(); ++i) {
        Button& button = *view->buttons[i];
        button.Owner().SetActive(i < box.message.buttons.size());
        if (i >= box.message.buttons.size()) continue;
        button.GetComponentInChildren<Label>()->text = box.message.buttons[i];
        // Captures the id, not the box, since boxes move in memory when the list changes.
        button.Click.Add([id = box.id, i] { Close(id, static_cast<int>(i)); });
    }
    // Stacked buttons make the panel taller, so this has to come before the text is fitted.
    ArrangeButtons(*view);
    FitText(*view);
    if (box.message.isCancelable) view->shade->Click.Add([id = box.id] { Close(id, MessageBox::Cancelled); });
    return view;
}

/// The first button needs no highlight: its design already shows that it is the default.
void HandleKeys(Box& box) {
    // Counts only buttons that exist in both the template and the message; the others are
    // inactive.
    const size_t count = box.view ? std::min(box.view->buttons.size(), box.message.buttons.size()) : 0;
    if (count == 0) return;
    const auto isPressed = [](std::initializer_list<const char*> keys) {
        return std::any_of(keys.begin(), keys.end(), &Input::KeyWentDown);
    };
    // Pressing can close the box and erase it from the list, so it must not be used afterwards.
    if (isPressed({"Return", "Keypad Enter", "Space"})) return box.view->buttons[box.selected]->Press();
    // Buttons are arranged from right to left, or from top to bottom.
    const size_t step = isPressed({"Tab", "Left", "Down"}) ? 1 : isPressed({"Right", "Up"}) ? count - 1 : 0;
    if (step == 0) return;
    // Adding count - 1 steps back by one: with three buttons, going back from 0 gives (0 + 2) % 3
    // = 2.
    box.selected = (box.selected + step) % count;
    Transform& transform = box.view->buttons[box.selected]->GetTransform();
    if (box.focus) box.focus->GetTransform().SetParent(&transform, false);
    else if (auto* focus = Resources::Load<SceneObject>("Prefabs/UI/Focus")) box.focus = Instantiate(focus, &transform);
}

void Open(int id, MessageBox::Message message) {
    State& state = Get();
    Box box{id, std::move(message), nullptr};
    if (!state.buttonsToPress.empty()) {
        box.buttonToPress = state.buttonsToPress.front();
        state.buttonsToPress.pop_front();
    }
    // The box is listed even if its view couldn't be built, so that it can still be closed by id.
    box.view = Build(box);
    state.boxes.push_back(std::move(box));
}

const Statics::Reset reset{[] {
    Get() = {};
    lastId = 0;
}};

}  // namespace

void MessageBox::Run() {
    auto& boxes = Get().boxes;
    if (boxes.empty()) return;
    for (Box& box : boxes) {
        if (!box.view || box.age >= AppearTime) continue;
        box.age += Time::UnscaledDelta();
        const float t = std::min(box.age / AppearTime, 1.0f) - 1;
        constexpr float Overshoot = 1.70158f;  // 10 %
        // As t goes from -1 to 0, the scale goes from 0.6 to 1. The overshoot applies to the 0.4
        // in between, so the peak is about 1.04.
        box.view->panel->SetLocalScale(0.6f + 0.4f * (t * t * ((Overshoot + 1) * t + Overshoot) + 1));
    }
    Box& top = boxes.back();
    // Close erases the element that top refers to, hence the immediate return.
    if (top.buttonToPress) return Close(top.id, *top.buttonToPress);
    if (top.message.isCancelable && Input::KeyWentDown("Escape")) return Close(top.id, MessageBox::Cancelled);
    HandleKeys(top);
}

int MessageBox::Show(Message message) {
    if (message.buttons.size() > 3) throw ArgumentError("A message box has three buttons at most", "buttons");
    const int id = ++lastId;
    // On another thread, the id is returned before the box exists.
    if (MainThread::IsCurrent()) Open(id, std::move(message));
    else MainThread::Post([id, message = std::move(message)] { Open(id, message); });
    return id;
}

void MessageBox::Hide(int id) {
    if (!MainThread::IsCurrent()) return MainThread::Post([id] { Hide(id); });
    // The callback is removed first, because Close calls it for whatever box it closes.
    for (Box& box : Get().boxes)
        if (box.id == id) box.message.closed = {};
    Close(id, Cancelled);
}

// Points into the list, so the result is only valid until a box is opened or closed.
const MessageBox::Message* MessageBox::Current() { return Get().boxes.empty() ? nullptr : &Get().boxes.back().message; }
void MessageBox::PressNext(int button) { Get().buttonsToPress.push_back(button); }

}  // namespace Engine
