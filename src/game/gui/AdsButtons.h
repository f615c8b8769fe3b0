#pragma once
#include "engine/net/Internet.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "game/base/Game.h"

namespace Mirovane {

/// Disables a video button while there is no internet connection. Currently unused.
class AdsButtonInternetChecker final : public Component {
public:
    static bool HasInternet() { return Internet::IsReachable(); }
    void SetAdsButtonState();
    void SetDownloadingVideoState(bool isDownloading);

protected:
    void OnWake() override { SetAdsButtonState(); }
    void OnEnable() override;

private:
    Ref<Button> adsButton;
    Ref<SceneObject> adsVisualButtonContainer, downloadingAdsVisualButtonContainer, availableInternetIcon, unavailableInternetIcon;
    REFLECT(AdsButtonInternetChecker, Component, adsButton, adsVisualButtonContainer, downloadingAdsVisualButtonContainer,
            availableInternetIcon, unavailableInternetIcon)
};

/// Shows the icon of the current platform. Currently unused.
class PlatformButton final : public Component {
protected:
    void OnWake() override;

private:
    Ref<Sprite> iosSprite, androidSprite;
    REFLECT(PlatformButton, Component, iosSprite, androidSprite)
};

}  // namespace Mirovane
