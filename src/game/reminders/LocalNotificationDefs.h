#pragma once
#include <string>
#include <vector>

namespace Hc::Services {

class ICurrencyService;

/// What a reminder says.
struct LocalNotificationDef {
    std::string Title, Text;
    std::string ToString() const { return "Title: " + Title + "; Text = " + Text; }
};

/// All reminders of the game.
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

/// For whoever has only begun.
inline const std::vector<LocalNotificationDef> Novice{RareLog, UniqueCannon, Fair, ThrowTheLog};
/// For every day; one of them counts the keys that are missing for the chests.
std::vector<LocalNotificationDef> GenerateDaily(ICurrencyService& currencyService);
}  // namespace LocalNotificationDefs

}  // namespace Hc::Services
