#pragma once
#include "engine/ui/Button.h"
#include "uikit/UiPopup.h"

namespace Modules::UiKit {

/// Informs the player that an internet connection is needed.
class NoInternetPopupBase : public UiPopup {
public:
    using UiPopup::Initialize;
    virtual void Initialize(Action hideCallback) { onHideCallback = std::move(hideCallback); }
    virtual void RetryButton_OnClick();

protected:
    void OnEnable() override;

    Ref<Engine::Button> retryButton;

private:
    Action onHideCallback;
    REFLECT(NoInternetPopupBase, UiPopup, retryButton)
};

}  // namespace Modules::UiKit
