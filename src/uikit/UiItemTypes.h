/*
 * Holds the names by which screens and popups are looked up, as plain strings and as a typed
 * wrapper. The kind is a mere tag, so each struct can name itself as the kind before it is
 * complete. A definition without an id is valid and differs from one with an empty string.
 */
#pragma once
#include <optional>
#include <string>

namespace Modules::UiKit {

/// The name of a screen or popup. `Kind` prevents comparing one with the other.
template <class Kind>
class UiItemDefinition {
public:
    UiItemDefinition() = default;
    UiItemDefinition(std::string id) : id(std::move(id)) {}
    // Lets a literal convert in one step; through std::string it would take two user-defined
    // conversions, which C++ doesn't do implicitly. The pointer must not be null.
    UiItemDefinition(const char* id) : id(id) {}

    const std::optional<std::string>& Id() const { return id; }
    // Two definitions without an id are equal, so they must share a hash, here 0.
    size_t GetHashCode() const { return id ? std::hash<std::string>()(*id) : 0; }
    bool operator==(const UiItemDefinition&) const = default;

private:
    std::optional<std::string> id;
};

/// Screen names known to the kit; any other name works, too.
struct UiScreenType {
    using ScreenDefinition = UiItemDefinition<UiScreenType>;
    static constexpr const char *Main = "Main", *Ingame = "Ingame", *ResultLose = "ResultLose", *ResultWin = "ResultWin",
                                *ResultProgress = "ResultProgress", *ChestRoom = "ChestRoom", *SingleChest = "SingleChest",
                                *Collections = "Collections", *Skins = "Skins", *Shelter = "Shelter", *ResultUnlock = "ResultUnlock",
                                *ThreeItemShop = "ThreeItemShop", *PowerMeter = "PowerMeter", *Roulette = "Roulette", *Builder = "Builder",
                                *Gallery = "Gallery";
};

/// The same for popups.
struct UiPopupType {
    using PopupDefinition = UiItemDefinition<UiPopupType>;
    static constexpr const char *Common = "Common", *RateUs = "RateUs", *NoInternet = "NoInternet", *Settings = "Settings",
                                *Message = "Message", *Unlock = "Unlock", *NewItemUnlock = "NewItemUnlock",
                                *RewardTickets = "RewardTickets";
};

}  // namespace Modules::UiKit
