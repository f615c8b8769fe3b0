/*
 * Converts identifiers to and from hex text; high holds the first 16 digits, low the other 16.
 */
#include "engine/base/Guid.h"

#include <charconv>

namespace Engine {

std::string Guid::ToString() const {
    static constexpr char digits[] = "0123456789abcdef";
    std::string text;
    for (int i = 0; i < 32; ++i) {
        if (i == 8 || i == 12 || i == 16 || i == 20) text += '-';
        // The shift runs from 60 for a half's first digit down to 0 for its last.
        text += digits[(i < 16 ? high : low) >> (60 - i % 16 * 4) & 15];
    }
    return text;
}

std::optional<Guid> Guid::Parse(std::string_view text) {
    std::string digits(text);
    if (digits.size() == 36) {
        // Goes from back to front, so that erasing a hyphen doesn't move the ones still to be
        // checked.
        for (const size_t hyphen : {23, 18, 13, 8})
            if (digits[hyphen] == '-') digits.erase(hyphen, 1);
    }
    if (digits.size() != 32) return std::nullopt;
    Guid guid;
    const char* begin = digits.data();
    // Parsing stops at a character that isn't a hex digit, so the end pointer shows whether all 16
    // were read.
    const auto read = [](const char* from, uint64_t& half) { return std::from_chars(from, from + 16, half, 16).ptr == from + 16; };
    if (!read(begin, guid.high) || !read(begin + 16, guid.low)) return std::nullopt;
    return guid;
}

}  // namespace Engine
