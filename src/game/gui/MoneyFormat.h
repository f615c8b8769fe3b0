#pragma once
#include <cstdint>
#include <string>

namespace Mirovane {

/// The format for amounts everywhere: whole numbers below ten thousand, then 12.3K, 1.5M and so on.
class MoneyFormat {
public:
    static std::string GetString(int amount) { return ToAbbreviatedString(amount, 5); }
    static std::string GetAdditionString(int amount) { return "+" + GetString(amount); }
    /// Numbers with fewer digits than startDigits (at least four) aren't abbreviated.
    static std::string ToAbbreviatedString(int64_t number, int startDigits);
};

}  // namespace Mirovane
