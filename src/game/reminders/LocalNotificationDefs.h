#pragma once
#include <string>
#include <vector>

namespace Hc::Services {

class ICurrencyService;

/// The text of a notification.
struct LocalNotificationDef {
    std::string Title, Text;
    std::string ToString() const { return "Title: " + Title + "; Text = " + Text; }
};

/// All of the game's notifications.
namespace LocalNotificationDefs {
inline const LocalNotificationDef RareLog{"Unlock a rare Log!", "😎 Let’s Go to Shop!"};
inline const LocalNotificationDef UniqueCannon{"Unlock a unique Cannon!", "🛒 Let’s Go to Shop!"};
inline const LocalNotificationDef Lootbox{"Get a lootbox!", "📦 Let’s Play! Complete few levels!"};
inline const LocalNotificationDef Fair{"Build a fair!", "🎪 Let’s Play! Complete few levels!"};
inline const LocalNotificationDef ThrowTheLog{"Throw the log!", "😎 Come On! Hit all targets!"};
inline const LocalNotificationDef FreeMinute{"Free minute?", "😀 Let’s Play! Enjoy it!"};
inline const LocalNotificationDef SomeFun{"Do you want some fun?", "😎 Let’s play! Now!"};
inline const LocalNotificationDef Bored{"Bored?", "😀 Let’s Play! Have QUICK FUN!"};
inline const LocalNotificationDef Roulette{"New stuff in Roulette!", "🎲 Spin for free!"};

/// For new players.
inline const std::vector<LocalNotificationDef> Novice{RareLog, UniqueCannon, Fair, ThrowTheLog};
/// For the following days. Includes one that says how many keys are missing for the chests.
std::vector<LocalNotificationDef> GenerateDaily(ICurrencyService& currencyService);
}  // namespace LocalNotificationDefs

}  // namespace Hc::Services
