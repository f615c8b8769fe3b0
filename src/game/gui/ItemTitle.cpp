#include "game/gui/ItemTitle.h"

#include <map>

#include "engine/base/Text.h"

namespace Mirovane::Gui {

/// "MagicBall" becomes "MAGIC BALL".
static std::string Words(const std::string& name) {
    std::string words;
    for (size_t i = 0; i < name.size(); ++i) {
        if (i > 0 && std::isupper(name[i]) && std::islower(name[i - 1])) words += ' ';
        words += static_cast<char>(std::toupper(name[i]));
    }
    return words;
}

/// The part after the noun: a size, a colour, or a variant's number, which is omitted.
static std::string Quality(const std::string& part) {
    static const std::map<std::string, std::string> sizes{{"S", "SMALL "}, {"M", ""}, {"L", "BIG "}, {"XL", "HUGE "}, {"XXL", "GIANT "}};
    if (const auto size = sizes.find(part); size != sizes.end()) return size->second;
    return std::isdigit(part.front()) ? "" : Words(part) + " ";
}

std::string TitleOf(const InventoryItem& item) {
    // Items whose internal name means nothing to players, or isn't unique.
    static const std::map<std::string, std::string> others{
        {"PlankMetallic", "METAL PLANK"}, {"Oscar", "GOLDEN STATUE"},  {"Spin", "SPINNING TOP"},     {"Pin", "BOWLING PIN"},
        {"Bat", "BASEBALL BAT"},          {"DarkBark", "DARK LOG"},    {"BrownBark", "BROWN LOG"},   {"GreyBark", "GREY LOG"},
        {"WhiteBark", "BIRCH LOG"},       {"Bark_00", "IVY LOG"},      {"Bark_01", "SPROUTING LOG"}, {"Rocket_01", "BLUE ROCKET"},
        {"PisaTower", "LEANING TOWER"},   {"Column_01", "IVY COLUMN"}, {"Column_02", "PEDESTAL"},    {"WC", "TOILET"}};
    std::string name = item.ValueName();
    if (item.ItemType() == InventoryItemType::Target) name.erase(0, name.find('_') + 1);  // removes its set
    if (const auto whole = others.find(name); whole != others.end()) return whole->second;
    const std::vector<std::string> parts = Split(name, '_');
    const auto other = others.find(parts.front());
    std::string title = other == others.end() ? Words(parts.front()) : other->second;
    if (parts.size() > 1) title = Quality(parts[1]) + title;
    if (item.ItemType() == InventoryItemType::Cannon || item.ItemType() == InventoryItemType::Grinder)
        title += " " + Words(EnumName(item.ItemType()));
    return title;
}

}  // namespace Mirovane::Gui
