/*
 * Shortens amounts for display by dividing by 1000 until fewer than four digits are left, and
 * appends the postfix for the number of divisions.
 */
#include "game/gui/MoneyFormat.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Mirovane {

std::string MoneyFormat::ToAbbreviatedString(int64_t number, int startDigits) {
    static constexpr const char* GroupPostfixes[] = {"",   "K",  "M",  "B",  "T",  "aa", "bb", "cc", "dd", "ee",
                                                     "ff", "gg", "hh", "ii", "jj", "ll", "mm", "nn", "oo", "pp",
                                                     "qq", "rr", "ss", "tt", "uu", "vv", "ww", "xx", "yy", "zz"};
    int power = 0;
    int64_t value = number;
    for (; value >= 1000; value /= 1000) ++power;
    const int digits = value < 10 ? 1 : value < 100 ? 2 : 3;
    // The total number of digits decides. With startDigits 5, 9999 has 1 + 3 = 4 digits and stays
    // whole, while 12345 has 2 + 3 = 5 and becomes 12.3K. A negative number is never divided, so
    // it is printed whole.
    if (digits + 3 * power < std::max(startDigits, 4)) return fmt::format("{}", number);
    // Slightly less, so that a second decimal of exactly 5 is rounded down.
    const float shown = static_cast<float>(number) / std::pow(1000.0f, static_cast<float>(power)) - 0.001f;
    const int tenths = static_cast<int>(std::floor(shown * 10 + 0.5f));
    return tenths % 10 == 0 ? fmt::format("{}{}", tenths / 10, GroupPostfixes[power])
                            : fmt::format("{}.{}{}", tenths / 10, tenths % 10, GroupPostfixes[power]);
}

}  // namespace Mirovane
