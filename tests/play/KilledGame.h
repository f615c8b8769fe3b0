#pragma once
#include <gmock/gmock.h>

#include <set>

#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/shop/InventoryService.h"
#include "play/Play.h"

/// What a player owns, and what it was paid with.
struct Wealth {
    int keys, money;
    size_t things;
    bool hasFreeSpin = false;

    static Wealth Now();
    bool operator==(const Wealth&) const = default;
    friend void PrintTo(const Wealth& wealth, std::ostream* out) {
        *out << wealth.keys << " keys, " << wealth.money << " tickets, " << wealth.things << " things"
             << (wealth.hasFreeSpin ? ", a free spin" : "");
    }
};

/// Kills a game after every step of a while, and looks at what each next run would find.
class KilledGame {
public:
    KilledGame();
    ~KilledGame();
    /// The game goes on for so long, as if each of its steps were the last.
    void Watch(Play& game, double seconds);
    /// After the game has ended.
    void ExpectOneOf(const Wealth& before, const Wealth& after) const;

private:
    std::filesystem::path folder;
    std::set<std::string> saved;  // every state that was ever on the disk
};
