/*
 * Sets a video button's icons and clickability from the connection and from the download state,
 * and gives another widget its sprite.
 */
#include "game/gui/AdsButtons.h"

namespace Mirovane {

void AdsButtonInternetChecker::OnEnable() {
    // The reported value is ignored, since SetAdsButtonState asks for the reachability itself.
    Listen(Internet::ReachabilityChanged(), this, [this](Reachability) { SetAdsButtonState(); });
}

void AdsButtonInternetChecker::SetAdsButtonState() {
    availableInternetIcon->SetActive(HasInternet());
    unavailableInternetIcon->SetActive(!HasInternet());
    adsButton->interactable = HasInternet();
}

void AdsButtonInternetChecker::SetDownloadingVideoState(bool isDownloading) {
    adsVisualButtonContainer->SetActive(!isDownloading);
    downloadingAdsVisualButtonContainer->SetActive(isDownloading);
    adsButton->interactable = !isDownloading;
}

void PlatformButton::OnWake() {
    auto& image = Owner().RequireComponent<Image>();
    image.sprite = androidSprite;
    // Must follow the assignment, because the size comes from the sprite.
    image.SetNativeSize();
}

}  // namespace Mirovane
