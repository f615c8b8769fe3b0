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

class LevelsTest : public EngineTest {};

TEST_F(LevelsTest, FiveInARowBreakTheSameAtAnyFrameRate) {
    std::vector<std::vector<std::string>> first;
    for (const int rate : {60, 20, 144}) {
        Play game({.frame = 1.0 / rate});
        if (rate == 60) game.StartFilm();
        for (size_t level = 0; level < 5; ++level) {
            SCOPED_TRACE(fmt::format("level {} at {} frames a second", level + 1, rate));
            ASSERT_TRUE(game.WaitForGrinding());
            EXPECT_EQ(ServicesHub::Instance().PlayerDataService().CurrentLevel(), static_cast<int>(level + 1));
            BrokenTargets broken;
            game.GrindTo(46);
            game.Shoot();
            game.GoOn();
            if (rate == 60) first.push_back(broken.names);
            EXPECT_EQ(broken.names, first[level]);
            if (rate == 60 && level == 0) game.SaveFilm("level");
        }
    }
}
