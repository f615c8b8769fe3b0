/*
 * Builds a display title from an enum value's name. The name is cut at underscores: the first part
 * gives the noun, the second an adjective put before it, and further parts are ignored. A table of
 * special titles is asked twice, first for the whole name and then for the noun alone.
 */
#include "game/gui/ItemTitle.h"

#include <map>

#include "engine/base/Text.h"

namespace Mirovane::Gui {

/// "MagicBall" becomes "MAGIC BALL".
static std::string Words(const std::string& name) {
    std::string words;
    for (size_t i = 0; i < name.size(); ++i) {
        // Needs a small letter before the capital, so "WC" would stay in one piece.
        if (i > 0 && std::isupper(name[i]) && std::islower(name[i - 1])) words += ' ';
        words += static_cast<char>(std::toupper(name[i]));
    }
    return words;
}

/// What follows the noun in the enum value: a size, a colour, or a variant's number, which is omitted.
static std::string Adjective(const std::string& part) {
    static const std::map<std::string, std::string> sizes{{"S", "SMALL "}, {"M", ""}, {"L", "BIG "}, {"XL", "HUGE "}, {"XXL", "GIANT "}};
    if (const auto size = sizes.find(part); size != sizes.end()) return size->second;
    // A number adds nothing: "Rocket_02" becomes "ROCKET".
    return std::isdigit(part.front()) ? "" : Words(part) + " ";
}

std::string TitleOf(const InventoryItem& item) {
    // Items whose internal name means nothing to players, or isn't unique.
    static const std::map<std::string, std::string> specialTitles{
        {"PlankMetallic", "METAL PLANK"}, {"Oscar", "GOLDEN STATUE"},  {"Spin", "SPINNING TOP"},     {"Pin", "BOWLING PIN"},
        {"Bat", "BASEBALL BAT"},          {"DarkBark", "DARK LOG"},    {"BrownBark", "BROWN LOG"},   {"GreyBark", "GREY LOG"},
        {"WhiteBark", "BIRCH LOG"},       {"Bark_00", "IVY LOG"},      {"Bark_01", "SPROUTING LOG"}, {"Rocket_01", "BLUE ROCKET"},
        {"PisaTower", "LEANING TOWER"},   {"Column_01", "IVY COLUMN"}, {"Column_02", "PEDESTAL"},    {"WC", "TOILET"},
        {"IceBox", "ICE BLOCK"}};
    std::string name = item.ValueName();
    // Without an underscore, find gives npos, which plus 1 is 0, so nothing is erased.
    if (item.ItemType() == InventoryItemType::Target) name.erase(0, name.find('_') + 1);  // removes its set
    // Comes before the split, or "Bark_01" would end up as "BARK".
    if (const auto special = specialTitles.find(name); special != specialTitles.end()) return special->second;
    const std::vector<std::string> parts = Split(name, '_');
    const auto special = specialTitles.find(parts.front());
    std::string title = special == specialTitles.end() ? Words(parts.front()) : special->second;
    // "Oscar_L" gives "BIG GOLDEN STATUE".
    if (parts.size() > 1) title = Adjective(parts[1]) + title;
    if (item.ItemType() == InventoryItemType::Cannon || item.ItemType() == InventoryItemType::Grinder)
        title += " " + Words(EnumName(item.ItemType()));
    return title;
}

}  // namespace Mirovane::Gui
