#pragma once
#include "engine/scene/Component.h"
#include "game/ua/ColorScheme.h"

namespace UaMenu::ColorSchemeEditor {

class ColorScheme;

/// Lets a sprite, a trail or a graphic of the interface follow a target of a scheme.
class ColorSchemeListener final : public Engine::Component {
protected:
    void OnStart() override;

private:
    void ColorSchemeManager_OnColorChanged(const ColorScheme& scheme, const std::string& targetId);
    void ColorSchemeManager_OnPresetChanged(const ColorScheme& scheme);
    void ApplyColorScheme(const ColorScheme* colorScheme);

    std::string colorSchemeId, schemeTargetId;
    REFLECT(ColorSchemeListener, Engine::Component, colorSchemeId, schemeTargetId)
};

}  // namespace UaMenu::ColorSchemeEditor
