#pragma once
#include "engine/scene/Component.h"

namespace ColorSchemeEditor {

using Engine::Ref;

/// Assigns a component of the scene to the colour schemes with that target id.
class ColorSchemeTargetMarker final : public Engine::Component {
public:
    Engine::Component* Target() const { return target; }
    int Id() const { return id; }

private:
    Ref<Engine::Component> target;
    int id = 0;
    REFLECT(ColorSchemeTargetMarker, Engine::Component, target, id)
};

}  // namespace ColorSchemeEditor
