#pragma once
#include "engine/scene/Component.h"

namespace Hc::HelperClasses {

/// Pressing S and C together saves a screenshot. Numbers continue from run to run.
class Screenshot final : public Engine::Component {
public:
    static constexpr std::string_view ScreenshotCounter = "screenshot_counter";

protected:
    void OnUpdate() override;

private:
    static int ImageCounter();
    static void SetImageCounter(int value);

    bool isTaking = false;

    REFLECT(Screenshot, Engine::Component)
};

}  // namespace Hc::HelperClasses
