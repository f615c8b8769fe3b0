#pragma once
#include "engine/ui/Button.h"
#include "uikit/UiPopup.h"

namespace Modules::UiKit {

/// A simpler rating dialog; derived classes define what its two buttons do.
class RateUsLightPopupBase : public UiPopup {
protected:
    void OnEnable() override;
    virtual void RateButton_OnClick() {}
    virtual void CloseButton_OnClick() {}

private:
    Ref<Engine::Button> closeButton, rateButton;
    REFLECT(RateUsLightPopupBase, UiPopup, closeButton, rateButton)
};

}  // namespace Modules::UiKit
