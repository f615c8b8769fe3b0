/*
 * Keeps the state of the rating prompt as flags in the preferences. The setters can only write
 * true, so nothing here takes a flag back, and a missing "shown" flag reads as false.
 */
#include "game/core/services/RateUsService.h"

#include "game/core/AbTestData.h"

namespace Hc::Services {

bool RateUsServiceImpl::TryShowRateUs() {
    if (playerDataService->CurrentLevel() < Mirovane::GetAbTestData().minLevelForRateUsShowing + 1) return false;
    return false;  // the popup comes with the UI kit
}

bool RateUsServiceImpl::WasRateUsShown() { return prefsService->GetBool(PrefsKeys::RateUs::WasRateUsShown, false); }
void RateUsServiceImpl::SetRateUsShown() { prefsService->SetBool(PrefsKeys::RateUs::WasRateUsShown, true); }
void RateUsServiceImpl::SetGameRated() { prefsService->SetBool(PrefsKeys::RateUs::WasRated, true); }

}  // namespace Hc::Services
