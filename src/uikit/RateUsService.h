#pragma once
#include "framework/singletons/SingletonSceneBehaviour.h"
#include "uikit/RateUsSettings.h"

namespace Modules::UiKit {

/// Opens the store page where the game can be rated, and stores that the player has rated it.
class RateUsService final : public General::SingletonSceneBehaviour<RateUsService> {
public:
    void RateApp(IRateUsPersistence& rateUsPersistence);
    void SetRated(IRateUsPersistence& rateUsPersistence) { rateUsPersistence.SetGameRated(); }
    /// Returns false, since the phone has no rating dialog of its own: it opens the other store's page instead.
    bool TryToShowNativeRatePopupIos(IRateUsPersistence& rateUsPersistence);

    REFLECT(RateUsService, Engine::Component)
};

}  // namespace Modules::UiKit
