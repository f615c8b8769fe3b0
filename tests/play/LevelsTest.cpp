#include "game/core/events/GameEventService.h"
#include "game/core/services/PlayerDataService.h"
#include "game/core/services/ServicesHub.h"
#include "game/gameplay/TargetDef.h"
#include "play/Play.h"

using namespace Mirovane;

/// Writes down which targets break.
class BrokenTargets final : public Object {
public:
    BrokenTargets() { ServicesHub::Instance().GameEventService().ShootEvents().TargetDestroyed.Add(this, &BrokenTargets::Hear); }
    std::vector<std::string> names;

private:
    void Hear(const ShootGrindableHitInfo& info) { names.push_back(EnumName(info.TargetDef->TargetType())); }
};

TEST(LevelsTest, FiveLevelsInARowBreakTheSameAtAnyFrameRate) {
    std::vector<std::vector<std::string>> first;
    for (const int rate : {60, 20, 144}) {
        SCOPED_TRACE(fmt::format("{} frames a second", rate));
        Play game({.frame = 1.0 / rate});
        game.Step();
        std::vector<std::vector<std::string>> levels;
        if (rate == 60) game.StartFilm();
        for (int level = 1; level <= 5; ++level) {
            SCOPED_TRACE(fmt::format("level {}", level));
            ASSERT_TRUE(game.WaitForGrinding());
            EXPECT_EQ(ServicesHub::Instance().PlayerDataService().CurrentLevel(), level);
            BrokenTargets broken;
            game.Grind();
            game.Shoot();
            levels.push_back(broken.names);
            game.GoOn();
            if (HasFatalFailure()) return;
            if (rate == 60 && level == 1) game.SaveFilm("level");
        }
        if (first.empty()) first = levels;
        EXPECT_EQ(levels, first);
    }
}
