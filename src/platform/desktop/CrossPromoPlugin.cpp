/*
 * Answers whether a package is installed by looking for its exact name among the installed games
 * of the current phone settings, which are read anew at each call.
 */
#include <algorithm>

#include "platform/desktop/PhoneSettings.h"
#include "platform/desktop/PluginClass.h"

namespace Ostrakit {

static bool IsApplicationInstalled(const std::string& package) {
    const std::vector<std::string>& games = PhoneSettings::Current().installedGames;
    return std::find(games.begin(), games.end(), package) != games.end();
}

static const PluginClass plugin{"com.corvanta.crosspromo.CrossPromoUtils", {{"isApplicationInstalled", &IsApplicationInstalled}}};

}  // namespace Ostrakit
