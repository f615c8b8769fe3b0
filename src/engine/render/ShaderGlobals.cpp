/*
 * Stores named uniform values in a map and counts their modifications, so that readers can keep a
 * reference to a value and compare versions to notice changes.
 */
#include "engine/render/ShaderGlobals.h"

#include <map>

#include "engine/base/Statics.h"

namespace Engine {

namespace {

struct GlobalState {
    std::map<std::string, Vector4, std::less<>> values;  // a std::map, since its entries never move in memory
    unsigned version = 1;
};
GlobalState& Globals() {
    static auto* state = new GlobalState();
    return *state;
}

const Statics::Reset reset{[] {
    // The values are zeroed, not erased, because references returned by Value must stay valid.
    for (auto& [name, value] : Globals().values) value = Vector4(0);
    ++Globals().version;
}};

}  // namespace

const Vector4& ShaderGlobals::Value(std::string_view name) {
    auto& values = Globals().values;
    if (const auto found = values.find(name); found != values.end()) return found->second;
    // An unknown name gets an entry of zeros, so a reference can be taken before the first value
    // is set.
    return values.emplace(name, Vector4(0)).first->second;
}

void ShaderGlobals::SetVector(std::string_view name, const Vector4& value) {
    Vector4& stored = const_cast<Vector4&>(Value(name));
    // Setting an equal value leaves the version alone.
    if (stored == value) return;
    stored = value;
    ++Globals().version;
}

void ShaderGlobals::SetFloat(std::string_view name, float value) { SetVector(name, Vector4(value, 0, 0, 0)); }
void ShaderGlobals::SetColor(std::string_view name, const Color& value) { SetVector(name, {value.r, value.g, value.b, value.a}); }
unsigned ShaderGlobals::Version() { return Globals().version; }

}  // namespace Engine
