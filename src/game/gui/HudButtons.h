#pragma once
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/base/Game.h"

namespace Hc::Services {
class IFunFairDecorService;
class IRouletteService;
}  // namespace Hc::Services

namespace Mirovane {

/// A button with a face for when it can be had and one for when it cannot.
class AvailableButton final : public Component {
public:
    Event<> OnClick;
    void SetAvailable(bool value);
    void SetText(const std::string& value);

protected:
    void OnWake() override { SetAvailable(false); }
    void OnEnable() override { Listen(availableButton->Click, &AvailableButton::AvailableButton_OnClick); }

private:
    void AvailableButton_OnClick() { OnClick.Raise(); }
    Ref<Button> availableButton, nonAvailableButton;
    Ref<Label> availableLabel, nonAvailableLabel;
    REFLECT(AvailableButton, Component, availableButton, nonAvailableButton, availableLabel, nonAvailableLabel)
};

/// Sells tickets: shows how many, and whether it may be pressed.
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

/// Leads to the fun fair. A dot says that there is something new.
class FunFairButton final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void Button_OnClick();
    Ref<Button> button;
    Ref<Image> notificationIcon;
    IFunFairDecorService* funFairDecorService = nullptr;
    REFLECT(FunFairButton, Component, button, notificationIcon)
};

/// Leads to the roulette, once there is one. A dot says that it may be turned.
class RouletteButton final : public Component {
protected:
    void OnWake() override;
    void OnEnable() override;

private:
    void Button_OnClick();
    void RouletteEvents_Refreshed();
    Ref<Button> button;
    Ref<Image> notificationIcon;
    IRouletteService* rouletteService = nullptr;
    REFLECT(RouletteButton, Component, button, notificationIcon)
};

}  // namespace Mirovane
