#pragma once
#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "framework/singletons/ScriptableSingleton.h"

namespace DevMenu {

/// The text outline in the older menu.
class DevMenuSettings final : public Modules::General::ScriptableSingleton<DevMenuSettings> {
public:
    static Engine::Event<>& OnOutlineColorChanged();

    Engine::Color outlineColor{255, 189, 0, 1};
    Engine::Vector2 outlineDistance{2, -3};  // on all sides, and extra at the bottom
    void UpdateOutlineColor() { OnOutlineColorChanged().Raise(); }

    REFLECT(DevMenuSettings, Engine::Asset, outlineColor, outlineDistance)
};

}  // namespace DevMenu
