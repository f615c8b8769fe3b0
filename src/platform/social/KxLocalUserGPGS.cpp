/*
 * Signs the player in through the plug-in's Java class and keeps the profile in a single object.
 * Authenticate gives Java a proxy callback, which on success fetches the profile as JSON and
 * copies it into this object before the caller is told. The object is created on first use and
 * destroyed by a statics reset, so don't keep a reference from Instance() across one.
 */
#include "platform/social/KxLocalUserGPGS.h"

#include "engine/base/Statics.h"
#include "platform/bridge/AndroidJavaClass.h"
#include "platform/bridge/KxAndroidJavaCallback.h"

namespace Modules::General {

using namespace Engine;

static const AndroidJavaClass& ClassLocalUser() {
    static const AndroidJavaClass javaClass("com.ostrakit.KxSocialGPGS.KxLocalUserGPGS");
    return javaClass;
}

// The holder itself is never freed, so it still exists while other statics are destroyed at exit.
static std::unique_ptr<KxLocalUserGPGS>& TheUser() {
    static auto* user = new std::unique_ptr<KxLocalUserGPGS>();
    return *user;
}
static const Statics::Reset reset{[] { TheUser() = nullptr; }};

KxLocalUserGPGS& KxLocalUserGPGS::Instance() {
    if (!TheUser()) TheUser() = std::make_unique<KxLocalUserGPGS>();
    return *TheUser();
}

bool KxLocalUserGPGS::authenticated() const { return ClassLocalUser().CallStatic<bool>("KxLocalUserGPGSIsAuthenticated"); }
bool KxLocalUserGPGS::underage() const { return ClassLocalUser().CallStatic<bool>("KxLocalUserGPGSIsUnderage"); }

void KxLocalUserGPGS::Authenticate(Delegate<void(bool)> callback) {
    const auto onAuthenticated = [this, callback = std::move(callback)](bool isSuccess) {
        const auto profile =
            isSuccess ? ReadNative<KxNativeUserProfile>(ClassLocalUser().CallStatic<std::string>("KxLocalUserGPGSGetCurrentPlayerJSON"))
                      : std::nullopt;
        // An unreadable profile leaves the previous fields in place. The callback still gets the
        // result of the sign-in itself.
        if (profile) CopyFields(*profile);
        callback.Call(isSuccess);
    };
    ClassLocalUser().CallStatic("KxLocalUserGPGSAuthenticate", {KxAndroidJavaCallback::ProxyCallback<bool>({this, onAuthenticated}, -1)});
}

}  // namespace Modules::General
