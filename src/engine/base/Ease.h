#pragma once
#include <memory>

#include "engine/base/Curve.h"

namespace Engine {

/// How a movement spreads over its time: one of the usual forms by name, or a curve from 0 to 1.
///
/// A small value that events and settings hand on. Data say "InOutSine", or the points of a curve.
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
        INTERNAL_Custom,  // a curve
    };
    /// What everything uses that names no other.
    static constexpr Kind Default = OutQuad;

    Ease() = default;
    Ease(Kind kind) : kind(kind) {}
    Ease(const Curve& curve);

    /// How far the movement has got at a part of its time. May leave 0 to 1 on the way.
    float Evaluate(float time) const;

    Kind GetKind() const { return kind; }
    /// None unless it is a curve.
    const Curve* GetCurve() const { return curve.get(); }
    static bool ReadShort(const nlohmann::ordered_json& json, Ease& ease);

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
