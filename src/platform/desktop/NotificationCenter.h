#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Reflect.h"

namespace Ostrakit {

/// The phone's notifications. Pending ones are stored in a file, so they survive the game; those due while the
/// game is in the background are shown by the desktop. Thread-safe.
class NotificationCenter {
public:
    struct Channel {
        std::string id, name, description;
        int importance = 3;
    };
    struct Notification {
        int id = 0;
        std::string channel, title, text, smallIcon, largeIcon;
        Engine::DateTime fireTime;  // local
        REFLECT_RECORD(Notification, id, channel, title, text, smallIcon, largeIcon, fireTime)
    };

    static void RegisterChannel(const Channel& channel);
    /// Returns its id. Dropped if the time has already passed.
    static int Send(Notification notification);
    static void Cancel(int id);
    static void CancelAll();

    static std::vector<Notification> Scheduled();
    /// Notifications shown since the last CancelAll.
    static std::vector<Notification> Shown();
    /// Shows what is due. Called automatically while the game is in the background.
    static void ShowDue();
};

}  // namespace Ostrakit
