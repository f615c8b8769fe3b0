/*
 * Converts numbers to and from text, and handles strings and Unicode. Formatting goes through
 * FormatGeneral, except for a fixed number of decimals, and the round-trip versions parse their
 * own output to check it. Parsing yields no value unless the whole trimmed text is a number.
 * UTF-16 conversion goes through single code points, with U+FFFD in place of malformed input.
 */
#include "engine/base/Text.h"

#include <charconv>
#include <cmath>
#include <cstdlib>

namespace Engine {

// Lets to_chars round to the wanted number of significant digits, then places the decimal point
// itself. With 7 digits, 1234.5 becomes "1.234500e+03", so the number is "12345" and the exponent
// 3, which gives "1234.5". Digits must be at least 1.
std::string FormatGeneral(double value, int digits) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value < 0 ? "-Infinity" : "Infinity";
    if (value == 0) return std::signbit(value) ? "-0" : "0";
    char buffer[64];
    // "d.ddde+xx" with this number of digits
    const auto end = std::to_chars(buffer, buffer + sizeof(buffer), value, std::chars_format::scientific, digits - 1).ptr;
    const std::string_view text(buffer, static_cast<size_t>(end - buffer));
    const size_t mark = text.find('e');
    const int exponent = std::atoi(std::string(text.substr(mark + 1)).c_str());
    std::string sign, number;
    for (char c : text.substr(0, mark)) {
        if (c == '-') sign = "-";
        else if (c != '.') number += c;
    }
    while (number.size() > 1 && number.back() == '0') number.pop_back();

    // Very large and small values keep the exponent, with at least two digits: with 7 digits,
    // 10000000 becomes "1E+07", while 0.0001 is still written out.
    if (exponent >= digits || exponent < -4) {
        std::string result = sign + number[0];
        if (number.size() > 1) result += "." + number.substr(1);
        const std::string power = std::to_string(std::abs(exponent));
        return result + (exponent < 0 ? "E-" : "E+") + (power.size() < 2 ? "0" : "") + power;
    }
    // For 0.00012 the exponent is -4, so three zeros go between the point and "12".
    if (exponent < 0) return sign + "0." + std::string(static_cast<size_t>(-exponent - 1), '0') + number;
    const size_t whole = static_cast<size_t>(exponent) + 1;
    // Puts back zeros that were removed above but belong before the point: 1500 has the number
    // "15" and four whole digits.
    if (number.size() <= whole) return sign + number + std::string(whole - number.size(), '0');
    return sign + number.substr(0, whole) + "." + number.substr(whole);
}

std::string FormatRoundTrip(float value) {
    std::string text = FormatGeneral(value, 7);
    // Nine digits identify any float, but seven often do and are shorter. 16777216 needs them:
    // seven digits give "1.677722E+07", which is another float. NaN equals nothing, itself
    // included, so it has its own test.
    return ParseFloat(text) == value || std::isnan(value) ? text : FormatGeneral(value, 9);
}

std::string FormatRoundTrip(double value) {
    std::string text = FormatGeneral(value, 15);
    // The same with 15 and 17 digits: 0.1 + 0.2 would come out as "0.3", so it becomes
    // "0.30000000000000004".
    return ParseDouble(text) == value || std::isnan(value) ? text : FormatGeneral(value, 17);
}

std::string FormatFixed(double value, int decimals) {
    // The largest double has 309 digits before the point. With a sign and the point, that leaves
    // room for 89 decimals.
    char buffer[400];
    const auto end = std::to_chars(buffer, buffer + sizeof(buffer), value, std::chars_format::fixed, decimals).ptr;
    return std::string(buffer, end);
}

namespace {

template <class T>
std::optional<T> ParseNumber(std::string_view text) {
    text = Trim(text);
    // from_chars doesn't accept a leading plus. In "+-5" it is left in place, so that the text is
    // rejected instead of read as -5.
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    T value{};
    const char* end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, value);
    // Text left over after the number, as in "12px", makes the whole input invalid, and so does a
    // value out of range for the type.
    if (error != std::errc() || rest != end || text.empty()) return std::nullopt;
    return value;
}

}  // namespace

std::optional<int32_t> ParseInt(std::string_view text) { return ParseNumber<int32_t>(text); }
std::optional<int64_t> ParseLong(std::string_view text) { return ParseNumber<int64_t>(text); }
std::optional<float> ParseFloat(std::string_view text) { return ParseNumber<float>(text); }
std::optional<double> ParseDouble(std::string_view text) { return ParseNumber<double>(text); }

std::string_view Trim(std::string_view text) {
    constexpr std::string_view whitespace = " \t\r\n\v\f";
    const size_t first = text.find_first_not_of(whitespace);
    if (first == std::string_view::npos) return {};
    return text.substr(first, text.find_last_not_of(whitespace) - first + 1);
}

// Keeps empty parts: "a,,b" gives three, and an empty text gives one empty part.
std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    for (;;) {
        const size_t at = text.find(separator);
        parts.emplace_back(text.substr(0, at));
        if (at == std::string_view::npos) return parts;
        text.remove_prefix(at + 1);
    }
}

