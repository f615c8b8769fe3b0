/*
 * Turns a comma-separated list of level codes into a sequence of LevelInfo entries and maps the
 * player's running level number onto it. The constructor parses every code up front, so one code
 * without a number makes the whole sequence fail. Lookups then only wrap the number and check the
 * range.
 */
#include "game/levels/LevelInfo.h"

#include "engine/base/Text.h"
#include "game/DataHub.h"

namespace Mirovane {

LevelInfo::LevelInfo(Mirovane::LevelType type, int number, Mirovane::ShootingGalleryCameraMode cameraMode)
    : levelsData(Data::DataHub::Instance().Levels()), levelIndex(number - 1), levelType(type), shootingGalleryCameraMode(cameraMode) {}

LevelGroups::LevelGroups(const std::string& text) {
    for (const std::string& item : Split(text, ',')) levels.push_back(ParseLevelStringItem(item));
}

// With 3 entries, level 4 gives 3 % 3 = 0, the first entry again. An empty list skips the modulo,
// which would divide by zero, and leaves it to GetLevelInfoByIndex to throw.
int LevelGroups::GetLevelIndex(int currentLevel) const { return levels.empty() ? currentLevel - 1 : (currentLevel - 1) % GetLevelsCount(); }

const LevelInfo& LevelGroups::GetLevelInfoByIndex(int index) const {
    if (index < 0 || index >= GetLevelsCount()) throw ArgumentOutOfRangeError("index");
    return levels[static_cast<size_t>(index)];
}

LevelInfo LevelGroups::ParseLevelStringItem(std::string_view item) {
    const auto isLetter = [](char c) { return c >= 'a' && c <= 'z'; };
    const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    // Uses the first group of digits and the letters next to it, and ignores the rest.
    size_t number = 0;
    while (number < item.size() && !isDigit(item[number])) ++number;
    // For "e1af" this finds the prefix "e", the number 1 and the suffix "af".
    size_t begin = number, numberEnd = number;
    while (begin > 0 && isLetter(item[begin - 1])) --begin;
    while (numberEnd < item.size() && isDigit(item[numberEnd])) ++numberEnd;
    size_t end = numberEnd;
    while (end < item.size() && isLetter(item[end])) ++end;

    const std::string_view prefix = item.substr(begin, number - begin), suffix = item.substr(numberEnd, end - numberEnd);
    const std::optional<int> value = ParseInt(item.substr(number, numberEnd - number));
    if (!value) throw FormatError("The level code \"" + std::string(item) + "\" has no number");

    LevelType type = LevelType::Default;
    // "e" gives 5. A longer prefix or a letter after f keeps Default.
    if (prefix.size() == 1 && prefix[0] <= 'f') type = static_cast<LevelType>(prefix[0] - 'a' + 1);
    int camera = 0;
    // "s" gives 19 and "af" gives 5 + 27 = 32; other suffixes leave 0.
    if (suffix.size() == 1) camera = suffix[0] - 'a' + 1;
    else if (suffix.size() == 2 && suffix[0] == 'a' && suffix[1] <= 'f') camera = suffix[1] - 'a' + 27;
    return {type, *value, static_cast<ShootingGalleryCameraMode>(camera)};
}

}  // namespace Mirovane
