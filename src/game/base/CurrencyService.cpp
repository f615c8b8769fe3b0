/*
 * Keeps the balances as encoded integers in the preferences and holds no copy in memory, so each
 * operation reads, decodes, changes and stores the value again. The money methods wrap the shared
 * Earn and Spend and raise their event after storing, so handlers already read the new balance.
 */
#include "game/base/CurrencyService.h"

#include "game/base/GameEventService.h"
#include "game/base/MetaEvents.h"

namespace Hc::Services {

namespace {

/// Wraps around at 32 bits, like existing saves.
int Add(int a, int b) { return static_cast<int>(static_cast<unsigned>(a) + static_cast<unsigned>(b)); }
int Subtract(int a, int b) { return static_cast<int>(static_cast<unsigned>(a) - static_cast<unsigned>(b)); }

}  // namespace

CurrencyServiceImpl::CurrencyServiceImpl(std::shared_ptr<IPrefsService> prefs, std::shared_ptr<Mirovane::IGameEventService> events)
    : prefsService(std::move(prefs)), gameEventService(std::move(events)) {}

int CurrencyServiceImpl::Get(const CurrencyData& data) {
    // The default is decrypted too, so it has to be stored encrypted. A missing key then reads as
    // 0.
    return data.cipher.Decrypt(prefsService->GetInt(data.prefsKey, data.defaultValueEncrypted));
}

void CurrencyServiceImpl::Earn(const CurrencyData& data, int amount) {
    prefsService->SetInt(data.prefsKey, data.cipher.Encrypt(Add(Get(data), amount)));
}

void CurrencyServiceImpl::Spend(const CurrencyData& data, int amount) {
    const int balance = Get(data);
    // Checked before anything is written. Spending 50 of 50 is allowed and leaves 0.
    if (balance < amount) throw ArgumentOutOfRangeError("amount");
    prefsService->SetInt(data.prefsKey, data.cipher.Encrypt(Subtract(balance, amount)));
}

void CurrencyServiceImpl::EarnMoney(int amount) {
    const int oldAmount = GetMoney();
    Earn(moneyData, amount);
    // The new balance comes first: earning 30 on top of 100 sends 130 and 100.
    gameEventService->CurrencyEvents().ChangeMoney(Add(oldAmount, amount), oldAmount);
}

void CurrencyServiceImpl::SetMoneyDue(int amount) { prefsService->SetInt(moneyDueData.prefsKey, moneyDueData.cipher.Encrypt(amount)); }

void CurrencyServiceImpl::EarnMoneyDue() {
    const int amount = Get(moneyDueData);
    // Cleared before paying, so a handler that calls this method again finds 0 and can't pay
    // twice.
    SetMoneyDue(0);
    EarnMoney(amount);
}

void CurrencyServiceImpl::SpendMoney(int amount) {
    const int oldAmount = GetMoney();
    Spend(moneyData, amount);
    gameEventService->CurrencyEvents().ChangeMoney(Subtract(oldAmount, amount), oldAmount);
}

}  // namespace Hc::Services
