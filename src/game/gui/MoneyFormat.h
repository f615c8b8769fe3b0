#pragma once
#include <cstdint>
#include <string>

namespace Mirovane {

/// How amounts are written everywhere: whole below ten thousand, then 12.3K, 1.5M and so on.
class MoneyFormat {
public:
    static std::string GetString(int amount) { return ToAbbreviatedString(amount, 5); }
    static std::string GetAdditionString(int amount) { return "+" + GetString(amount); }
    /// Numbers with fewer digits than that stay whole; never fewer than four.
    static std::string ToAbbreviatedString(int64_t number, int startDigits);
};

}  // namespace Mirovane
