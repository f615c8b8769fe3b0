#pragma once
#include <string>

#include "engine/base/Delegate.h"

namespace Modules::UiKit {

/// Opens the terms and the privacy policy, which are web
/// pages; without a connection the player is told so.
class TermsAndPolicy {
public:
    /// Requests their address. Returns false, without a callback, if nobody can answer.
    static bool FindAddress(const Engine::Delegate<void(bool success, const std::string& address)>& callback);
};

}  // namespace Modules::UiKit
