#pragma once
#include "engine/base/DateTime.h"
#include "engine/base/Reflect.h"

namespace Ostrakit {

/// The phone's notifications. What waits lies in a file, so that it outlives the game; what is due while the
/// game is in the background is shown by the desktop. Safe from any thread.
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
    /// Gives its id. What is past already is dropped.
    static int Send(Notification notification);
    static void Cancel(int id);
    static void CancelAll();

    static std::vector<Notification> Scheduled();
    /// Those that were shown since the last CancelAll.
    static std::vector<Notification> Shown();
    /// Shows what is due; happens by itself while the game is in the background.
    static void ShowDue();
};

}  // namespace Ostrakit
