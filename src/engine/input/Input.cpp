/*
 * Collects input events as they arrive and turns them into a state that stays the same during a
 * frame, except for hiding. Press, KeyDown and the like only write to the queues and the `next`
 * fields; BeginFrame moves these into the current fields, which the queries read. Events that
 * would hide an earlier one from the game stay queued for a later frame. Reset sets just a flag
 * that the queries check, so the state beneath it goes on unchanged.
 */
#include "engine/input/Input.h"

#include <algorithm>
#include <vector>

#include "engine/base/Statics.h"

namespace Engine {

namespace {

struct PointerEvent {
    enum Kind { Press, Move, Release, Cancel } kind;
    Vector2 position;
};

struct KeyEvent {
    std::string name;
    bool down;
};

struct Key {
    std::string name;
    bool down = false;
    bool wentDown = false;
};

struct InputState {
    // The current frame.
    Vector2 position;
    bool down = false, wentDown = false, wentUp = false, cancelled = false, moved = false;
    bool secondaryWentDown = false;
    bool isHidden = false, wasHidden = false;  // by Reset, in this frame and the last one
    float scroll = 0;
    int fingers = 0, endedFingers = 0;
    std::vector<Key> keys;
    std::string typed;
    bool multiTouch = true;

    // Received since the frame started.
    std::vector<PointerEvent> pointerEvents;
    std::vector<KeyEvent> keyEvents;
    std::string nextTyped;
    float nextScroll = 0;
    int nextFingers = 0;
    bool nextSecondary = false;
};

InputState& State() {
    static auto* state = new InputState();
    return *state;
}

// Replaces the whole state, including events that are still queued and the multi-touch setting.
const Statics::Reset reset{[] { State() = {}; }};

/// Returns true if the pointer was pressed or released; false for movements, a second press and a release
/// without a press.
bool Apply(InputState& state, const PointerEvent& event) {
    switch (event.kind) {
        case PointerEvent::Press:
        case PointerEvent::Move:
            // Each position is compared with the one before, so moving away and back within a
            // frame still counts as moved.
            state.moved |= state.position != event.position;
            state.position = event.position;
            if (event.kind == PointerEvent::Move || state.down) return false;
            state.down = state.wentDown = true;
            return true;
        // The event's position is not used here: the pointer stays where the last press or move
        // left it.
        case PointerEvent::Release:
        case PointerEvent::Cancel:
            if (!state.down) return false;
            state.down = false;
            state.wentUp = true;
            state.cancelled = event.kind == PointerEvent::Cancel;
            return true;
    }
    return false;
}

// Unlike pointer events, which wait in a single queue, keys are handled independently: a postponed
// release of one key does not delay the others.
void ApplyKeys(InputState& state) {
    for (Key& key : state.keys) key.wentDown = false;
    std::vector<KeyEvent> postponed;  // a key that was pressed stays pressed for the whole frame
    for (KeyEvent& event : state.keyEvents) {
        const auto same = [&](const auto& each) { return each.name == event.name; };
        auto key = std::find_if(state.keys.begin(), state.keys.end(), same);
        if (key == state.keys.end()) key = state.keys.insert(key, Key{event.name});
        // A release in the frame of its press has to wait, and so do all later events of that key,
        // to keep their order. After down, up, down, the first frame sees a press; the next one
        // applies both the up and the second down, and so sees another press.
        if (std::any_of(postponed.begin(), postponed.end(), same) || (!event.down && key->wentDown)) {
            postponed.push_back(std::move(event));
            continue;
        }
        // A further down event for a key held since an earlier frame is not a new press.
        key->wentDown = event.down && !key->down;
        key->down = event.down;
    }
    // The postponed events come first in the next frame, since newer ones are appended behind
    // them.
    state.keyEvents.swap(postponed);
}

// Returns null for a key that never had an event, and for every key while the input is hidden. The
// callers treat both as not pressed.
const Key* FindKey(std::string_view name) {
    const InputState& state = State();
    if (state.isHidden) return nullptr;
    for (const Key& key : state.keys)
        if (key.name == name) return &key;
    return nullptr;
}

}  // namespace

void Input::BeginFrame() {
    InputState& state = State();
    state.wentDown = state.wentUp = state.cancelled = state.moved = false;
    // This has to come before the KeyIsDown below, which finds no keys while the input is hidden.
    state.wasHidden = std::exchange(state.isHidden, false);
    // Stop after a press or release. Later movements wait, too, so that the frame has the pointer where it happened.
    auto next = state.pointerEvents.begin();
    // The iterator also passes the event that ends the loop, so that it is erased with the others.
    // Of move, press, move, release, the first frame takes the first two and the next frame the
    // rest.
    while (next != state.pointerEvents.end() && !Apply(state, *next++)) {
    }
    state.pointerEvents.erase(state.pointerEvents.begin(), next);
    ApplyKeys(state);
    state.secondaryWentDown = std::exchange(state.nextSecondary, false);
    state.scroll = std::exchange(state.nextScroll, 0.0f);
    // Swapping lets both strings keep their memory; what is cleared afterwards is the last frame's
    // text.
    state.typed.swap(state.nextTyped);
    state.nextTyped.clear();
    // On a desktop, F10 counts as four fingers. Lifted fingers are still counted for one frame, as ended.
    const int newCount = KeyIsDown("F10") ? 4 : state.nextFingers, oldCount = state.fingers - state.endedFingers;
    // When two fingers become one, oldCount is 2 and newCount is 1, so one has ended and `fingers`
    // stays 2. In the next frame, oldCount is 2 - 1 = 1, so none has ended and `fingers` is 1.
    state.endedFingers = std::max(0, oldCount - newCount);
    state.fingers = std::max(oldCount, newCount);
}

bool Input::PointerWentDown() { return State().wentDown && !State().isHidden; }
bool Input::PointerIsDown() { return State().down && !State().isHidden; }
bool Input::PointerWentUp() { return State().wentUp && !State().isHidden; }
Vector2 Input::PointerPosition() { return State().position; }

int Input::TouchCount() { return State().multiTouch ? FingerCount() : std::min(FingerCount(), 1); }
int Input::FingerCount() {
    const InputState& state = State();
    // Press does not change the number of fingers, so a pointer that is down or was just released
    // counts as at least one.
    return state.isHidden ? 0 : std::max(state.fingers, state.down || state.wentUp ? 1 : 0);
}
int Input::EndedFingerCount() {
    const InputState& state = State();
    return state.isHidden ? 0 : std::max(state.endedFingers, state.wentUp ? 1 : 0);
}

Input::TouchPhase Input::FirstTouchPhase() {
    const InputState& state = State();
    // A frame has at most one press or release, so wentUp and wentDown are not both set. A
    // cancelled press sets wentUp, too. The phase ignores Reset, whereas TouchCount is then 0.
    if (state.wentUp) return state.cancelled ? TouchPhase::Cancelled : TouchPhase::Ended;
    if (state.wentDown) return TouchPhase::Began;
    return state.moved ? TouchPhase::Moved : TouchPhase::Stationary;
}

void Input::SetMultiTouch(bool on) { State().multiTouch = on; }

bool Input::SecondaryWentDown() { return State().secondaryWentDown && !State().isHidden; }
float Input::Scroll() { return State().isHidden ? 0 : State().scroll; }

bool Input::KeyIsDown(std::string_view name) {
    const Key* key = FindKey(name);
    return key && key->down;
}

bool Input::KeyWentDown(std::string_view name) {
    const Key* key = FindKey(name);
    return key && key->wentDown;
}

const std::string& Input::TypedText() {
    // Never destroyed, so that the returned reference stays valid.
    static const auto* empty = new std::string();
    return State().isHidden ? *empty : State().typed;
}

void Input::Reset() { State().isHidden = true; }
bool Input::WasReset() { return State().wasHidden; }

void Input::Press(const Vector2& position) { State().pointerEvents.push_back({PointerEvent::Press, position}); }
void Input::Move(const Vector2& position) { State().pointerEvents.push_back({PointerEvent::Move, position}); }
void Input::Release() { State().pointerEvents.push_back({PointerEvent::Release, {}}); }
void Input::Cancel() { State().pointerEvents.push_back({PointerEvent::Cancel, {}}); }
void Input::PressSecondary() { State().nextSecondary = true; }
void Input::ScrollBy(float lines) { State().nextScroll += lines; }
void Input::KeyDown(std::string_view name) { State().keyEvents.push_back({std::string(name), true}); }
void Input::KeyUp(std::string_view name) { State().keyEvents.push_back({std::string(name), false}); }
void Input::Type(std::string_view text) { State().nextTyped += text; }
void Input::SetTouchCount(int fingers) { State().nextFingers = std::max(fingers, 0); }

}  // namespace Engine
