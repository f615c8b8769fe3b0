/*
 * Tracks whether the computer is online and hands addresses to the desktop's browser, with one
 * shared state for both. Run has to be called regularly: it updates the connectivity, then follows
 * up on the page that OpenAddress requested last. If the focus isn't lost in time, one call of Run
 * takes it away and the next gives it back. On a driven clock the routes aren't read and no
 * browser is started, so the results don't depend on the computer.
 */
#include "engine/net/Internet.h"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>

#include <algorithm>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/base/Program.h"
#include "engine/base/Statics.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/resources/Resources.h"

extern char** environ;

namespace Engine {

namespace {

constexpr double PollInterval = 3;    // seconds between two connectivity checks
constexpr double BrowserTimeout = 3;  // seconds to wait for the browser to take the focus
constexpr size_t MaxRecorded = 16;

/// Whether the game's focus was lost after a page was opened.
enum class FocusLoss { None, Expected, Simulated };

struct InternetState {
    Reachability reachability = Reachability::WiFi;
    std::optional<Reachability> forced;
    Event<Reachability> changed;
    double nextPoll = 0;

    std::vector<std::string> recorded;
    std::vector<pid_t> launchers;  // processes that start the browser
    FocusLoss focusLoss = FocusLoss::None;
    double openTime = 0;
};

// Created on first use and never deleted, so that other static objects can use it at any time
// during start and exit.
InternetState& State() {
    static auto* state = new InternetState();
    return *state;
}

// The launchers stay in the list, because they must still be collected by waitpid or they would
// remain as zombies. The open time can stay too, as it is only read after OpenAddress has set it
// again.
const Statics::Reset reset{[] {
    InternetState& state = State();
    state.reachability = Reachability::WiFi;
    state.forced.reset();
    state.changed.Clear();
    state.nextPoll = 0;
    state.recorded.clear();
    state.focusLoss = FocusLoss::None;
}};

/// True if there is a default route other than the loopback interface.
bool HasDefaultRoute() {
    std::string line;
    for (std::ifstream routes("/proc/net/route"); std::getline(routes, line);) {
        const std::vector<std::string> fields = Split(line, '\t');
        // Field 1 is the destination and field 7 the mask. A route with zero for both matches
        // every address.
        if (fields.size() > 7 && fields[1] == "00000000" && fields[7] == "00000000") return true;
    }
    // A line starts with the destination and its prefix length and ends with the device.
    for (std::ifstream routes("/proc/net/ipv6_route"); std::getline(routes, line);)
        if (line.starts_with("00000000000000000000000000000000 00 ") && !line.ends_with(" lo")) return true;
    return false;
}

void SetCurrent(Reachability value) {
    InternetState& state = State();
    // The new value is stored before the event is raised, so handlers that ask for the state
    // already see it. Setting the same value again raises nothing.
    if (std::exchange(state.reachability, value) != value) Guarded("reachability", nullptr, [&] { state.changed.Raise(value); });
}

void CheckConnection() {
    InternetState& state = State();
    // A forced value comes before the clock and the poll interval, so it is announced by the very
    // next call.
    if (state.forced) return SetCurrent(*state.forced);
    if (Time::IsDriven()) return SetCurrent(Reachability::WiFi);
    if (Time::RealSinceStart() < state.nextPoll) return;
    state.nextPoll = Time::RealSinceStart() + PollInterval;
    SetCurrent(HasDefaultRoute() ? Reachability::WiFi : Reachability::None);
}

/// Simulates losing and regaining the focus if the browser doesn't appear.
void CheckBrowser() {
    InternetState& state = State();
    bool hasFailed = false;
    std::erase_if(state.launchers, [&](pid_t launcher) {
        int status = 0;
        // Zero means that the process is still running. Any other result removes it from the list,
        // so that its id is never waited for again.
        if (waitpid(launcher, &status, WNOHANG) == 0) return false;
        // A failed launcher ends the wait for the browser early.
        hasFailed |= !WIFEXITED(status) || WEXITSTATUS(status) != 0;
        return true;
    });
    // Checked before the expected loss and exclusive with it, so a loss simulated below lasts
    // until the next call.
    if (state.focusLoss == FocusLoss::Simulated) {
        state.focusLoss = FocusLoss::None;
        Program::SetFocus(true);
    } else if (state.focusLoss == FocusLoss::Expected) {
        // A real loss of focus needs no simulation, and the window will get the focus back by
        // itself.
        if (!Program::HasFocus()) {
            state.focusLoss = FocusLoss::None;
        } else if (hasFailed || Time::IsDriven() || Time::RealSinceStart() - state.openTime > BrowserTimeout) {
            state.focusLoss = FocusLoss::Simulated;
            Program::SetFocus(false);
        }
    }
}

bool IsWebAddress(std::string_view address) {
    const std::string start = ToLower(address.substr(0, 8));
    if (!start.starts_with("http://") && start != "https://") return false;
    // Refuses blanks and control characters. Without the cast, bytes above 127 would be negative
    // where char is signed, and be refused as well.
    return std::all_of(address.begin(), address.end(), [](char c) { return static_cast<unsigned char>(c) > ' ' && c != 127; });
}

bool IsOwnPage(std::string_view address) {
    // The slash after "Pages" excludes folders whose names merely start that way, and ".." is
    // refused anywhere because it could lead out of the folder.
    for (const std::filesystem::path& folder : Resources::Folders())
        if (address.starts_with("file://" + (folder / "Pages/").string()) && address.find("..") == std::string_view::npos) return true;
    return false;
}

/// A page of the phone's app store. A desktop has none, so only a driven game accepts it, to record it.
bool IsStorePage(std::string_view address) { return Time::IsDriven() && address.starts_with("market://details?id="); }

/// Without a shell, which could interpret parts of the address. The output is discarded, since it may contain the address,
/// which may contain a key.
bool StartBrowser(std::string address) {
    posix_spawn_file_actions_t noOutput;
    posix_spawn_file_actions_init(&noOutput);
    for (int stream : {STDOUT_FILENO, STDERR_FILENO}) posix_spawn_file_actions_addopen(&noOutput, stream, "/dev/null", O_WRONLY, 0);
    std::string program = "xdg-open";
    // The argument list needs writable characters, which is why the address is taken by value.
    char* arguments[] = {program.data(), address.data(), nullptr};
    pid_t launcher = 0;
    // Success only means that the launcher runs. Whether it found a browser shows in its exit
    // status, which CheckBrowser collects later.
    const bool isStarted = posix_spawnp(&launcher, program.c_str(), &noOutput, nullptr, arguments, environ) == 0;
    posix_spawn_file_actions_destroy(&noOutput);
    if (isStarted) State().launchers.push_back(launcher);
    return isStarted;
}

}  // namespace

Reachability Internet::Reachability() { return State().forced.value_or(State().reachability); }
Event<Reachability>& Internet::ReachabilityChanged() { return State().changed; }
// Reachability returns the new value at once, but the event isn't raised before the next Run.
void Internet::SetReachability(std::optional<Engine::Reachability> value) { State().forced = value; }

void Internet::Run() {
    CheckConnection();
    CheckBrowser();
}

bool Internet::OpenAddress(std::string_view address) {
    if (!IsWebAddress(address) && !IsOwnPage(address) && !IsStorePage(address)) {
        Log::Warning("Only http and https addresses can be opened");
        return false;
    }
    InternetState& state = State();
    state.focusLoss = FocusLoss::Expected;
    state.openTime = Time::RealSinceStart();
    if (Time::IsDriven()) {
        // Drops the oldest address to stay within the limit.
        if (state.recorded.size() == MaxRecorded) state.recorded.erase(state.recorded.begin());
        state.recorded.emplace_back(address);
    } else if (!StartBrowser(std::string(address))) {
        Log::Warning("The browser cannot be started");
        // Makes the timeout look expired: a page opened at 10 counts as opened at 7, so a Run at
        // 10.02 sees 3.02 seconds and simulates the loss without waiting.
        state.openTime -= BrowserTimeout;
    }
    return true;
}

std::string Internet::AddressOfPage(std::string_view path) {
    // The first folder that contains the path wins.
    for (const std::filesystem::path& folder : Resources::Folders())
        if (std::filesystem::exists(folder / path)) return "file://" + (folder / path).string();
    return {};
}

const std::vector<std::string>& Internet::OpenedAddresses() { return State().recorded; }

}  // namespace Engine
