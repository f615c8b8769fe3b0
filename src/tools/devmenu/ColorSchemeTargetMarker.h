#pragma once
#include "engine/scene/Component.h"

namespace ColorSchemeEditor {

using Engine::Ref;

/// Assigns a component of the scene to the colour schemes with that target id.
class ColorSchemeTargetMarker final : public Engine::Component {
public:
    Engine::Component* Target() const { return target; }
    void SetTarget(Engine::Component* value) { target = value; }
    int Id() const { return id; }
    void SetId(int value) { id = value; }

private:
    Ref<Engine::Component> target;
    int id = 0;
    REFLECT(ColorSchemeTargetMarker, Engine::Component, target, id)
};

}  // namespace ColorSchemeEditor
