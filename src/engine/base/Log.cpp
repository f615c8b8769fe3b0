/*
 * Passes log entries to a capture and prints them to stderr, holding back quick repeats. All state
 * sits in one LogState behind one mutex, which Write holds while the capture runs.
 * LogCurrentException turns the exception being handled into text and sends it the same way.
 */
#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <unordered_map>

#include "engine/base/Time.h"

namespace Engine {

namespace {

struct LogState {
    std::recursive_mutex mutex;  // recursive, since a capture may log as well
    Log::Capture capture;
    LogLevel printLevel = LogLevel::Info;
    struct Repeat {
        double printed;
        int dropped;
    };
    std::unordered_map<std::string, Repeat> repeats;
};

LogState& State() {
    // Never deleted, so destructors of static objects can still log at exit.
    static auto* state = new LogState();
    return *state;
}

}  // namespace

void Log::Write(LogLevel level, std::string text, const Object* context) {
    LogState& state = State();
    std::lock_guard lock(state.mutex);
    // Comes before the level check and the repeat check, so the capture also gets entries that
    // aren't printed.
    if (state.capture) state.capture(LogEntry{level, text, IdentityOf(context)});
    if (level < state.printLevel) return;

    const double now = Time::RealSinceStart();
    // Bounds the memory used by texts that keep changing; pending counts are lost.
    if (state.repeats.size() > 1000) state.repeats.clear();
    const auto [entry, isNew] = state.repeats.try_emplace(text, LogState::Repeat{now, 0});
    // Printed at 10.0, a text is only counted at 10.2 and 10.5, and at 11.1 appears with "(2
    // more)". If the clock has gone back, it is printed at once.
    if (!isNew && now >= entry->second.printed && now - entry->second.printed < 1) {
        ++entry->second.dropped;
        return;
    }
    // Indexed by LogLevel, so the order must match.
    static constexpr const char* marks[] = {"", "warning: ", "error: ", "error: "};
    std::string times;
    if (entry->second.dropped != 0) times = fmt::format(" ({} more)", entry->second.dropped);
    entry->second = {now, 0};
    std::fprintf(stderr, "%s%s%s\n", marks[static_cast<int>(level)], text.c_str(), times.c_str());
}

Log::Capture Log::SetCapture(Capture capture) {
    std::lock_guard lock(State().mutex);
    return std::exchange(State().capture, std::move(capture));
}

void Log::SetPrintLevel(LogLevel level) {
    std::lock_guard lock(State().mutex);
    State().printLevel = level;
}

void LogCurrentException(std::string_view source, const Object* context) {
    try {
        // Rethrows to find the type; outside a catch block this would terminate the program.
        throw;
    } catch (const Error& error) {
        std::string text = fmt::format("{}: {}: {}", source, ErrorKindName(error.Kind()), error.what());
        if (error.Message().empty() && error.Subject().empty()) text += ", from\n" + error.StackText();  // the error has no text of its own
        Log::Write(LogLevel::Exception, text, context);
    } catch (const std::exception& error) {
        Log::Write(LogLevel::Exception, fmt::format("{}: {}", source, error.what()), context);
    } catch (...) {
        Log::Write(LogLevel::Exception, fmt::format("{}: unknown error", source), context);
    }
}

}  // namespace Engine
