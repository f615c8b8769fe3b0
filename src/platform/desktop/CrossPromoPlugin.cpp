#include <algorithm>

#include "platform/desktop/PhoneSettings.h"
#include "platform/desktop/PluginClass.h"

namespace Ostrakit {

static const PluginClass plugin{"com.corvanta.crosspromo.CrossPromoUtils", {{"isApplicationInstalled", [](const std::string& package) {
                                                                                 const auto& all = PhoneSettings::Current().installedGames;
                                                                                 return std::find(all.begin(), all.end(), package) !=
                                                                                        all.end();
                                                                             }}}};

}  // namespace Ostrakit
