#pragma once
#include "engine/base/Log.h"
#include "engine/base/Program.h"

namespace Modules::General {

/// The developers' log, silent outside development builds. The Format functions then don't even build the message.
/// Use Engine::Log for anything that a player's log needs, too.
class CustomDebug {
public:
    static constexpr const char* DEFINE_DEBUG = "DEBUG_TARGET";

    static bool Enable() { return Engine::Program::IsDevelopmentBuild(); }

    // The message may be anything that fmt can format.
    template <class T>
    static void Log(const T& message, const Engine::Object* context = nullptr) {
        Write(Engine::LogLevel::Info, message, context);
    }
    template <class T>
    static void LogWarning(const T& message, const Engine::Object* context = nullptr) {
        Write(Engine::LogLevel::Warning, message, context);
    }
    template <class T>
    static void LogError(const T& message, const Engine::Object* context = nullptr) {
        Write(Engine::LogLevel::Error, message, context);
    }
    template <class... T>
    static void LogFormat(fmt::format_string<T...> format, T&&... args) {
        if (Enable()) Engine::Log::Info(format, std::forward<T>(args)...);
    }
    template <class... T>
    static void LogWarningFormat(fmt::format_string<T...> format, T&&... args) {
        if (Enable()) Engine::Log::Warning(format, std::forward<T>(args)...);
    }
    template <class... T>
    static void LogErrorFormat(fmt::format_string<T...> format, T&&... args) {
        if (Enable()) Engine::Log::Error(format, std::forward<T>(args)...);
    }

private:
    template <class T>
    static void Write(Engine::LogLevel level, const T& message, const Engine::Object* context) {
        if (Enable()) Engine::Log::Write(level, fmt::format("{}", message), context);
    }
};

}  // namespace Modules::General
