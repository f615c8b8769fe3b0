/*
 * Holds the program-wide state and tells subscribers when it changes. The setters ignore values
 * that are already set; otherwise they store the new one and then raise its event. Losing focus,
 * being minimised and quitting all end by raising Saving. Nothing here locks.
 */
#include "engine/base/Program.h"

#include <cstdlib>

#include "engine/base/Log.h"
#include "engine/base/Statics.h"
#include "engine/base/Text.h"

namespace Engine {

namespace {

struct ProgramState {
    Event<bool> focusChanged, minimisedChanged;
    Event<> quitting, saving;
    bool hasFocus = true, isMinimised = false, isQuitting = false, isDevelopment = false;
    int exitCode = 0;
    std::string productName = "Mirovane";
    std::filesystem::path dataFolder;
};

// Created on first use and never deleted, so static objects can use it while they are constructed
// or destroyed.
ProgramState& State() {
    static auto* state = new ProgramState();
    return *state;
}

std::vector<void (*)()>& LoadSteps() {
    static auto* steps = new std::vector<void (*)()>();
    return *steps;
}

// Drops all subscribers and raises nothing. The product name, data folder, development flag and
// load steps are kept.
const Statics::Reset reset{[] {
    ProgramState& state = State();
    state.focusChanged.Clear();
    state.minimisedChanged.Clear();
    state.quitting.Clear();
    state.saving.Clear();
    state.hasFocus = true;
    state.isMinimised = state.isQuitting = false;
    state.exitCode = 0;
}};

}  // namespace

Event<bool>& Program::FocusChanged() { return State().focusChanged; }
Event<bool>& Program::MinimisedChanged() { return State().minimisedChanged; }
Event<>& Program::Quitting() { return State().quitting; }
Event<>& Program::Saving() { return State().saving; }

// Can run twice in a row, for example when a window loses focus and is then minimised, so handlers
// must cope with repeated saves.
static void RaiseSaving() {
    Guarded("save", nullptr, [] { State().saving.Raise(); });
}

void Program::SetFocus(bool focused) {
    if (std::exchange(State().hasFocus, focused) == focused) return;
    Guarded("focus", nullptr, [&] { State().focusChanged.Raise(focused); });
    if (!focused) RaiseSaving();
}

void Program::SetMinimised(bool minimised) {
    if (std::exchange(State().isMinimised, minimised) == minimised) return;
    Guarded("minimise", nullptr, [&] { State().minimisedChanged.Raise(minimised); });
    if (minimised) RaiseSaving();
}

bool Program::HasFocus() { return State().hasFocus; }
bool Program::IsMinimised() { return State().isMinimised; }

// Only records the request and raises the events; it doesn't end the process. The first call wins:
// after Quit(1), Quit(2) changes nothing, even from a handler.
void Program::Quit(int exitCode) {
    if (std::exchange(State().isQuitting, true)) return;
    State().exitCode = exitCode;
    Guarded("quit", nullptr, [] { State().quitting.Raise(); });
    RaiseSaving();
}

bool Program::IsQuitting() { return State().isQuitting; }
int Program::ExitCode() { return State().exitCode; }
bool Program::IsDevelopmentBuild() { return State().isDevelopment; }
void Program::SetDevelopmentBuild(bool value) { State().isDevelopment = value; }

const std::string& Program::Version() {
    static const auto* version = new std::string("1.0.0");
    return *version;
}

const std::string& Program::ProductName() { return State().productName; }
// Affects the default data folder only until DataFolder is first called, which remembers its
// choice.
void Program::SetProductName(std::string name) { State().productName = std::move(name); }

const std::filesystem::path& Program::DataFolder() {
    std::filesystem::path& folder = State().dataFolder;
    if (folder.empty()) {
        const char* data = std::getenv("XDG_DATA_HOME");
        // An empty variable counts as unset.
        if (data && *data) folder = data;
        else if (const char* home = std::getenv("HOME")) folder = std::filesystem::path(home) / ".local" / "share";
        else folder = std::filesystem::temp_directory_path();
        folder /= ToLower(ProductName());
    }
    std::error_code ignored;
    // Repeated on each call, so a folder deleted meanwhile comes back. Failure is ignored, so the
    // folder may not exist.
    std::filesystem::create_directories(folder, ignored);
    return folder;
}

// Used as it is, without adding the product name. An empty path brings back the default.
void Program::SetDataFolder(std::filesystem::path folder) { State().dataFolder = std::move(folder); }

Program::AtLoad::AtLoad(void (*run)()) { LoadSteps().push_back(run); }

// Runs the steps in order of registration. They stay registered, so a second call would repeat
// them. A step must not register another, as that could reallocate the list during the loop.
void Program::RunAtLoad() {
    for (void (*step)() : LoadSteps()) Guarded("load", nullptr, step);
}

}  // namespace Engine
