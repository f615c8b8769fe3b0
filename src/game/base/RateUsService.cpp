/*
 * Decides by the player's level whether the rating popup is requested, and keeps the popup's flags
 * in the preferences. The service hands itself to the popup as its persistence, so the popup can
 * call the flag methods below.
 */
#include "game/base/RateUsService.h"

#include "game/base/AbTestData.h"
#include "uikit/RateUsPopup.h"

namespace Hc::Services {

bool RateUsServiceImpl::TryShowRateUs() {
    // The minimum itself is excluded: with a setting of 5, level 5 returns false and level 6 is
    // the first to reach the popup.
    if (playerDataService->CurrentLevel() <= Mirovane::GetAbTestData().minLevelForRateUsShowing) return false;
    // Not owning: the service lives as long as the program.
    return Modules::UiKit::RateUsPopup::Show({std::shared_ptr<void>(), this});
}

bool RateUsServiceImpl::WasRateUsShown() { return prefsService->GetBool(PrefsKeys::RateUs::WasRateUsShown, false); }
void RateUsServiceImpl::SetRateUsShown() { prefsService->SetBool(PrefsKeys::RateUs::WasRateUsShown, true); }
void RateUsServiceImpl::SetGameRated() { prefsService->SetBool(PrefsKeys::RateUs::WasRated, true); }

}  // namespace Hc::Services
