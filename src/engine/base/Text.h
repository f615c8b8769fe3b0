#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Locale-independent conversion between numbers and text. Strings are UTF-8.
namespace Engine {

/// General format with that many significant digits; uses an exponent ("1.5E+20") if it is below -4 or not less
/// than the number of digits.
std::string FormatGeneral(double value, int digits);
/// The shorter of 7 or 9 digits (15 or 17 for double) that reads back as the same value.
std::string FormatRoundTrip(float value);
std::string FormatRoundTrip(double value);
/// Fixed number of decimals: "0.50".
std::string FormatFixed(double value, int decimals);

/// Parse the whole string, ignoring surrounding whitespace; nullopt if anything else is in it.
std::optional<int32_t> ParseInt(std::string_view text);
std::optional<int64_t> ParseLong(std::string_view text);
std::optional<float> ParseFloat(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);

std::string_view Trim(std::string_view text);
std::vector<std::string> Split(std::string_view text, char separator);
std::string Join(const std::vector<std::string>& parts, std::string_view separator);
std::string ReplaceAll(std::string text, std::string_view search, std::string_view replacement);
/// ASCII only: for identifiers, not for natural language.
std::string ToLower(std::string_view text);
bool EqualsIgnoringCase(std::string_view a, std::string_view b);

/// Decodes to code points; an invalid sequence gives U+FFFD.
std::u32string DecodeUtf8(std::string_view text);
void AppendUtf8(std::string& text, char32_t codePoint);
/// UTF-16 code units, for code that counts or escapes them.
std::u16string ToUtf16(std::string_view text);
std::string FromUtf16(std::u16string_view units);

}  // namespace Engine
