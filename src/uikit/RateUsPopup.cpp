/*
 * Shows a star rating popup if the storage says it hasn't been shown, and records the outcome
 * there. The static Show sets the storage that the popup's handlers use later. Choosing a star
 * enables the rate button, whose handler passes the rating to the service and closes the popup.
 */
#include "uikit/RateUsPopup.h"

#include "uikit/RateUsService.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit {

// Allocated once and never deleted, so it stays usable while other statics are destroyed. An empty
// pointer is replaced by the default storage on the next access, which also covers a null passed
// to Show.
static std::shared_ptr<IRateUsPersistence>& Persistence() {
    static auto* persistence = new std::shared_ptr<IRateUsPersistence>();
    if (!*persistence) *persistence = std::make_shared<StatisticsManagerPersistence>();
    return *persistence;
}
static const Engine::Statics::Reset reset{[] { Persistence() = nullptr; }};

Event<>& RateUsPopup::OnExit() {
    static Event<> event;
    return event;
}

bool RateUsPopup::Show(std::shared_ptr<IRateUsPersistence> rateUsPersist) {
    Persistence() = std::move(rateUsPersist);
    auto* manager = UiManager::Instance();
    // It is only shown once, so don't mark it as shown if the popup doesn't exist.
    if (Persistence()->WasRateUsShown() || !manager || !manager->PopupManager().ContainsItem(UiPopupType::RateUs)) return false;
    // Stored before the popup opens, so code that runs during Show already finds the flag set.
    Persistence()->SetRateUsShown();
    manager->PopupManager().Show(UiPopupType::RateUs);
    return manager->PopupManager().IsOpen(UiPopupType::RateUs);
}

void RateUsPopup::StateButton::SetActive(bool active) {
    activeButton->Owner().SetActive(active);
    inactiveButtonRoot->SetActive(!active);
}

void RateUsPopup::OnEnable() {
    // The index is captured by value, so each handler keeps the number of its own star.
    for (size_t i = 0; i < starButtons.size(); ++i)
        Listen(starButtons[i].button->Click, this, [this, i] { StarButton_OnClick(static_cast<int>(i)); });
    if (closePopupButton) Listen(closePopupButton->Click, &RateUsPopup::ClosePopup);
    Listen(nextStateButton->Click, &RateUsPopup::ClosePopup);
    Listen(rateStateButton.activeButton->Click, &RateUsPopup::RateButton_OnClick);
}

void RateUsPopup::OnStart() {
    currentRateStars = 0;
    // An index of -1 lights no star, while 2 lights the first three.
    SetCountStars(-1);
    rateStateButton.SetActive(false);
}

void RateUsPopup::SetCountStars(int indexStarButton) {
    for (size_t i = 0; i < starButtons.size(); ++i) starButtons[i].fillStar->Owner().SetActive(static_cast<int>(i) <= indexStarButton);
}

void RateUsPopup::StarButton_OnClick(int indexButtonSender) {
    // Zero means that no star has been chosen, so this test must come before the new count is
    // stored. Later clicks only change the rating.
    if (currentRateStars == 0)
        for (const StarButton& star : starButtons) star.bounceAnimator->SetEnabled(false);
    SetCountStars(indexButtonSender);
    currentRateStars = indexButtonSender + 1;
    rateStateButton.SetActive(true);
}

void RateUsPopup::RateButton_OnClick() {
    RateUsService& service = *RateUsService::Instance();
    // Three stars are just recorded as rated; four or more also open the store page.
    if (currentRateStars < StartCountToSendRating) service.SetRated(*Persistence());
    else service.RateApp(*Persistence());
    ClosePopup();
}

// Listeners are called after the manager has been told to hide the popup.
void RateUsPopup::ClosePopup() {
    UiManager()->PopupManager().HideCurrent();
    OnExit().Raise();
}

}  // namespace Modules::UiKit
