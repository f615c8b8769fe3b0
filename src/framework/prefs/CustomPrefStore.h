#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Log.h"
#include "engine/store/Preferences.h"
#include "framework/json/Json.h"

namespace Modules::General {

/// Stores settings and progress. The underlying store only supports integers, floats and strings; everything
/// else is converted as follows:
///
///     bool         1 or 0
///     double       text with 17 significant digits
///     date-time    decimal text of its binary form
///     enum         name of its value
///     any object   JSON, empty for null
///
/// A missing key returns the default, and so does a value stored as another one of the three types: a new version that
/// changes a value's type must convert the old one. Saving is automatic; set isSaveImmediately only if the value must be
/// on disk before the call returns.
class CustomPrefStore {
public:
    static constexpr int DOUBLE_DIGITS = 17;
    static constexpr std::string_view DOUBLE_FORMAT_SPECIFIER = "G17";
    static constexpr int DEFAULT_INT_VALUE = 0;
    static constexpr int BOOL_TRUE_INT_VALUE = 1;
    static constexpr int BOOL_FALSE_INT_VALUE = 0;
    static constexpr float DEFAULT_FLOAT_VALUE = 0;
    static constexpr double DEFAULT_DOUBLE_VALUE = 0;
    static constexpr std::string_view DEFAULT_STRING = "";
    static constexpr Engine::DateTime DEFAULT_DATE_TIME{};

    static void SetBool(std::string_view key, bool value, bool isSaveImmediately = false);
    static void SetInt(std::string_view key, int value, bool isSaveImmediately = false);
    static void SetFloat(std::string_view key, float value, bool isSaveImmediately = false);
    static void SetDouble(std::string_view key, double value, bool isSaveImmediately = false);
    static void SetDateTime(std::string_view key, const Engine::DateTime& value, bool isSaveImmediately = false);
    static void SetString(std::string_view key, std::string value, bool isSaveImmediately = false);

    /// True only if the stored value is 1.
    static bool GetBool(std::string_view key, bool defaultValue = false);
    static int GetInt(std::string_view key, int defaultValue = DEFAULT_INT_VALUE);
    static float GetFloat(std::string_view key, float defaultValue = DEFAULT_FLOAT_VALUE);
    /// Returns the default if the text isn't a number.
    static double GetDouble(std::string_view key, double defaultValue = DEFAULT_DOUBLE_VALUE);
    /// Throws a format error if the text isn't a date.
    static Engine::DateTime GetDateTime(std::string_view key, const Engine::DateTime& defaultValue = DEFAULT_DATE_TIME);
    static std::string GetString(std::string_view key, std::string_view defaultValue = DEFAULT_STRING);

    template <class T>
    static void SetEnumValue(std::string_view key, T value, bool isSaveImmediately = false) {
        SetString(key, Engine::EnumName(value), isSaveImmediately);
    }
    template <class T>
    static T GetEnumValue(std::string_view key, T defaultValue = {}) {
        return Engine::ParseEnum<T>(GetString(key)).value_or(defaultValue);
    }

    /// The value may be an empty optional, shared pointer or Any.
    template <class T>
    static void SetObjectValue(std::string_view key, const T& value, bool saveImmediately = false) {
        std::string text = Quillon::JsonConvert::SerializeObject(value);
        SetString(key, text == "null" ? std::string() : std::move(text), saveImmediately);
    }
    static void SetObjectValue(std::string_view key, std::nullptr_t, bool saveImmediately = false) { SetString(key, {}, saveImmediately); }
    /// Null if nothing is stored; throws if the value can't be read.
    template <class T>
    static Quillon::Nullable<T> GetObjectValue(std::string_view key) {
        const std::string text = GetString(key);
        return text.empty() ? Quillon::Nullable<T>() : Quillon::JsonConvert::DeserializeObject<T>(text);
    }
    template <class T>
    static T GetObjectValue(std::string_view key, T defaultValue) {
        const std::string text = GetString(key);
        if (text.empty()) return defaultValue;
        Quillon::Nullable<T> value = Quillon::JsonConvert::DeserializeObject<T>(text);
        if constexpr (std::is_same_v<Quillon::Nullable<T>, T>) return value;
        else return value ? std::move(*value) : std::move(defaultValue);
    }

    /// For dates and objects that aren't essential: if the value can't be read, it is deleted, and the error logged.
    template <class T>
    static T GetOrDefault(std::string_view key, T defaultValue = {}) {
        T value = defaultValue;
        const auto read = [&] {
            if constexpr (std::is_same_v<T, Engine::DateTime>) value = GetDateTime(key, defaultValue);
            else value = GetObjectValue(key, defaultValue);
        };
        if (!Engine::Guarded("Deleting the unreadable preference " + std::string(key), nullptr, read)) Engine::Preferences::Delete(key);
        return value;
    }

    static bool HasKey(std::string_view key);
    // These write to disk before they return.
    static void DeleteKey(std::string_view key);
    static void DeleteAll();
    static void Save();
};

}  // namespace Modules::General
