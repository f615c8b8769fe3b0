#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

/// Settings for the consent dialogs. Keys come from the environment: MIROVANE_DEVELOPMENT_SECRET_KEY and
/// MIROVANE_PRODUCTION_SECRET_KEY.
class KxPrivacySettings final : public ScriptableSingleton<KxPrivacySettings> {
public:
    static constexpr const char* AppIdFormatRegex = "^com\\.[a-z0-9]+\\.[a-z0-9]+$";

    /// Throws if the id isn't of the form "com.maker.game".
    static std::string AppId();
    static std::string SecretKey();
    /// Empty if there is no server.
    static std::string ServerUri();
    /// Defaults to a page included with the game.
    static std::string TermsOfUseUri();
    static bool IsDebugBuild();

    // The settings below.
    static float SecondsForSendDataOnServer() { return Instance().secondsForSendDataOnServer; }
    static const std::string& PublisherId() { return Instance().publisherID; }
    static float MaxSecondsBeforeEeaLocationResponse() { return Instance().maxSecondsBeforeEeaLocationResponse; }
    static float AdditionalDelayBeforeFirstGDPRPopup() { return Instance().additionalDelayBeforeFirstGDPRPopup; }
    static const std::vector<std::string>& ConsentApiClassesNamesIncludingAssemblies() {
        return Instance().consentApiClassesNamesIncludingAssemblies;
    }

    std::string appID;
    std::string termsOfUseUri;
    float secondsForSendDataOnServer = 10;  // between two attempts
    std::string publisherID;
    float maxSecondsBeforeEeaLocationResponse = 2;
    float additionalDelayBeforeFirstGDPRPopup = -1;
    std::vector<std::string> consentApiClassesNamesIncludingAssemblies;  // names of consent receivers

private:
    bool isAppIdVerified = false;

    REFLECT(KxPrivacySettings, Engine::Asset, appID, termsOfUseUri, secondsForSendDataOnServer, publisherID,
            maxSecondsBeforeEeaLocationResponse, additionalDelayBeforeFirstGDPRPopup, consentApiClassesNamesIncludingAssemblies,
            isAppIdVerified)
};

}  // namespace Modules::General
