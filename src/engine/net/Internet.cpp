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
constexpr size_t MaxOpened = 16;

enum class Visit { None, Expected, Pretended };  // opening a page in the browser

struct InternetState {
    Reachability reachability = Reachability::WiFi;
    std::optional<Reachability> held;
    Event<Reachability> changed;
    double nextPoll = 0;

    std::vector<std::string> opened;
    std::vector<pid_t> openers;
    Visit visit = Visit::None;
    double visitAsked = 0;
};

InternetState& State() {
    static auto* state = new InternetState();
    return *state;
}

const Statics::Reset reset{[] {
    InternetState& state = State();
    state.reachability = Reachability::WiFi;
    state.held.reset();
    state.changed.Clear();
    state.nextPoll = 0;
    state.opened.clear();
    state.visit = Visit::None;
}};

/// True if there is a default route other than the loopback interface.
bool HasDefaultRoute() {
    std::string line;
    for (std::ifstream routes("/proc/net/route"); std::getline(routes, line);) {
        const std::vector<std::string> fields = Split(line, '\t');
        if (fields.size() > 7 && fields[1] == "00000000" && fields[7] == "00000000") return true;
    }
    for (std::ifstream routes("/proc/net/ipv6_route"); std::getline(routes, line);)
        if (line.starts_with("00000000000000000000000000000000 00 ") && !line.ends_with(" lo")) return true;
    return false;
}

void Take(Reachability value) {
    InternetState& state = State();
    if (std::exchange(state.reachability, value) != value) Guarded("reachability", nullptr, [&] { state.changed.Raise(value); });
}

void CheckConnection() {
    InternetState& state = State();
    if (state.held) return Take(*state.held);
    if (Time::IsDriven()) return Take(Reachability::WiFi);
    if (Time::RealSinceStart() < state.nextPoll) return;
    state.nextPoll = Time::RealSinceStart() + PollInterval;
    Take(HasDefaultRoute() ? Reachability::WiFi : Reachability::None);
}

/// Makes sure that the focus is lost and regained, whatever happened to the browser.
void FollowVisit() {
    InternetState& state = State();
    bool hasFailed = false;
    std::erase_if(state.openers, [&](pid_t opener) {
        int status = 0;
        if (waitpid(opener, &status, WNOHANG) == 0) return false;
        hasFailed |= !WIFEXITED(status) || WEXITSTATUS(status) != 0;
        return true;
    });
    if (state.visit == Visit::Pretended) {
        state.visit = Visit::None;
        Program::SetFocus(true);
    } else if (state.visit == Visit::Expected) {
        if (!Program::HasFocus()) {
            state.visit = Visit::None;
        } else if (hasFailed || Time::IsDriven() || Time::RealSinceStart() - state.visitAsked > BrowserTimeout) {
            state.visit = Visit::Pretended;
            Program::SetFocus(false);
        }
    }
}

bool IsWebAddress(std::string_view address) {
    const std::string start = ToLower(address.substr(0, 8));
    if (!start.starts_with("http://") && start != "https://") return false;
    return std::all_of(address.begin(), address.end(), [](char c) { return static_cast<unsigned char>(c) > ' ' && c != 127; });
}

bool IsOwnPage(std::string_view address) {
    for (const std::filesystem::path& folder : Resources::Folders())
        if (address.starts_with("file://" + (folder / "Pages/").string()) && address.find("..") == std::string_view::npos) return true;
    return false;
}

/// A page of the phone's app store. A desktop has none, so only a driven game accepts it, to record it.
bool IsStorePage(std::string_view address) { return Time::IsDriven() && address.starts_with("market://details?id="); }

/// Passed as an argument of a program, without a shell. Its output is discarded, since the address may contain a key.
bool StartBrowser(std::string address) {
    posix_spawn_file_actions_t silence;
    posix_spawn_file_actions_init(&silence);
    for (int output : {1, 2}) posix_spawn_file_actions_addopen(&silence, output, "/dev/null", O_WRONLY, 0);
    std::string program = "xdg-open";
    char* arguments[] = {program.data(), address.data(), nullptr};
    pid_t opener = 0;
    const bool isStarted = posix_spawnp(&opener, program.c_str(), &silence, nullptr, arguments, environ) == 0;
    posix_spawn_file_actions_destroy(&silence);
    if (isStarted) State().openers.push_back(opener);
    return isStarted;
}

}  // namespace

Reachability Internet::Reachability() { return State().held.value_or(State().reachability); }
Event<Reachability>& Internet::ReachabilityChanged() { return State().changed; }
void Internet::SetReachability(std::optional<Engine::Reachability> value) { State().held = value; }

void Internet::Run() {
    CheckConnection();
    FollowVisit();
}

bool Internet::OpenAddress(std::string_view address) {
    if (!IsWebAddress(address) && !IsOwnPage(address) && !IsStorePage(address)) {
        Log::Warning("Only http and https addresses can be opened");
        return false;
    }
    InternetState& state = State();
    state.visit = Visit::Expected;
    state.visitAsked = Time::RealSinceStart();
    if (Time::IsDriven()) {
        if (state.opened.size() == MaxOpened) state.opened.erase(state.opened.begin());
        state.opened.emplace_back(address);
    } else if (!StartBrowser(std::string(address))) {
        Log::Warning("There is no browser to open an address with");
        state.visitAsked -= BrowserTimeout;
    }
    return true;
}

std::string Internet::AddressOfPage(std::string_view path) {
    for (const std::filesystem::path& folder : Resources::Folders())
        if (std::filesystem::exists(folder / path)) return "file://" + (folder / path).string();
    return {};
}

const std::vector<std::string>& Internet::OpenedAddresses() { return State().opened; }

}  // namespace Engine
