/*
 * Keeps the rated and shown flags in the preference store instead of the settings asset, so the
 * accessors go to the store directly and this object holds no copy.
 */
#include "uikit/RateUsSettings.h"

#include "framework/prefs/CustomPrefStore.h"

namespace Modules::UiKit {

using General::CustomPrefStore;

bool RateUsSettings::WasGameRated() const { return CustomPrefStore::GetBool(WasGameRatedKey); }
void RateUsSettings::SetWasGameRated(bool value) { CustomPrefStore::SetBool(WasGameRatedKey, value); }
bool RateUsSettings::WasGameRateShown() const { return CustomPrefStore::GetBool(WasRateUsShownKey); }
void RateUsSettings::SetWasGameRateShown(bool value) { CustomPrefStore::SetBool(WasRateUsShownKey, value); }

}  // namespace Modules::UiKit
