#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Ostrakit {

/// The phone that the desktop simulates. phone.json in the player's data folder overrides single values:
/// { "isInEea": true } shows the consent dialogs of a first start in Europe.
class PhoneSettings final : public Modules::General::ScriptableSingleton<PhoneSettings> {
public:
    /// The settings, including those from phone.json.
    static const PhoneSettings& Current();

    bool isInEea = false;
    bool isAdvertisingTracked = true;
    bool hasInterstitials = false;                                      // test interstitials; rewarded ads are always available
    std::vector<std::string> installedGames;                            // package names
    std::string campaign;                                               // the ad campaign through which the player found the game
    int splashMode = 0;                                                 // see SplashHelperUtility
    std::string deviceIdHashSalt = "7f3kq0v9d2m8x1c6n5b4h0t7r2w9z3ya";  // must never change, or every device counts as new

    REFLECT(PhoneSettings, Engine::Asset, isInEea, isAdvertisingTracked, hasInterstitials, installedGames, campaign, splashMode,
            deviceIdHashSalt)
};

}  // namespace Ostrakit
