#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "framework/json/Json.h"

namespace Modules::General {

/// Named values in the player's cloud save. It is loaded after sign-in, and written on request:
///
///     KxSavedGamesGPGS::SetInt("level", 12, true);
///
/// This needs the permissions DriveAppFolder and GamesLite (KxSocialGPGS::RequestPermission). Once the player has granted
/// them, call LoadGameProgress.
///
/// Values set before it is loaded are only kept if the player has no cloud save yet. Saving replaces all values, also those
/// of another phone, so call LoadGameProgress when the game is resumed.
///
/// Thread-safe. Events are raised on the plug-in's thread.
class KxSavedGamesGPGS {
public:
    static constexpr const char* DEFAULT_STRING_VALUE = "";
    static constexpr Engine::DateTime DEFAULT_DATETIME_VALUE{};

    /// Signs the player in if necessary, and loads the cloud save. Once that has succeeded, further calls do nothing: for
    /// players who have signed out, call KxLocalUserGPGS::Authenticate and then LoadGameProgress.
    static void Initialize();
    static bool IsAuthenticated();
    /// True once the cloud save is loaded, until saving fails.
    static bool IsLoaded();

    static void LoadGameProgress();
    static void Save();
    /// Deletes the cloud save, but keeps the values here.
    static void DeleteGameProgress();

    static void SetBool(const std::string& key, bool value, bool saveServerImmediately) { SetValue(key, value, saveServerImmediately); }
    static void SetFloat(const std::string& key, float value, bool saveServerImmediately) { SetValue(key, value, saveServerImmediately); }
    static void SetDouble(const std::string& key, double value, bool saveServerImmediately) { SetValue(key, value, saveServerImmediately); }
    static void SetInt(const std::string& key, int value, bool saveServerImmediately) { SetValue(key, value, saveServerImmediately); }
    static void SetDateTime(const std::string& key, Engine::DateTime value, bool saveServerImmediately) {
        SetValue(key, value.ToUtc(), saveServerImmediately);
    }
    static void SetString(const std::string& key, const std::string& value, bool saveServerImmediately) {
        SetValue(key, value, saveServerImmediately);
    }

    /// Numbers and booleans convert to each other and to text; text doesn't convert to anything else.
    static bool GetBool(const std::string& key, bool defaultValue);
    static float GetFloat(const std::string& key, float defaultValue);
    static double GetDouble(const std::string& key, double defaultValue);
    static int GetInt(const std::string& key, int defaultValue);
    /// In local time, whatever was set.
    static Engine::DateTime GetDateTime(const std::string& key, Engine::DateTime defaultValue = DEFAULT_DATETIME_VALUE);
    static std::string GetString(const std::string& key, const std::string& defaultValue = DEFAULT_STRING_VALUE);

    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);
    static void DeleteAll();

    // Raised after each attempt, with whether it succeeded.
    static Engine::Event<bool>& OnProgressLoad();
    static Engine::Event<bool>& OnProgressSaved();

private:
    friend class KxSocialGPGS;
    /// The next player has a cloud save of their own, which must be loaded first.
    static void SignedOut();
    static void SetValue(const std::string& key, Engine::Any value, bool saveServerImmediately);
    static Engine::Any GetValue(const std::string& key);
    static void JSONGameProgressLoaded(const std::string& json);
    static void GameProgressSaved(bool success);
};

}  // namespace Modules::General
