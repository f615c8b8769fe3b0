#pragma once
#include <string>

#include "engine/base/Delegate.h"

namespace Modules::UiKit {

/// The way to the terms and the privacy policy. They stand on the internet: without a way out the player
/// is told so.
class TermsAndPolicy {
public:
    /// Asks where they are. False when there was nobody to ask; then nobody will answer.
    static bool FindAddress(const Engine::Delegate<void(bool success, const std::string& address)>& callback);
};

}  // namespace Modules::UiKit
