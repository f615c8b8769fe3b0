/*
 * Solves cubics and quartics in closed form, computing in double and rounding only the results to
 * float. Both start from CubicRoots, which expects a leading coefficient of 1; the quartic uses it
 * for a helper equation, unless a substitution leaves only even powers. The roots aren't sorted.
 */
#include "framework/math/PolynomialFunctions.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Modules::General {

/// In double precision, since the roots of a quartic depend heavily on these.
static std::vector<double> CubicRoots(double b, double c, double d) {
    const double q = (b * b - 3 * c) / 9;
    const double r = (2 * b * b * b - 9 * b * c + 27 * d) / 54;
    const double third = b / 3;
    // Three different real roots. The condition also makes q positive and keeps the argument of
    // acos between -1 and 1. For roots 1, 2 and 3, q is 1/3, r is 0 and the angle is 30 degrees,
    // which gives 1, 3, 2: the smallest root is first.
    if (q * q * q > r * r) {
        constexpr double turn = 2 * std::numbers::pi / 3;
        const double angle = std::acos(r / std::sqrt(q * q * q)) / 3;
        const auto root = [&](double at) { return -2 * std::sqrt(q) * std::cos(at) - third; };
        return {root(angle), root(angle + turn), root(angle - turn)};
    }
    const double size = std::cbrt(std::abs(r) + std::sqrt(r * r - q * q * q));
    // The sign is opposite to r, so that the two terms in size add up instead of cancelling out.
    const double A = r < 0 ? size : -size;
    // A is 0 only for a triple root, where q is 0, too.
    const double B = A == 0 ? 0 : q / A;
    std::vector<double> roots{A + B - third};
    // For x^3 - 3x + 2, A and B are both -1, which gives -2 and the double root 1.
    if (A != 0 && std::abs(A - B) < 1e-3 * std::abs(A)) roots.push_back(-A - third);  // equal except for rounding errors
    return roots;
}

std::vector<float> CubicFunction::Solutions(float a, float b, float c, float d) {
    const std::vector<double> roots = CubicRoots(double(b) / a, double(c) / a, double(d) / a);
    return {roots.begin(), roots.end()};
}

std::vector<float> QuadraticFunction::Solutions(float, float b0, float c0, float d0, float e0) {
    const double b = b0, c = c0, d = d0, e = e0;
    // The coefficient of y after substituting x = y - b/4, which removes the cubic term.
    const double q = b * b * b / 8 - b * c / 2 + d;
    std::array<double, 4> roots;
    if (q == 0) {  // after the substitution only even powers remain
        // A quadratic in y^2. For x^4 - 5x^2 + 4, s is 3, outer is 2 and inner is 1.
        const double p = c - 3 * b * b / 8;
        const double r = e - 3 * b * b * b * b / 256 + b * b * c / 16 - b * d / 4;
        const double s = std::sqrt(p * p - 4 * r);
        const double outer = std::sqrt((s - p) / 2), inner = std::sqrt((-p - s) / 2), move = b / 4;
        roots = {outer - move, -outer - move, inner - move, -inner - move};
    } else {
        // Any real root y of this cubic splits the quartic into two quadratics. Roots 1, 2, 3 and
        // -6 give y = -16, S = 3, T1 = 1 and T2 = 9, and so 2, 1, 3, -6.
        const std::vector<double> resolvent = CubicRoots(-c, b * d - 4 * e, -(d * d + (b * b - 4 * c) * e));
        const double g = b * b / 4 - c;
        double y = resolvent.front();
        // S, a divisor, would be almost 0 for evenly spaced roots.
        if (g + y < 1e-6 * (std::abs(g) + std::abs(y))) y = *std::max_element(resolvent.begin(), resolvent.end());
        const double S = std::sqrt(g + y);
        const double h = b * b / 2 - c;
        const double roundingError = 1e-9 * (std::abs(h) + std::abs(y));  // would make double roots complex
        // Clearly negative values still become NaN, which marks a complex pair.
        const auto squareRoot = [&](double x) { return std::abs(x) < roundingError ? 0 : std::sqrt(x); };
        const double T1 = squareRoot(h - y - 2 * q / S), T2 = squareRoot(h - y + 2 * q / S);
        roots = {(-b / 2 + S + T1) / 2, (-b / 2 + S - T1) / 2, (-b / 2 - S + T2) / 2, (-b / 2 - S - T2) / 2};
    }
    return {roots.begin(), roots.end()};
}

}  // namespace Modules::General
