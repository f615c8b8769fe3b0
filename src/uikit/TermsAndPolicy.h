#pragma once
#include <string>

#include "engine/base/Delegate.h"

namespace Modules::UiKit {

/// Finds the web page with the terms and the privacy policy.
class TermsAndPolicy {
public:
    /// Returns false, without calling back, if there is no privacy manager or no connection; in the latter case
    /// the no-internet popup appears.
    static bool FindAddress(const Engine::Delegate<void(bool success, const std::string& address)>& callback);
};

}  // namespace Modules::UiKit
