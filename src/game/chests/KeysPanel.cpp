/*
 * Connects the keys display to the player's balance, which is read afresh on each use, and reports
 * each key shown as a game event.
 */
#include "game/chests/KeysPanel.h"

#include "framework/log/CustomDebug.h"
#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Mirovane::Gui {

// Not cached, since the panel may be used before OnWake.
static ICurrencyService& Currency() { return ServicesHub::Instance().CurrencyService(); }

void KeysPanel::Show(const Action& callback) { ShowKeys(Currency().GetKeys(), callback); }

bool KeysPanel::TrySpendKey() {
    const int keys = Currency().GetKeys();
    Modules::General::CustomDebug::LogFormat(" keys = {}", keys);
    if (keys <= 0) return false;
    // The balance goes down before the icon disappears, so a refused click changes neither.
    Currency().SpendKeys(1);
    TryHideLastKey();
    return true;
}

void KeysPanel::OnKeyShown(int index) { ServicesHub::Instance().GameEventService().ChestEvents().NineChestsShowKey(index); }

}  // namespace Mirovane::Gui
