#pragma once
#include <fmt/format.h>

#include <string>
#include <string_view>
#include <utility>

#include "engine/base/Delegate.h"

namespace Engine {

enum class LogLevel { Info, Warning, Error, Exception, None };

struct LogEntry {
    LogLevel level = LogLevel::Info;
    std::string text;
    LifeToken context;  // the object it speaks of, if any
};

/// Where entries of the engine and the game go: to the terminal, and to whoever captures them.
/// Safe from any thread. A text repeated by every frame is printed once a second.
class Log {
public:
    static void Write(LogLevel level, std::string text, const Object* context = nullptr);

    template <class... T>
    static void Info(fmt::format_string<T...> format, T&&... args) {
        Write(LogLevel::Info, fmt::format(format, std::forward<T>(args)...));
    }
    template <class... T>
    static void Warning(fmt::format_string<T...> format, T&&... args) {
        Write(LogLevel::Warning, fmt::format(format, std::forward<T>(args)...));
    }
    template <class... T>
    static void Error(fmt::format_string<T...> format, T&&... args) {
        Write(LogLevel::Error, fmt::format(format, std::forward<T>(args)...));
    }

    /// Hears every entry, on the thread that writes it. One at a time; returns the one before.
    using Capture = Delegate<void(const LogEntry&)>;
    static Capture SetCapture(Capture capture);
    /// Nothing goes to the terminal below this level.
    static void SetPrintLevel(LogLevel level);
};

/// Logs the error that is being handled and says whose callback it came from.
void LogCaught(std::string_view what, const Object* context = nullptr);

/// Runs a callback into game code. An error in it is logged and goes no further, so that one
/// faulty callback costs itself and not the frame. False when there was one.
template <class F>
bool Guarded(std::string_view what, const Object* context, F&& callback) {
    try {
        std::forward<F>(callback)();
        return true;
    } catch (...) {
        LogCaught(what, context);
        return false;
    }
}

}  // namespace Engine
