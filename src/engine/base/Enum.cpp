/*
 * Looks up enum entries by linear search in declaration order. The first match wins, so an alias
 * is written as the name declared before it.
 */
#include "engine/base/Enum.h"

#include <algorithm>
#include <charconv>

namespace Engine {

std::string EnumInfo::NameOf(int64_t value) const {
    for (const Entry& entry : entries)
        if (entry.value == value) return std::string(entry.name);
    return std::to_string(value);
}

std::optional<int64_t> EnumInfo::Parse(std::string_view text) const {
    for (const Entry& entry : entries)
        if (entry.name == text) return entry.value;
    // Text that is no name must be a number to its last character: "12" gives 12, but "12a", "+12"
    // and empty text fail. The number needn't belong to an entry.
    int64_t value = 0;
    const char* end = text.data() + text.size();
    const auto [rest, error] = std::from_chars(text.data(), end, value);
    if (error != std::errc() || rest != end) return std::nullopt;
    return value;
}

bool EnumInfo::Contains(int64_t value) const {
    return std::any_of(entries.begin(), entries.end(), [&](const Entry& each) { return each.value == value; });
}

std::vector<int64_t> EnumNumbers(const EnumInfo& info, EnumOrder order) {
    std::vector<int64_t> values;
    for (const EnumInfo::Entry& entry : info.entries) {
        // For values 0, 1, 1 DeclaredDistinct yields 0, 1; the other orders keep both ones.
        const bool seen = std::find(values.begin(), values.end(), entry.value) != values.end();
        if (!seen || order != EnumOrder::DeclaredDistinct) values.push_back(entry.value);
    }
    if (order == EnumOrder::Sorted) std::stable_sort(values.begin(), values.end());
    return values;
}

}  // namespace Engine
