#pragma once
#include <gmock/gmock.h>

#include <set>

#include "game/ServicesHub.h"
#include "game/base/CurrencyService.h"
#include "game/shop/InventoryService.h"
#include "play/Play.h"

/// What the player owns, and what it was paid with.
struct Wealth {
    int keys, money;
    size_t items;
    bool hasFreeSpin = false;

    static Wealth Now();
    bool operator==(const Wealth&) const = default;
    friend void PrintTo(const Wealth& wealth, std::ostream* out) {
        *out << wealth.keys << " keys, " << wealth.money << " tickets, " << wealth.items << " items"
             << (wealth.hasFreeSpin ? ", a free spin" : "");
    }
};

/// Simulates killing the game after every step, and checks what each next run would find.
class KilledGame {
public:
    KilledGame();
    ~KilledGame();
    /// Runs the game for that long, recording the saved state after each step.
    void Watch(Play& game, double seconds);
    /// Call it after the game has ended.
    void ExpectOneOf(const Wealth& before, const Wealth& after) const;

private:
    std::filesystem::path folder;
    std::set<std::string> saved;  // every state that was ever on disk
};
