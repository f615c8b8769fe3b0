/*
 * Converts settings into the integers, floats and strings that Preferences can hold, and back
 * again. Booleans pass through the integer methods, doubles and dates through the string methods,
 * so the three basic setters are where values get written. Each of those writes first and flushes
 * afterwards if asked to.
 */
#include "framework/prefs/CustomPrefStore.h"

#include "engine/base/Text.h"

namespace Modules::General {

using namespace Engine;

static void SaveIf(bool isSaveImmediately) {
    if (isSaveImmediately) Preferences::Flush();
}

void CustomPrefStore::SetBool(std::string_view key, bool value, bool isSaveImmediately) {
    SetInt(key, value ? BOOL_TRUE_INT_VALUE : BOOL_FALSE_INT_VALUE, isSaveImmediately);
}

void CustomPrefStore::SetInt(std::string_view key, int value, bool isSaveImmediately) {
    Preferences::SetInt(key, value);
    SaveIf(isSaveImmediately);
}

void CustomPrefStore::SetFloat(std::string_view key, float value, bool isSaveImmediately) {
    Preferences::SetFloat(key, value);
    SaveIf(isSaveImmediately);
}

void CustomPrefStore::SetDouble(std::string_view key, double value, bool isSaveImmediately) {
    // 17 significant digits are enough to get exactly the same double back, whereas fewer may not
    // be: 0.1 becomes 0.10000000000000001.
    SetString(key, FormatGeneral(value, DOUBLE_DIGITS), isSaveImmediately);
}

void CustomPrefStore::SetDateTime(std::string_view key, const DateTime& value, bool isSaveImmediately) {
    SetString(key, std::to_string(value.ToBinary()), isSaveImmediately);
}

void CustomPrefStore::SetString(std::string_view key, std::string value, bool isSaveImmediately) {
    Preferences::SetString(key, std::move(value));
    SaveIf(isSaveImmediately);
}

bool CustomPrefStore::GetBool(std::string_view key, bool defaultValue) {
    // The default takes the same path as a stored value: with true, a missing key yields 1 and
    // compares equal, while a stored 2 reads as false.
    return GetInt(key, defaultValue ? BOOL_TRUE_INT_VALUE : BOOL_FALSE_INT_VALUE) == BOOL_TRUE_INT_VALUE;
}

int CustomPrefStore::GetInt(std::string_view key, int defaultValue) { return Preferences::GetInt(key, defaultValue); }
float CustomPrefStore::GetFloat(std::string_view key, float defaultValue) { return Preferences::GetFloat(key, defaultValue); }

double CustomPrefStore::GetDouble(std::string_view key, double defaultValue) { return ParseDouble(GetString(key)).value_or(defaultValue); }

DateTime CustomPrefStore::GetDateTime(std::string_view key, const DateTime& defaultValue) {
    const std::string text = GetString(key);
    // A missing key must be caught before parsing, or it would end in the exception below.
    if (text.empty()) return defaultValue;
    if (const std::optional<int64_t> binary = ParseLong(text)) {
        // A number that gives a year of 10000 or more ends in the same exception as text such as
        // "abc".
        const DateTime time = DateTime::FromBinary(*binary);
        if (time.Year() < 10000) return time;  // later years are out of DateTime's range
    }
    throw FormatError("The preference " + std::string(key) + " is not a date");
}

std::string CustomPrefStore::GetString(std::string_view key, std::string_view defaultValue) {
    return Preferences::GetString(key, defaultValue);
}

bool CustomPrefStore::HasKey(std::string_view key) { return Preferences::Has(key); }

void CustomPrefStore::DeleteKey(std::string_view key) {
    Preferences::Delete(key);
    // Flushed every time, so removing many keys one by one costs as many flushes.
    Preferences::Flush();
}

void CustomPrefStore::DeleteAll() {
    Preferences::DeleteAll();
    Preferences::Flush();
}

void CustomPrefStore::Save() { Preferences::Flush(); }

}  // namespace Modules::General
