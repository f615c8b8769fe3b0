/*
 * Looks up the address of the terms page through the privacy manager, once a connection is known
 * to exist.
 */
#include "uikit/TermsAndPolicy.h"

#include "engine/net/Internet.h"
#include "framework/Services.h"
#include "framework/abstraction/Analytics.h"
#include "uikit/UiManager.h"

namespace Modules::UiKit {

bool TermsAndPolicy::FindAddress(const Engine::Delegate<void(bool success, const std::string& address)>& callback) {
    if (!Engine::Internet::IsReachable()) {
        UiManager::ShowNoInternet();
        return false;
    }
    General::IPrivacyManager* privacy = General::Services::PrivacyManager();
    if (privacy) privacy->GetTermsAndPolicyURI(callback);
    // Tells only that the request was made; its outcome goes to the callback.
    return privacy;
}

}  // namespace Modules::UiKit
