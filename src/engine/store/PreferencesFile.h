#pragma once
#include <string>

namespace Engine {

/// Selects the preferences file within the data folder.
struct PreferencesFile {
    /// For programs that share the data folder with the game, but must not touch its progress. Pending changes
    /// are saved to the old file first; from then on only the new one is used.
    static void Open(const std::string& name);
};

}  // namespace Engine
