/*
 * Collects the distinct contents of the preferences file while a game runs, then starts a new game
 * from each of them and compares the player's wealth with the two allowed states. So an exchange
 * saved by halves, such as keys taken without the item given, makes the check fail.
 */
#include "play/KilledGame.h"

#include <fmt/format.h>
#include <unistd.h>

#include "engine/base/Program.h"
#include "engine/store/Files.h"
#include "engine/store/Preferences.h"
#include "game/roulette/RouletteService.h"

using namespace Engine;

static constexpr const char* FileName = "preferences.txt";

Wealth Wealth::Now() {
    auto& hub = Hc::Services::ServicesHub::Instance();
    return {hub.CurrencyService().GetKeys(), hub.CurrencyService().GetMoney(), hub.InventoryService().GetAllItems().size(),
            hub.RouletteService().IsRouletteRefreshed()};
}

KilledGame::KilledGame() : folder(std::filesystem::temp_directory_path() / fmt::format("mirovane_killed_{}", ::getpid())) {
    std::filesystem::create_directories(folder);
}
KilledGame::~KilledGame() { std::filesystem::remove_all(folder); }

void KilledGame::Watch(Play& game, double seconds) {
    for (const double end = Time::Now() + seconds; Time::Now() < end; game.Step()) {
        // Flush comes first so that the file holds this step's changes when it's read.
        Preferences::Flush();
        saved.insert(*Files::ReadText(Program::DataFolder() / FileName));
    }
}

void KilledGame::ExpectOneOf(const Wealth& before, const Wealth& after) const {
    // The set drops repeated texts, so two entries mean that something changed.
    EXPECT_GE(saved.size(), 2u) << "Nothing was saved meanwhile";
    for (const std::string& text : saved) {
        // The folder exists already, so Play starts from this text and doesn't write a starting
        // level.
        Files::WriteText(folder / FileName, text);
        Play game({.frame = 1.0 / 30, .dataFolder = folder});
        ASSERT_TRUE(game.WaitForGrinding());
        EXPECT_THAT(Wealth::Now(), testing::AnyOf(before, after));
    }
}