std::string Join(const std::vector<std::string>& parts, std::string_view separator) {
    std::string result;
    for (const std::string& part : parts) {
        // Compares addresses, not contents, so a later part equal to the first still gets its
        // separator.
        if (&part != &parts.front()) result += separator;
        result += part;
    }
    return result;
}

std::string ReplaceAll(std::string text, std::string_view search, std::string_view replacement) {
    // Continues after the inserted text, so a replacement that contains the search text isn't
    // replaced again. An empty search would match everywhere and changes nothing.
    for (size_t at = 0; !search.empty() && (at = text.find(search, at)) != std::string::npos; at += replacement.size())
        text.replace(at, search.size(), replacement);
    return text;
}

// Changes ASCII letters only, whatever the locale, so the bytes of other UTF-8 characters stay
// intact.
static char Lower(char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c; }

std::string ToLower(std::string_view text) {
    std::string result(text);
    for (char& c : result) c = Lower(c);
    return result;
}

bool EqualsIgnoringCase(std::string_view a, std::string_view b) {
    if (a.size() != b.size()) return false;
    for (size_t i = 0; i < a.size(); ++i)
        if (Lower(a[i]) != Lower(b[i])) return false;
    return true;
}

std::u32string DecodeUtf8(std::string_view text) {
    std::u32string result;
    for (size_t i = 0; i < text.size();) {
        const auto lead = static_cast<unsigned char>(text[i++]);
        // The number of bytes that follow the lead byte. 0x80 to 0xC1 and 0xF5 upwards can't start
        // a valid character.
        const int more = lead < 0x80                   ? 0
                         : lead >= 0xC2 && lead < 0xE0 ? 1
                         : lead >= 0xE0 && lead < 0xF0 ? 2
                         : lead >= 0xF0 && lead < 0xF5 ? 3
                                                       : -1;
        if (more < 0) {
            result += U'\uFFFD';
            continue;
        }
        // The mask keeps the lead byte's payload: 0x1F, 0x0F or 0x07 for one, two or three
        // following bytes.
        char32_t code = more == 0 ? lead : lead & (0x3F >> more);
        int read = 0;
        // Stops at a byte that doesn't continue the character and leaves it to be read as the next
        // lead, so a truncated character doesn't swallow its neighbour.
        for (; read < more && i < text.size() && (text[i] & 0xC0) == 0x80; ++read, ++i)
            code = code << 6 | static_cast<unsigned char>(text[i] & 0x3F);
        // Rejects characters written with more bytes than they need. For two bytes, the lead range
        // above has already done so.
        const bool tooShort = (more == 2 && code < 0x800) || (more == 3 && code < 0x10000);
        const bool valid = read == more && !tooShort && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF);
        result += valid ? code : U'\uFFFD';
    }
    return result;
}

// Expects a valid code point, as it checks nothing. U+20AC, for example, takes the three-byte
// branch and becomes E2 82 AC.
void AppendUtf8(std::string& text, char32_t code) {
    const auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
    if (code < 0x80) {
        add(code);
    } else if (code < 0x800) {
        add(0xC0 | code >> 6);
        add(0x80 | (code & 0x3F));
    } else if (code < 0x10000) {
        add(0xE0 | code >> 12);
        add(0x80 | (code >> 6 & 0x3F));
        add(0x80 | (code & 0x3F));
    } else {
        add(0xF0 | code >> 18);
        add(0x80 | (code >> 12 & 0x3F));
        add(0x80 | (code >> 6 & 0x3F));
        add(0x80 | (code & 0x3F));
    }
}

std::u16string ToUtf16(std::string_view text) {
    std::u16string units;
    for (const char32_t code : DecodeUtf8(text)) {
        if (code < 0x10000) {
            units += static_cast<char16_t>(code);
        } else {
            // Splits the 20 bits above 0x10000 into two halves: U+1F600 leaves 0xF600, which gives
            // D83D and DE00.
            units += static_cast<char16_t>(0xD800 + ((code - 0x10000) >> 10));
            units += static_cast<char16_t>(0xDC00 + ((code - 0x10000) & 0x3FF));
        }
    }
    return units;
}

std::string FromUtf16(std::u16string_view units) {
    std::string text;
    for (size_t i = 0; i < units.size(); ++i) {
        char32_t code = units[i];
        // A high surrogate counts only with a low one right after it, which ++i then consumes. Any
        // other surrogate becomes U+FFFD below.
        if (code >= 0xD800 && code < 0xDC00 && i + 1 < units.size() && units[i + 1] >= 0xDC00 && units[i + 1] < 0xE000)
            code = 0x10000 + ((code - 0xD800) << 10) + (units[++i] - 0xDC00u);
        else if (code >= 0xD800 && code < 0xE000) code = U'\uFFFD';
        AppendUtf8(text, code);
    }
    return text;
}

}  // namespace Engine
