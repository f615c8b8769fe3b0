#pragma once
#include <array>

#include "game/base/GameEventService.h"
#include "game/base/PrefsService.h"

namespace Hc::Services {

/// The player's four balances. "Money" is what players see as tickets; only its changes raise events. Spending
/// more than the balance throws an argument-out-of-range error and changes nothing.
class ICurrencyService {
public:
    virtual ~ICurrencyService() = default;
    virtual int GetMoney() = 0;
    virtual void EarnMoney(int amount) = 0;
    virtual void SpendMoney(int amount) = 0;
    /// Money that was won but is still being counted on screen. The player keeps it even if the game is closed before that.
    virtual void SetMoneyDue(int amount) = 0;
    virtual void EarnMoneyDue() = 0;
    virtual int GetStars() = 0;
    virtual void EarnStars(int amount) = 0;
    virtual void SpendStars(int amount) = 0;
    virtual int GetKeys() = 0;
    virtual void EarnKeys(int amount) = 0;
    virtual void SpendKeys(int amount) = 0;
    virtual int GetHammers() = 0;
    virtual void EarnHammers(int amount) = 0;
    virtual void SpendHammers(int amount) = 0;
};

/// Encodes a balance for storage.
class IIntCipher {
public:
    virtual ~IIntCipher() = default;
    virtual int Encrypt(int value) const = 0;
    virtual int Decrypt(int value) const = 0;
};

/// Doesn't encode anything; existing saves rely on that.
class DummyIntCipher final : public IIntCipher {
public:
    int Encrypt(int value) const override { return value; }
    int Decrypt(int value) const override { return value; }
};

/// Currently unused: DummyIntCipher needs no key.
struct CipherKeys {
    static constexpr std::array<uint8_t, 10> Money{};
};

class CurrencyServiceImpl final : public Object, public ICurrencyService {
public:
    CurrencyServiceImpl(std::shared_ptr<IPrefsService> prefsService, std::shared_ptr<Mirovane::IGameEventService> gameEventService);

    int GetMoney() override { return Get(moneyData); }
    void EarnMoney(int amount) override;
    void SpendMoney(int amount) override;
    void SetMoneyDue(int amount) override;
    void EarnMoneyDue() override;
    int GetStars() override { return Get(starsData); }
    void EarnStars(int amount) override { Earn(starsData, amount); }
    void SpendStars(int amount) override { Spend(starsData, amount); }
    int GetKeys() override { return Get(keysData); }
    void EarnKeys(int amount) override { Earn(keysData, amount); }
    void SpendKeys(int amount) override { Spend(keysData, amount); }
    int GetHammers() override { return Get(hammersData); }
    void EarnHammers(int amount) override { Earn(hammersData, amount); }
    void SpendHammers(int amount) override { Spend(hammersData, amount); }

private:
    struct CurrencyData {
        explicit CurrencyData(const char* prefsKey) : defaultValueEncrypted(cipher.Encrypt(0)), prefsKey(prefsKey) {}
        DummyIntCipher cipher;
        int defaultValueEncrypted;
        std::string prefsKey;
    };
    int Get(const CurrencyData& data);
    void Earn(const CurrencyData& data, int amount);
    void Spend(const CurrencyData& data, int amount);

    std::shared_ptr<IPrefsService> prefsService;
    std::shared_ptr<Mirovane::IGameEventService> gameEventService;
    CurrencyData moneyData{PrefsKeys::MoneyAmount};
    CurrencyData moneyDueData{PrefsKeys::MoneyDue};
    CurrencyData starsData{PrefsKeys::StarsAmount};
    CurrencyData keysData{PrefsKeys::KeysAmount};
    CurrencyData hammersData{PrefsKeys::HammersAmount};
};

}  // namespace Hc::Services
