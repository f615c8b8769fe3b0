/*
 * Passes notifications to the phone's Java side as static calls with plain values. Init copies the
 * icons and colours from the settings into shared state, and each scheduled notification sends
 * that state along with its own data. Init therefore has to come first, and again after the
 * settings change.
 */
#include "platform/notifications/KxNotificationManager.h"

#include "platform/bridge/KxAndroidJavaSingletone.h"

namespace Modules::Notification::Obsolete {

using namespace Engine;
using Modules::General::JavaValue;
using Bridge = Modules::General::KxAndroidJavaSingletone<KxNotificationManager>;

/// Settings sent with every notification.
static struct {
    JavaValue notificationIconTextureName, viewIconTextureName, viewBackgroundTextureName;
    int titleColor = 0, descriptionColor = 0;
} look;

// An empty name is sent as a default JavaValue rather than as an empty string.
static JavaValue NameOf(const std::string& texture) { return texture.empty() ? JavaValue() : JavaValue(texture); }

/// As 0xAARRGGBB.
static int Pack(const Color& color) {
    // Clamps first, so that a part outside 0 to 1 can't spill into its neighbour's bits, then
    // rounds: 0.5 gives 128, or 0x80. Unsigned, because an alpha of 255 shifted by 24 doesn't fit
    // into an int. Opaque black becomes 0xFF000000.
    const auto byte = [](float part) { return static_cast<uint32_t>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
    return static_cast<int>(byte(color.a) << 24 | byte(color.r) << 16 | byte(color.g) << 8 | byte(color.b));
}

/// "12/31/2020 18:05:00", in local time.
static std::string TextOf(const DateTime& date) {
    // Only dates marked as UTC are converted; all others are taken to be local already.
    const DateTime local = date.kind == DateTimeKind::Utc ? date.ToLocal() : date;
    return fmt::format("{:02}/{:02}/{:04} {:02}:{:02}:{:02}", local.Month(), local.Day(), local.Year(), local.Hour(), local.Minute(),
                       local.Second());
}

NotificationData NotificationDataBuilder::Build() const {
    // Checks presence, not content, so an empty string passes. The first missing field is the one
    // reported.
    if (!data.Key) throw ArgumentNullError("Key");
    if (!data.Id) throw ArgumentNullError("Id");
    if (!data.Title) throw ArgumentNullError("Title");
    return data;
}

void KxNotificationManager::Init() {
    const KxNotificationSettings& settings = KxNotificationSettings::Instance();
    look = {NameOf(settings.notificationIconTexture), NameOf(settings.viewIconTexture), NameOf(settings.viewBackgroundTexture),
            Pack(settings.titleColor), Pack(settings.descriptionColor)};
    Bridge::CallStatic("KxNotificationInit");
}

void KxNotificationManager::ScheduleLocalNotification(const NotificationData& data) {
    const auto text = [](const std::optional<std::string>& value) { return value ? JavaValue(*value) : JavaValue(); };
    // The values are matched by position, so their order and number must agree with the Java
    // method.
    Bridge::CallStatic("KxNotificationScheduleLocalNotification",
                       {text(data.Key), text(data.Id), look.notificationIconTextureName, look.viewIconTextureName,
                        look.viewBackgroundTextureName, text(data.Title), look.titleColor, data.Description, look.descriptionColor,
                        TextOf(data.FireDate), data.DaysRepeat, text(data.CustomViewFactoryClassName)});
}

void KxNotificationManager::CancelAllLocalNotification(const std::string& notificationKey) {
    Bridge::CallStatic("KxNotificationCancelAllLocalNotificationWithKey", {notificationKey});
}

}  // namespace Modules::Notification::Obsolete
