/*
 * Shortens numbers within text, filters and renames strings, and parses numbers with a fallback.
 * The functions work byte by byte and treat only ASCII letters and digits specially, so other
 * UTF-8 text passes through unchanged.
 */
#include "framework/extensions/StringExtension.h"

#include "engine/base/Text.h"

namespace Modules::General {

static bool IsDigit(char c) { return c >= '0' && c <= '9'; }

// Each round copies one run of digits, shortened if necessary, and the character that ended it.
// The run may be empty, but that character still moves the loop forward.
std::string StringExtension::GetShortNumberForm(std::string_view s) {
    std::string result;
    for (size_t at = 0; at < s.size();) {
        size_t end = at;
        while (end < s.size() && IsDigit(s[end])) ++end;
        const std::string_view digits = s.substr(at, end - at);
        if (digits.size() > 3) {
            const bool isThousands = digits.size() < 7;
            // "10500" has five digits, so two are kept and the next one, 5, becomes the decimal:
            // "10.5k". "1234567" keeps one and gives "1.2M".
            const size_t kept = digits.size() - (isThousands ? 3 : 6);
            result += digits.substr(0, kept);
            // With three or more digits kept, the decimal is dropped, and so is a zero: "123456"
            // gives "123k" and "10050" gives "10k".
            if (kept <= 2 && digits[kept] != '0') result += {'.', digits[kept]};
            result += isThousands ? 'k' : 'M';
        } else {
            result += digits;
        }
        if (end < s.size()) result += s[end++];
        at = end;
    }
    return result;
}

std::string StringExtension::RemoveCharsControl(std::string s) {
    // The cast matters where char is signed: UTF-8 bytes above 127 would be negative and get
    // erased. Tabs and carriage returns are removed.
    std::erase_if(s, [](char c) { return static_cast<unsigned char>(c) < 32 && c != ASCII_NL; });
    return s;
}

std::string StringExtension::PascalToSnakeCase(std::string_view s) {
    std::string result;
    for (const char c : s) {
        const bool isUpper = c >= 'A' && c <= 'Z';
        // No underscore goes before the first character.
        if (isUpper && !result.empty()) result += UNDERSCORE_SYMBOL;
        result += isUpper ? static_cast<char>(c + ('a' - 'A')) : c;
    }
    return result;
}

std::string StringExtension::ReplaceLastOccurrence(std::string source, std::string_view find, std::string_view replace) {
    const size_t at = source.rfind(find);
    return at == std::string::npos ? source : source.replace(at, find.size(), replace);
}

int StringExtension::ParseInt(std::string_view s, int defaultValue) { return Engine::ParseInt(s).value_or(defaultValue); }

float StringExtension::ParseFloat(std::string_view s, float defaultValue) { return Engine::ParseFloat(s).value_or(defaultValue); }

uint16_t StringExtension::ParseUShort(std::string_view s, uint16_t defaultValue) {
    // -1 marks text that can't be parsed, and fails the range check like any negative number;
    // 70000 gives the default, too.
    const int number = ParseInt(s, -1);
    return number >= 0 && number <= UINT16_MAX ? static_cast<uint16_t>(number) : defaultValue;
}

}  // namespace Modules::General
