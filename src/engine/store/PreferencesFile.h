#pragma once
#include <string>

namespace Engine {

/// Which file of the data folder holds the preferences.
struct PreferencesFile {
    /// For what shares the program with the game, but must not touch its progress. What was changed so far is
    /// saved where it belongs; from then on only the other file counts.
    static void Open(const std::string& name);
};

}  // namespace Engine
