#pragma once
#include "engine/base/Event.h"
#include "framework/singletons/SingletonSceneBehaviour.h"

namespace Modules::General {

/// Toggles an overlay for developers: with four fingers, the right mouse button, or several quick clicks in one
/// corner. To draw on it, subscribe to OnDebugGUI. Removes itself outside development builds.
class CustomGUI final : public SingletonSceneBehaviour<CustomGUI> {
public:
    static constexpr int StepOrder = -1000;  // runs first, since it may block input for everything else

    /// Raised every frame while the overlay is visible.
    static Engine::Event<>& OnDebugGUI();
    static bool IsShown() { return needShowDebugGui; }

    static bool IsDevicePlatform() { return false; }  // a desktop has a mouse
    static bool IsSimultaneousTouchesSwitchAvailable();
    static bool IsRightMouseButtonSwitchAvailable();
    bool IsMultipleClicksSwitchAvailable() const;

protected:
    void OnWake() override;
    void OnUpdate() override;
    void OnLateUpdate() override;

private:
    void RecordClick();
    void ResetClicks();

    inline static bool needShowDebugGui = false;
    inline static bool needShowDebugSwitch = false;  // during a gesture

    bool shouldStopTouches = false;
    int clicksCount = 5;
    float secondsForClicks = 2;
    Engine::Vector2 clicksRectMinRelativePosition{0, 0};  // as fractions of the screen
    Engine::Vector2 clicksRectMaxRelativePosition{0, 0};
    std::vector<float> clickTimes;
    int clickTimesIndex = 0;

    REFLECT(CustomGUI, Engine::Component, shouldStopTouches, clicksCount, secondsForClicks, clicksRectMinRelativePosition,
            clicksRectMaxRelativePosition)
};

}  // namespace Modules::General
