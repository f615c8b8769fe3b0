#pragma once
#include "framework/json/Json.h"

namespace Quillon {

/// Writes one value.
class JSONSerializer {
public:
    /// If set, the next call writes enums by name instead of number, and resets it.
    inline static bool SerializeEnumAsString = false;

    static std::string Serialize(Engine::ValueRef value);

private:
    void SerializeValue(Engine::ValueRef value);
    void SerializeString(std::string_view text);
    void SerializeOther(Engine::ValueRef value);
    void SerializeClass(Engine::ValueRef value);

    std::string builder;
    int depth = 0;
    bool writesEnumNames = false;
};

}  // namespace Quillon
