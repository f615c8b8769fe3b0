#pragma once
#include <string>

namespace Modules::General {

/// Swipes recorded by the phone while the game was busy. Always empty on the desktop.
class KxSwipeHandlerManager {
public:
    static void Update() {}
    static std::string PopHistory() { return {}; }
};

}  // namespace Modules::General
