#pragma once
#include "engine/base/Curve.h"
#include "engine/base/DateTime.h"
#include "framework/json/Json.h"

namespace Quillon {

/// Converts a type whose fields can't be written directly: Serialize returns another value to write in its place,
/// Deserialize restores the original from the JSON object.
class JSONCustomConverter {
public:
    virtual ~JSONCustomConverter() = default;
    virtual bool IsCanBeDeserialized(std::string_view typeName) const = 0;
    virtual bool IsCanBeDeserialized(const Engine::TypeInfo& type) const = 0;
    virtual Engine::Any Serialize(Engine::ValueRef obj) const = 0;
    virtual Engine::Any Deserialize(const Engine::Any& obj) const = 0;
};

/// {"__type":"DateTime","iso":"2020-01-02T03:04:05Z"}. Written in UTC, read back as local time.
class JSONDateTimeConverter final : public JSONCustomConverter {
public:
    bool IsCanBeDeserialized(std::string_view typeName) const override { return typeName == "DateTime"; }
    bool IsCanBeDeserialized(const Engine::TypeInfo& type) const override { return &type == &Engine::TypeOf<Engine::DateTime>(); }
    Engine::Any Serialize(Engine::ValueRef obj) const override;
    Engine::Any Deserialize(const Engine::Any& obj) const override;
};

/// {"__type":"AnimationCurve","keys":[...]}
class JSONAnimationCurveConverter final : public JSONCustomConverter {
public:
    bool IsCanBeDeserialized(std::string_view typeName) const override { return typeName == "AnimationCurve"; }
    bool IsCanBeDeserialized(const Engine::TypeInfo& type) const override { return &type == &Engine::TypeOf<Engine::Curve>(); }
    Engine::Any Serialize(Engine::ValueRef obj) const override;
    Engine::Any Deserialize(const Engine::Any& obj) const override;
};

/// A keyframe: its seven numbers, without a tag.
class JSONKeyFrameConverter final : public JSONCustomConverter {
public:
    bool IsCanBeDeserialized(std::string_view typeName) const override { return typeName == "Keyframe"; }
    bool IsCanBeDeserialized(const Engine::TypeInfo& type) const override { return &type == &Engine::TypeOf<Engine::Keyframe>(); }
    Engine::Any Serialize(Engine::ValueRef obj) const override;
    Engine::Any Deserialize(const Engine::Any& obj) const override;
};

}  // namespace Quillon
