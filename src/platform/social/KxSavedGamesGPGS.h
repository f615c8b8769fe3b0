#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Event.h"
#include "framework/json/Json.h"

namespace Modules::General {

/// Values by name in the player's cloud save. It is read when the player has signed in, and written when asked:
///
///     KxSavedGamesGPGS::SetInt("level", 12, true);
///
/// The phone's answers come on the plug-in's thread; whoever reads or writes meanwhile waits for their turn.
class KxSavedGamesGPGS {
public:
    static void Initialize();
    static bool IsAuthenticated();
    /// What the cloud had is here. Not any more after a save that failed.
    static bool IsLoaded();

    static void LoadGameProgress();
    static void Save();
    /// In the cloud; what is here stays.
    static void DeleteGameProgress();

    static void SetBool(const std::string& key, bool value, bool saveServerImmediately) { SetValue(key, value, saveServerImmediately); }
    static void SetFloat(const std::string& key, float value, bool saveServerImmediately) { SetValue(key, value, saveServerImmediately); }
    static void SetDouble(const std::string& key, double value, bool saveServerImmediately) { SetValue(key, value, saveServerImmediately); }
    static void SetInt(const std::string& key, int value, bool saveServerImmediately) { SetValue(key, value, saveServerImmediately); }
    static void SetDateTime(const std::string& key, Engine::DateTime value, bool saveServerImmediately) {
        SetValue(key, value, saveServerImmediately);
    }
    static void SetString(const std::string& key, const std::string& value, bool saveServerImmediately) {
        SetValue(key, value, saveServerImmediately);
    }

    /// Numbers and booleans read as each other and as text; a text reads as nothing but itself.
    static bool GetBool(const std::string& key, bool defaultValue);
    static float GetFloat(const std::string& key, float defaultValue);
    static double GetDouble(const std::string& key, double defaultValue);
    static int GetInt(const std::string& key, int defaultValue);
    static Engine::DateTime GetDateTime(const std::string& key, Engine::DateTime defaultValue = {});
    static std::string GetString(const std::string& key, const std::string& defaultValue = {});

    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);
    static void DeleteAll();

    /// Raised after every answer, with whether it went well.
    static Engine::Event<bool>& OnProgressLoad();
    static Engine::Event<bool>& OnProgressSaved();

private:
    static void SetValue(const std::string& key, Engine::Any value, bool saveServerImmediately);
    static Engine::Any GetValue(const std::string& key);
    static void JSONGameProgressLoaded(const std::string& json);
    static void GameProgressSaved(bool success);
};

}  // namespace Modules::General
