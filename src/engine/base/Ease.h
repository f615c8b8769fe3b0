#pragma once
#include <memory>

#include "engine/base/Curve.h"

namespace Engine {

/// How an animation progresses over time: a named easing function or a custom curve from 0 to 1. In JSON
/// "InOutSine", or the points of a curve.
class Ease {
public:
    enum Kind : uint8_t {
        Linear,
        InSine,
        OutSine,
        InOutSine,
        InQuad,
        OutQuad,
        InOutQuad,
        InCubic,
        OutCubic,
        InOutCubic,
        InQuart,
        OutQuart,
        InOutQuart,
        InQuint,
        OutQuint,
        InOutQuint,
        InExpo,
        OutExpo,
        InOutExpo,
        InCirc,
        OutCirc,
        InOutCirc,
        InElastic,
        OutElastic,
        InOutElastic,
        InBack,
        OutBack,
        InOutBack,
        InBounce,
        OutBounce,
        InOutBounce,
        INTERNAL_Custom,  // a custom curve
    };
    /// Used wherever no other ease is given.
    static constexpr Kind Default = OutQuad;

    Ease() = default;
    Ease(Kind kind) : kind(kind) {}
    Ease(const Curve& curve);

    /// Progress at a time from 0 to 1; may overshoot in between.
    float Evaluate(float time) const;

    static bool ReadShorthand(const nlohmann::ordered_json& json, Ease& ease);

    bool operator==(const Ease& other) const;

private:
    Kind kind = Default;
    std::shared_ptr<const Curve> curve;

    REFLECT_RECORD(Ease)
};
REFLECT_ENUM(Ease::Kind, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic, InQuart, OutQuart,
             InOutQuart, InQuint, OutQuint, InOutQuint, InExpo, OutExpo, InOutExpo, InCirc, OutCirc, InOutCirc, InElastic, OutElastic,
             InOutElastic, InBack, OutBack, InOutBack, InBounce, OutBounce, InOutBounce, INTERNAL_Custom)

}  // namespace Engine
