#pragma once
#include "engine/scene/Component.h"

namespace Modules::General {

/// Roots of a x^3 + b x^2 + c x + d.
class CubicFunction : public Engine::Component {
public:
    /// The real roots: one, two if one of them is a double root, or three. a must not be 0.
    static std::vector<float> Solutions(float a, float b, float c, float d);

    REFLECT(CubicFunction, Engine::Component)
};

/// Despite its name, solves quartics: roots of x^4 + b x^3 + c x^2 + d x + e. a is ignored.
class QuadraticFunction : public Engine::Component {
public:
    /// Always four; complex ones are NaN.
    static std::vector<float> Solutions(float a, float b, float c, float d, float e);

    REFLECT(QuadraticFunction, Engine::Component)
};

}  // namespace Modules::General
