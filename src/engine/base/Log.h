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
    LifeToken context;  // the object it is about, if any
};

/// The log of the engine and the game: written to the terminal and to an optional capture. Thread-safe. A
/// message repeated every frame is printed once a second.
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

    /// Receives every entry, on the thread that logs it. There is one capture at a time; returns the previous one.
    using Capture = Delegate<void(const LogEntry&)>;
    static Capture SetCapture(Capture capture);
    /// Entries below this level aren't printed.
    static void SetPrintLevel(LogLevel level);
};

/// Logs the exception being handled. `source` names what has failed, like "pointer event".
void LogCurrentException(std::string_view source, const Object* context = nullptr);

/// Runs a callback into game code and logs any exception, so that a faulty callback doesn't take the frame
/// down. Returns false if there was one.
template <class F>
bool Guarded(std::string_view source, const Object* context, F&& callback) {
    try {
        std::forward<F>(callback)();
        return true;
    } catch (...) {
        LogCurrentException(source, context);
        return false;
    }
}

}  // namespace Engine
