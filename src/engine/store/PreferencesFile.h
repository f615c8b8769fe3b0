#pragma once
#include <string>

namespace Engine {

/// Selects another preferences file within the data folder, for scenes that must not change the
/// player's progress.
struct PreferencesFile {
    /// Saves pending changes to the current file first.
    static void Open(const std::string& name);
};

}  // namespace Engine
