#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Ostrakit {

/// What kind of phone the desktop plays. The file phone.json in the player's data folder changes single
/// values: { "isInEea": true } shows the questions of a first start in Europe.
class PhoneSettings final : public Modules::General::ScriptableSingleton<PhoneSettings> {
public:
    static const PhoneSettings& Current();

    bool isInEea = false;
    bool isAdvertisingTracked = true;
    bool hasInterstitials = false;            // test ads between two things to do; those for a reward are always there
    std::vector<std::string> installedGames;  // by their packages
    std::string campaign;                     // through which the game was found
    int splashMode = 0;                       // see SplashHelperUtility
    std::string deviceIdHashSalt = "7f3kq0v9d2m8x1c6n5b4h0t7r2w9z3ya";  // never changes, or every device is a new one

    REFLECT(PhoneSettings, Engine::Asset, isInEea, isAdvertisingTracked, hasInterstitials, installedGames, campaign, splashMode,
            deviceIdHashSalt)
};

}  // namespace Ostrakit
