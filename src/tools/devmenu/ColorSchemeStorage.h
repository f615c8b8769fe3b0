#pragma once
#include "framework/singletons/ScriptableSingleton.h"
#include "tools/devmenu/ColorScheme.h"

namespace ColorSchemeEditor {

/// Colours that the older menu can change, stored in content/ColorSchemeStorage.json.
class ColorSchemeStorage final : public Modules::General::ScriptableSingleton<ColorSchemeStorage> {
public:
    std::vector<ColorScheme> schemes;
    int GetMaxSchemeId() const;
    REFLECT(ColorSchemeStorage, Engine::Asset, schemes)
};

}  // namespace ColorSchemeEditor
