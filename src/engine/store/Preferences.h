#pragma once
#include <string>
#include <string_view>

namespace Engine {

/// The game's saved data: integers, floats and strings by key.
///
/// Everything is kept in memory, so reading is cheap, and saving is automatic:
/// changes are written after two seconds, when the window loses focus, and at
/// exit. The file is replaced atomically, so a killed game leaves either the
/// old or the new state. An unreadable file is never overwritten. Thread-safe.
class Preferences {
public:
    /// Returns the default if the key is missing or holds another type.
    static int GetInt(std::string_view key, int defaultValue = 0);
    static float GetFloat(std::string_view key, float defaultValue = 0);
    static std::string GetString(std::string_view key, std::string_view defaultValue = {});

    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string value);

    static bool Has(std::string_view key);
    static void Delete(std::string_view key);
    static void DeleteAll();

    /// Writes all changes before it returns.
    static void Flush();
    /// Called by the frame loop.
    static void SaveWhenDue();
};

}  // namespace Engine
