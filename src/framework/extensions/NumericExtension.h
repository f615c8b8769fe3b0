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
        const float scale = std::pow(10.0f, static_cast<float>(tail));
        return std::trunc(value * scale) / scale;
    }
    static bool IsEven(int n) { return (n & 1) == 0; }
    static bool IsOdd(int n) { return !IsEven(n); }
};

}  // namespace Modules::General
