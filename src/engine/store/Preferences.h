#pragma once
#include <string>
#include <string_view>

namespace Engine {

/// What the game remembers from one run to the next: whole numbers, floats and texts by key.
///
/// Everything is held in memory, so asking costs next to nothing, and nobody needs to ask for a save:
/// changes are written two seconds later, as they stand between two steps of a frame, when the window
/// loses its focus, and at the end. The file is replaced in one step: a run that is killed leaves the old or
/// the new state. One that cannot be read is never replaced. Safe from any thread.
class Preferences {
public:
    /// The default stands in for a missing key and for one that holds another kind of value.
    static int GetInt(std::string_view key, int defaultValue = 0);
    static float GetFloat(std::string_view key, float defaultValue = 0);
    static std::string GetString(std::string_view key, std::string_view defaultValue = {});

    static void SetInt(std::string_view key, int value);
    static void SetFloat(std::string_view key, float value);
    static void SetString(std::string_view key, std::string value);

    static bool Has(std::string_view key);
    static void Delete(std::string_view key);
    static void DeleteAll();

    /// Writes what has changed, before it returns.
    static void Flush();
    /// For the frame loop.
    static void SaveWhenDue();
};

}  // namespace Engine
