#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

/// What the questions of consent need to know. Keys come from the environment: MIROVANE_DEVELOPMENT_SECRET_KEY
/// and MIROVANE_PRODUCTION_SECRET_KEY.
class KxPrivacySettings final : public ScriptableSingleton<KxPrivacySettings> {
public:
    /// An id in another form than "com.maker.game" is an error at every read.
    static std::string AppId();
    static std::string SecretKey();
    /// Empty when there is no server.
    static std::string ServerUri();
    /// The game's own page when no other is set.
    static std::string TermsOfUseUri();
    static bool IsDebugBuild();

    std::string appID;
    std::string termsOfUseUri;
    float secondsForSendDataOnServer = 10;  // between two attempts
    std::string publisherID;
    float maxSecondsBeforeEeaLocationResponse = 2;
    float additionalDelayBeforeFirstGDPRPopup = -1;
    std::vector<std::string> consentApiClassesNamesIncludingAssemblies;  // who hears of the player's choice

private:
    bool isAppIdVerified = false;

    REFLECT(KxPrivacySettings, Engine::Asset, appID, termsOfUseUri, secondsForSendDataOnServer, publisherID,
            maxSecondsBeforeEeaLocationResponse, additionalDelayBeforeFirstGDPRPopup, consentApiClassesNamesIncludingAssemblies,
            isAppIdVerified)
};

}  // namespace Modules::General
