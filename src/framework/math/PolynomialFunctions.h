#pragma once
#include "engine/scene/Component.h"

namespace Modules::General {

/// Roots of a x^3 + b x^2 + c x + d.
class CubicFunction : public Engine::Component {
public:
    /// The real ones: one or three, or two when one counts twice. a must not be 0.
    static std::vector<float> Solutions(float a, float b, float c, float d);

    REFLECT(CubicFunction, Engine::Component)
};

/// Roots of x^4 + b x^3 + c x^2 + d x + e; the first number is not looked at.
class QuadraticFunction : public Engine::Component {
public:
    /// Always four; complex ones are no numbers.
    static std::vector<float> Solutions(float a, float b, float c, float d, float e);

    REFLECT(QuadraticFunction, Engine::Component)
};

}  // namespace Modules::General
