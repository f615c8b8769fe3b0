#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Sells tickets: shows the amount, and whether it can be pressed. Currently unused.
class BuyTicketsButton final : public Component {
public:
    void AddListener(const Action& action) { payButton->Click.Add(action); }
    void RemoveListener(const Action& action) { payButton->Click.Remove(action); }
    void SetCounter(const std::string& count);
    void SetVisual(bool isActive);

private:
    Ref<Button> payButton;
    std::vector<Ref<Label>> counterLabels;
    Ref<SceneObject> activeVisual, inactiveVisual;
    REFLECT(BuyTicketsButton, Component, payButton, counterLabels, activeVisual, inactiveVisual)
};

}  // namespace Mirovane
