/*
 * Asks the Android plug-in for the location and shares one running request among all callers.
 * Callbacks wait in a list guarded by a mutex, and a non-empty list means that a request is
 * pending. The response empties the list and calls everyone who waited.
 */
#include "platform/privacy/KxEeaLocationManager.h"

#include "engine/base/Statics.h"
#include "platform/bridge/KxAndroidJavaCallback.h"
#include "platform/bridge/KxAndroidJavaSingletone.h"
#include "platform/privacy/KxPrivacySettings.h"

namespace Modules::General {

using Bridge = KxAndroidJavaSingletone<KxEeaLocationManager>;

static std::mutex callbacksMutex;
static std::vector<KxEeaLocationManager::Callback>& RequestCallbacks() {
    static auto* callbacks = new std::vector<KxEeaLocationManager::Callback>();
    return *callbacks;
}
static const Engine::Statics::Reset reset{[] { RequestCallbacks().clear(); }};

void KxEeaLocationManager::RequestIsEeaLocation(Callback callback) {
    {
        std::lock_guard lock(callbacksMutex);
        RequestCallbacks().push_back(std::move(callback));
        // A second entry means that the response to the earlier request will answer this callback
        // too.
        if (RequestCallbacks().size() > 1) return;
    }
    Bridge::CallStatic("KxEEALocationManagerRequestLocation",
                       {KxPrivacySettings::PublisherId(), KxPrivacySettings::MaxSecondsBeforeEeaLocationResponse(),
                        KxAndroidJavaCallback::ProxyCallback<bool>(&KxEeaLocationManager::LocationReceived, -1)});
}

void KxEeaLocationManager::LocationReceived(bool result) {
    std::vector<Callback> waiting;
    {
        std::lock_guard lock(callbacksMutex);
        // Taking the whole list lets the next request start a new plug-in call. The callbacks run
        // after the lock is released, so one of them may request the location again without a
        // deadlock.
        waiting.swap(RequestCallbacks());
    }
    for (const Callback& callback : waiting) callback.Call(result);
}

bool KxEeaLocationManager::IsLocationInEeaOrUnknown() { return Bridge::CallStatic<bool>("KxEEALocationManagerIsLocationInEEAOrUknown"); }
bool KxEeaLocationManager::IsLocationReceived() { return Bridge::CallStatic<bool>("KxEEALocationManagerIsLocationReceived"); }

}  // namespace Modules::General
