/*
 * Finds the highest scheme id, or -1 without schemes, so the next number is free.
 */
#include "tools/devmenu/ColorSchemeStorage.h"

namespace ColorSchemeEditor {

int ColorSchemeStorage::GetMaxSchemeId() const {
    int highest = -1;
    for (const ColorScheme& scheme : schemes) highest = std::max(highest, scheme.schemeId);
    return highest;
}

}  // namespace ColorSchemeEditor
