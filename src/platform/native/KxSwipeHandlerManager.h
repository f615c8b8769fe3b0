#pragma once
#include <string>

namespace Modules::General {

/// Swipes that the phone noticed while the game was busy. This phone keeps none.
class KxSwipeHandlerManager {
public:
    static void Update() {}
    static std::string PopHistory() { return {}; }
};

}  // namespace Modules::General
