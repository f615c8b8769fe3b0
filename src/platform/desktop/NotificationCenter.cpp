#include "platform/desktop/NotificationCenter.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <nlohmann/json.hpp>
#include <thread>

#include "engine/base/Json.h"
#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"
#include "engine/store/Files.h"
#include "platform/desktop/PluginThread.h"

extern char** environ;

namespace Ostrakit {

using namespace Engine;

namespace {

constexpr double PollInterval = 20;  // seconds between two checks

struct State {
    std::mutex mutex;  // protects everything below
    std::vector<NotificationCenter::Channel> channels;
    std::vector<NotificationCenter::Notification> scheduled, shown;
    int lastId = 0;
    bool isRead = false, isPolling = false, isSaving = false;
};
State& TheState() {
    static auto* state = new State();
    return *state;
}
const Statics::Reset reset{[] {
    State& state = TheState();
    std::lock_guard lock(state.mutex);
    state.channels.clear();
    state.scheduled.clear();
    state.shown.clear();
    state.lastId = 0;
    state.isRead = state.isPolling = state.isSaving = false;
}};

std::filesystem::path File() { return Program::DataFolder() / "notifications.json"; }

/// Returns the state, loading it first if necessary. The lock must be held.
State& Read(State& state) {
    if (std::exchange(state.isRead, true)) return state;
    Guarded("notifications.json", nullptr, [&] {
        if (const auto text = Files::ReadText(File())) ReadJson(ParseJson(*text), state.scheduled);
    });
    state.lastId = static_cast<int>(Time::UtcNow().UnixSeconds());  // higher than in earlier runs, whose ids the game may still know
    for (const auto& each : state.scheduled) state.lastId = std::max(state.lastId, each.id);
    return state;
}

/// Writes the file later, on the plug-in's thread, and only once for several changes. The lock must be held.
void Write(State& state) {
    if (std::exchange(state.isSaving, true)) return;
    PluginThread::Post([&state] {
        std::string text;
        {
            std::lock_guard lock(state.mutex);
            state.isSaving = false;
            text = FormatJson(WriteJson(state.scheduled));
        }
        Files::WriteText(File(), text);
    });
}

/// Uses a command-line tool, started without a shell; if there is none, the notification is only logged. The
/// tool runs detached, since it may hang if the desktop's notification service doesn't answer.
void ShowOnDesktop(const NotificationCenter::Notification& notification) {
    Log::Info("Reminder: {} {}", notification.title, notification.text);
    if (Time::IsDriven()) return;
    const auto icon = Resources::FindFile("Textures/Popups/Reminder");
    std::vector<std::string> arguments{"notify-send", "--app-name=" + Program::ProductName()};
    if (icon && icon->extension() == ".png") arguments.push_back("--icon=" + icon->string());
    for (const std::string& text : {std::string("--"), notification.title, notification.text}) arguments.push_back(text);
    std::vector<char*> pointers;
    for (std::string& argument : arguments) pointers.push_back(argument.data());
    pointers.push_back(nullptr);
    pid_t program = 0;
    if (posix_spawnp(&program, pointers[0], nullptr, nullptr, pointers.data(), environ) != 0) return;
    std::thread([program] { waitpid(program, nullptr, 0); }).detach();
}

void Poll() {
    NotificationCenter::ShowDue();
    {
        State& state = TheState();
        std::lock_guard lock(state.mutex);
        if (state.scheduled.empty()) {
            state.isPolling = false;
            return;
        }
    }
    PluginThread::PostDelayed(PollInterval, &Poll);
}

/// The lock must be held.
void StartPolling(State& state) {
    if (!std::exchange(state.isPolling, true)) PluginThread::PostDelayed(PollInterval, &Poll);
}

}  // namespace

void NotificationCenter::RegisterChannel(const Channel& channel) {
    State& state = TheState();
    std::lock_guard lock(state.mutex);
    std::erase_if(state.channels, [&](const Channel& each) { return each.id == channel.id; });
    state.channels.push_back(channel);
    StartPolling(state);  // for notifications from earlier runs
}

int NotificationCenter::Send(Notification notification) {
    State& state = TheState();
    std::lock_guard lock(state.mutex);
    notification.id = ++Read(state).lastId;
    if (notification.fireTime.ToUtc() < Time::UtcNow()) return notification.id;
    state.scheduled.push_back(notification);
    Write(state);
    StartPolling(state);
    return notification.id;
}

void NotificationCenter::Cancel(int id) {
    State& state = TheState();
    std::lock_guard lock(state.mutex);
    const auto hasId = [id](const Notification& each) { return each.id == id; };
    std::erase_if(state.shown, hasId);
    if (std::erase_if(Read(state).scheduled, hasId) != 0) Write(state);
}

void NotificationCenter::CancelAll() {
    State& state = TheState();
    std::lock_guard lock(state.mutex);
    state.shown.clear();
    if (Read(state).scheduled.empty()) return;
    state.scheduled.clear();
    Write(state);
}

std::vector<NotificationCenter::Notification> NotificationCenter::Scheduled() {
    std::lock_guard lock(TheState().mutex);
    return Read(TheState()).scheduled;
}
std::vector<NotificationCenter::Notification> NotificationCenter::Shown() {
    std::lock_guard lock(TheState().mutex);
    return TheState().shown;
}

void NotificationCenter::ShowDue() {
    std::vector<Notification> due;
    const auto takeDue = [&due, now = Time::UtcNow()](const Notification& each) {
        const DateTime time = each.fireTime.ToUtc();
        if (time > now) return false;
        // If the computer was asleep for days, all of them would appear at once, so leave out the outdated ones.
        if (time.AddDays(1) > now) due.push_back(each);
        return true;
    };
    {
        State& state = TheState();
        std::lock_guard lock(state.mutex);
        if (std::erase_if(Read(state).scheduled, takeDue) == 0) return;
        state.shown.insert(state.shown.end(), due.begin(), due.end());
        Write(state);
    }
    for (const Notification& each : due) ShowOnDesktop(each);
}

}  // namespace Ostrakit
