#pragma once
#include <cmath>

namespace Modules::General {

class NumericExtension {
public:
    template <class T>
    static T Clamp(T value, T min, T max) {
        return value < min ? min : value <= max ? value : max;
    }
    /// Truncates to that many decimals.
    static float Cut(float value, int tail) {
        constexpr double roundingError = 6e-8;  // of a float: 0.53f is slightly less than 0.53
        const double scale = std::pow(10.0, tail);
        return static_cast<float>(std::trunc(value * (1 + roundingError) * scale) / scale);
    }
    static bool IsEven(int n) { return (n & 1) == 0; }
    static bool IsOdd(int n) { return !IsEven(n); }
};

}  // namespace Modules::General
