/*
 * Pairs the names of three layers with their numbers, taken at compile time from the engine's
 * constants, so a renumbered engine layer needs no change here.
 */
#pragma once
#include "engine/scene/Layers.h"

namespace Hc::HelperClasses {

class LayerManager {
public:
    static constexpr std::string_view Default = "Default";
    static constexpr std::string_view Ui = "UI";
    static constexpr std::string_view LateGeometry = "LateGeometry";

    static constexpr int DefaultLayer = Engine::Layers::Default;
    static constexpr int UiLayer = Engine::Layers::UI;
    static constexpr int LateGeometryLayer = Engine::Layers::LateGeometry;
};

}  // namespace Hc::HelperClasses
