/*
 * Keeps the names, ids and version of the application in a singleton, with one record for iOS and
 * one for Android. The static getters go through Instance() and read the Android record.
 */
#pragma once
#include "framework/singletons/ScriptableSingleton.h"

namespace Modules::General {

/// The application's identity: names, ids and versions.
class TargetSettings final : public ScriptableSingleton<TargetSettings> {
public:
    // Both platform aliases name this one struct, so a new field appears in both records. Add it
    // to the REFLECT_RECORD list as well.
    struct Settings {
        std::string applicationIdentifier;
        std::string applicationName;
        std::string applicationCompany;
        std::string motorProjectId;
        std::string versionName;

        REFLECT_RECORD(Settings, applicationIdentifier, applicationName, applicationCompany, motorProjectId, versionName)
    };
    using AndroidSettings = Settings;
    using IosSettings = Settings;

    // Like the other getters, returns a reference into the singleton; copy the string if it has to
    // outlast a change of the settings.
    static const std::string& ApplicationIdentifier() { return Instance().androidSettings.applicationIdentifier; }
    static const std::string& ApplicationName() { return Instance().androidSettings.applicationName; }
    static const std::string& ApplicationCompany() { return Instance().androidSettings.applicationCompany; }
    static const std::string& MotorProjectId() { return Instance().androidSettings.motorProjectId; }
    static const std::string& VersionName() { return Instance().androidSettings.versionName; }

private:
    IosSettings iosSettings;
    AndroidSettings androidSettings;

    REFLECT(TargetSettings, Engine::Asset, iosSettings, androidSettings)
};

}  // namespace Modules::General
