/*
 * Keeps the enabled lights in the order they were enabled, so the newest one is current and the
 * oldest one is first.
 */
#include "engine/render/Light.h"

namespace Engine {

static std::vector<Light*>& Lights() {
    static auto* lights = new std::vector<Light*>();
    return *lights;
}

Light* Light::Current() { return Lights().empty() ? nullptr : Lights().back(); }
Light* Light::First() { return Lights().empty() ? nullptr : Lights().front(); }
void Light::OnEnable() { Lights().push_back(this); }
void Light::OnDisable() { std::erase(Lights(), this); }

}  // namespace Engine
