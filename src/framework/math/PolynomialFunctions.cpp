#include "framework/math/PolynomialFunctions.h"

#include <cmath>

namespace Modules::General {

std::vector<float> CubicFunction::Solutions(float a, float b, float c, float d) {
    b /= a, c /= a, d /= a;
    const float q = (b * b - 3 * c) / 9;
    const float r = (2 * b * b * b - 9 * b * c + 27 * d) / 54;
    const float third = b / 3;
    if (q * q * q > r * r) {
        constexpr float turn = 2.0943952f;  // 120 degrees
        const float angle = std::acos(r / std::sqrt(q * q * q)) / 3;
        const auto root = [&](float at) { return -2 * std::sqrt(q) * std::cos(at) - third; };
        return {root(angle), root(angle + turn), root(angle - turn)};
    }
    const float size = std::pow(std::abs(r) + std::sqrt(r * r - q * q * q), 1.0f / 3);
    const float A = r < 0 ? size : -size;
    const float B = A == 0 ? 0 : q / A;
    std::vector<float> roots{A + B - third};
    if (A != 0 && std::abs(A - B) < 1e-3f * std::abs(A)) roots.push_back(-A - third);  // equal except for rounding errors
    return roots;
}

std::vector<float> QuadraticFunction::Solutions(float, float b, float c, float d, float e) {
    const float q = b * b * b / 8 - b * c / 2 + d;
    const float roundingError = 1e-6f * (std::abs(b * c / 2) + std::abs(d));
    if (std::abs(q) <= roundingError) {  // after the substitution only even powers remain
        const float p = c - 3 * b * b / 8;
        const float r = e - 3 * b * b * b * b / 256 + b * b * c / 16 - b * d / 4;
        const float s = std::sqrt(p * p - 4 * r);
        const float outer = std::sqrt((s - p) / 2), inner = std::sqrt((-p - s) / 2), move = b / 4;
        return {outer - move, -outer - move, inner - move, -inner - move};
    }
    const float y = CubicFunction::Solutions(1, -c, b * d - 4 * e, -(d * d + (b * b - 4 * c) * e)).front();
    const float S = std::sqrt(b * b / 4 - c + y);
    const float h = b * b / 2 - c;
    const float T1 = std::sqrt(h - y - 2 * q / S), T2 = std::sqrt(h - y + 2 * q / S);
    return {(-b / 2 + S + T1) / 2, (-b / 2 + S - T1) / 2, (-b / 2 - S + T2) / 2, (-b / 2 - S - T2) / 2};
}

}  // namespace Modules::General
