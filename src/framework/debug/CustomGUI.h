#pragma once
#include "engine/base/Event.h"
#include "framework/singletons/SingletonSceneBehaviour.h"

namespace Modules::General {

/// The hidden switch of an overlay for developers: four fingers, the right mouse button, or some quick
/// clicks in one corner show and hide it. Whoever has something to draw there subscribes OnDebugGUI.
/// Outside development builds it removes itself.
class CustomGUI final : public SingletonSceneBehaviour<CustomGUI> {
public:
    static constexpr int StepOrder = -1000;  // may take the input away from all others

    /// Raised in every frame in which the overlay is shown.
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
    void ForgetClicks();

    inline static bool needShowDebugGui = false;
    inline static bool needShowDebugSwitch = false;  // a gesture is under way

    bool shouldStopTouches = false;
    int clicksCount = 5;
    float secondsForClicks = 2;
    Engine::Vector2 clicksRectMinRelativePosition{0, 0};  // in parts of the screen
    Engine::Vector2 clicksRectMaxRelativePosition{0, 0};
    std::vector<float> clickTimes;
    int clickTimesIndex = 0;

    REFLECT(CustomGUI, Engine::Component, shouldStopTouches, clicksCount, secondsForClicks, clicksRectMinRelativePosition,
            clicksRectMaxRelativePosition)
};

}  // namespace Modules::General
