/*
 * Holds the names of the kit's sounds by category in a single table, from which the sound
 * components get their lists of choices.
 */
#include "uikit/sounds/UiSoundTypes.h"

namespace Modules::UiKit {

// A name needn't start with its category, as Unlocked under ChestOpen shows, so the category can't
// be derived from it.
const Engine::OrderedMap<std::string, std::vector<std::string>>& UiSoundTypes::SoundTypes() {
    // Built on the first call and constant from then on, so the returned reference stays valid
    // between calls.
    static const Engine::OrderedMap<std::string, std::vector<std::string>> types = {
        {"Achievement", {"Achievement01", "Achievement02", "Achievement03", "Achievement04", "Achievement05", "Achievement06"}},
        {"Buy", {"Buy01", "Buy02", "Buy03"}},
        {"ChestOpen", {"Unlocked", "ChestOpen01", "ChestOpen02"}},
        {"Click",
         {"Click", "Click01", "Click02", "Click03", "Click04Switch", "Click05Digital", "Click06No", "Click06Yes", "Click07", "Click08",
          "Click09No", "Click09Yes", "Click10", "Click11"}},
        {"Coins", {"Money", "Coins01", "Coins02"}},
        {"Counter", {"CounterLoop", "CounterOneShot"}},
        {"Gems", {"Gems01", "Gems02", "Gems03", "Gems04", "Gold"}},
        {"Lose", {"Lose01", "Lose02", "Lose03", "Lose04", "Lose05", "Lose06"}},
        {"Win",
         {"WinBells01", "PopupLevelCompleted", "TotalLevelCompleted", "WinBells02", "WinBells03", "WinBells04", "WinBells05", "WinSmall01",
          "WinSmall02", "WinSmall03"}},
        {"Shining", {"ShiningDown", "ShiningExplosion", "ShiningLoop", "ShiningUp"}},
        {"Star", {"Star01", "Star02", "Star03"}},
        {"Popup", {"Whoosh01Close", "Whoosh01Open", "Whoosh02LongClose", "Whoosh02LongOpen", "Whoosh03ShortClose", "Whoosh03ShortOpen"}},
    };
    return types;
}

std::vector<std::string> UiSoundTypes::Categories() {
    std::vector<std::string> names;
    // Copies the keys, so callers may change their list without affecting the table.
    for (const auto& [category, sounds] : SoundTypes()) names.push_back(category);
    return names;
}

std::vector<std::string> UiSoundTypes::Names(const std::string& category) {
    // Buy gives Buy01, Buy02 and Buy03. A category that isn't in the table gives an empty list and
    // no error.
    const auto* sounds = SoundTypes().Find(category);
    return sounds ? *sounds : std::vector<std::string>();
}

}  // namespace Modules::UiKit
