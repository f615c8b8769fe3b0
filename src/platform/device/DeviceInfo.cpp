/*
 * Derives a salted hash from the advertising or device id and keeps it in memory and in storage,
 * so that later requests get the same value. A request looks in memory first, then in storage, and
 * only then asks DeviceIdentity, which answers in a later frame. The device id itself, unhashed,
 * and Android's release are available directly.
 */
#include "platform/device/DeviceInfo.h"

#include "engine/base/Statics.h"
#include "framework/prefs/StorageUtility.h"
#include "platform/bridge/AndroidJavaClass.h"
#include "platform/bridge/ThreadDispatcher.h"
#include "platform/desktop/PhoneSettings.h"
#include "platform/device/DeviceIdentity.h"
#include "platform/device/HashUtilities.h"

namespace Modules::General {

using Utilities::StorageUtility::StorageUtility;

static constexpr const char* DeviceIdKey = "deviceIdKey";
static std::string& DeviceId() {
    static auto* id = new std::string();
    return *id;
}
// Clears only the copy in memory; the next request loads the stored id again.
static const Engine::Statics::Reset reset{[] { DeviceId().clear(); }};

void DeviceInfo::RequestDeviceId(Engine::Delegate<void(const std::string&)> callback) {
    if (DeviceId().empty()) DeviceId() = StorageUtility::Instance().Load(DeviceIdKey);
    if (!DeviceId().empty()) return callback.Call(DeviceId());
    DeviceIdentity::RequestAdvertisingIdentifier([callback](const std::string& advertisingId, bool, const std::string&) {
        // Without tracking there is no advertising id, and all such devices would get the same hash.
        const std::string source = advertisingId.empty() ? DeviceIdentity::UniqueIdentifier() : advertisingId;
        DeviceId() = HashUtilities::Sha1Hash(source, Ostrakit::PhoneSettings::Current().deviceIdHashSalt);
        // Once saved, the id no longer depends on the tracking setting or the salt.
        StorageUtility::Instance().Save(DeviceIdKey, DeviceId());
        callback.Call(DeviceId());
    });
}

std::string DeviceInfo::UUID() { return DeviceIdentity::UniqueIdentifier(); }
std::string DeviceInfo::OperationSystemVersion() {
    return ThreadDispatcher::CheckThreadAttach(
        [] { return AndroidJavaClass("android.os.Build$VERSION").CallStatic<std::string>("RELEASE"); });
}

}  // namespace Modules::General
