#pragma once
#include <algorithm>
#include <cstdint>
#include <string>
#include <string_view>

namespace Modules::General {

class StringExtension {
public:
    static constexpr char UNDERSCORE_SYMBOL = '_';
    static constexpr int STANDARD_VARIABLE_NAME_MAX_WORDS_COUNT = 5;
    static constexpr char ASCII_NL = '\n';
    static constexpr char ASCII_WS = ' ';

    static bool IsNullOrEmpty(std::string_view s) { return s.empty(); }

    /// Shortens all numbers with more than three digits: "Level 10500" gives "Level 10.5k", and "M" is used
    /// from a million. Rounds down.
    static std::string GetShortNumberForm(std::string_view s);

    static std::string RemoveChars(std::string s, char c) { return std::erase(s, c), s; }
    static std::string RemoveCharsNewline(std::string s) { return RemoveChars(std::move(s), ASCII_NL); }
    static std::string RemoveCharsWhiteSpace(std::string s) { return RemoveChars(std::move(s), ASCII_WS); }
    /// Keeps line feeds.
    static std::string RemoveCharsControl(std::string s);

    /// "MyValue" gives "my_value", "ABC" gives "a_b_c".
    static std::string PascalToSnakeCase(std::string_view s);
    static std::string ReplaceLastOccurrence(std::string source, std::string_view find, std::string_view replace);

    /// Returns the default if it can't be parsed.
    static int ParseInt(std::string_view s, int defaultValue = 0);
    static float ParseFloat(std::string_view s, float defaultValue = 0);
    static uint16_t ParseUShort(std::string_view s, uint16_t defaultValue = 0);

    /// Index of the first or last character that matches, or -1.
    template <class Predicate>
    static int IndexOf(std::string_view s, Predicate&& predicate) {
        const auto found = std::find_if(s.begin(), s.end(), predicate);
        return found == s.end() ? -1 : static_cast<int>(found - s.begin());
    }
    template <class Predicate>
    static int LastIndexOf(std::string_view s, Predicate&& predicate) {
        return static_cast<int>(s.rend() - std::find_if(s.rbegin(), s.rend(), predicate)) - 1;
    }
};

}  // namespace Modules::General
