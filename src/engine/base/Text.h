#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

/// Numbers and texts, the same under every locale: the point is always a point.
/// Texts are UTF-8.
namespace Engine {

/// General form with so many significant digits: plain, or with an exponent ("1.5E+20") when the
/// exponent reaches the number of digits or lies below -4.
std::string FormatGeneral(double value, int digits);
/// The shortest of the usual lengths that reads back to the same value: 7 or 9 digits, 15 or 17.
std::string FormatRoundTrip(float value);
std::string FormatRoundTrip(double value);
/// A fixed number of decimals: "0.50".
std::string FormatFixed(double value, int decimals);

/// These take the whole text, white space around it aside, or nothing.
std::optional<int32_t> ParseInt(std::string_view text);
std::optional<int64_t> ParseLong(std::string_view text);
std::optional<float> ParseFloat(std::string_view text);
std::optional<double> ParseDouble(std::string_view text);

std::string_view Trim(std::string_view text);
std::vector<std::string> Split(std::string_view text, char separator);
std::string Join(const std::vector<std::string>& parts, std::string_view separator);
std::string ReplaceAll(std::string text, std::string_view what, std::string_view with);
/// Folds ASCII letters only: for names, not for language.
std::string ToLower(std::string_view text);
bool EqualsIgnoringCase(std::string_view a, std::string_view b);

/// Code points of a text; a broken sequence gives U+FFFD.
std::u32string DecodeUtf8(std::string_view text);
void AppendUtf8(std::string& text, char32_t codePoint);
/// UTF-16 units, for what counts or escapes them.
std::u16string ToUtf16(std::string_view text);
std::string FromUtf16(std::u16string_view units);

}  // namespace Engine
