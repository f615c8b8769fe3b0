#pragma once
#include <string>

namespace Engine {

/// Selects the preferences file within the data folder.
struct PreferencesFile {
    /// For code that runs in the game's program, but must not touch its progress. Pending changes are saved to the
    /// old file first; from then on only the new one is used.
    static void Open(const std::string& name);
};

}  // namespace Engine
