#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Reflect.h"

namespace Ostrakit {

/// The phone's notifications. Those due while the game is in the background are shown by the desktop; after the game
/// has ended, none are shown. Scheduled ones are stored in a file for the next run. Thread-safe.
class NotificationCenter {
public:
    struct Channel {
        std::string id, name, description;
        int importance = 3;
    };
    struct Notification {
        int id = 0;
        std::string channel, title, text, smallIcon, largeIcon;
        Engine::DateTime fireTime;  // local, unless its kind is UTC
        REFLECT_RECORD(Notification, id, channel, title, text, smallIcon, largeIcon, fireTime)
    };

    static void RegisterChannel(const Channel& channel);
    /// Schedules it, unless its time has already passed. Returns its new id.
    static int Send(Notification notification);
    static void Cancel(int id);
    static void CancelAll();

    static std::vector<Notification> Scheduled();
    /// Notifications shown since the last CancelAll.
    static std::vector<Notification> Shown();
    /// Shows what is due. Called automatically every few seconds while anything is scheduled.
    static void ShowDue();
};

}  // namespace Ostrakit
