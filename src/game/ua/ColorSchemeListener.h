#pragma once
#include "engine/scene/Component.h"
#include "game/ua/ColorScheme.h"

namespace UaMenu::ColorSchemeEditor {

class ColorScheme;

/// Makes a sprite, a trail or a user-interface graphic follow a scheme's target.
class ColorSchemeListener final : public Engine::Component {
public:
    std::string colorSchemeId, schemeTargetId;

    /// If null, uses its own scheme with the latest changes.
    void ApplyColorScheme(const ColorScheme* colorScheme);

protected:
    void OnStart() override;

private:
    void ColorSchemeManager_OnColorChanged(const ColorScheme& scheme, const std::string& targetId);
    void ColorSchemeManager_OnPresetChanged(const ColorScheme& scheme);

    REFLECT(ColorSchemeListener, Engine::Component, colorSchemeId, schemeTargetId)
};

}  // namespace UaMenu::ColorSchemeEditor
