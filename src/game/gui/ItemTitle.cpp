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
    static const std::map<std::string, std::string> others{{"PlankMetallic", "METAL PLANK"},
                                                           {"Oscar", "GOLDEN STATUE"},
                                                           {"Spin", "SPINNING TOP"},
                                                           {"Pin", "BOWLING PIN"},
                                                           {"Bat", "BASEBALL BAT"}};
    std::vector<std::string> parts = Split(item.ValueName(), '_');
    if (item.ItemType() == InventoryItemType::Target && parts.size() > 1) parts.erase(parts.begin());  // removes its set
    const auto other = others.find(parts.front());
    std::string title = other == others.end() ? Words(parts.front()) : other->second;
    if (parts.size() > 1) title = Quality(parts[1]) + title;
    if (item.ItemType() == InventoryItemType::Cannon || item.ItemType() == InventoryItemType::Grinder)
        title += " " + Words(EnumName(item.ItemType()));
    return title;
}

}  // namespace Mirovane::Gui
