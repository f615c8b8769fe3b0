/*
 * Checks that the haptics history ends with the newest real haptic, leaves out None and holds at
 * most 64 entries after 202 calls, and that an unknown type throws.
 */
#include "engine/haptics/Haptics.h"

#include "engine/EngineTest.h"

using namespace Engine;

class HapticsTest : public EngineTest {};

TEST_F(HapticsTest, RemembersRecentHaptics) {
    EXPECT_EQ(static_cast<int>(HapticType::LightImpact), 4);
    EXPECT_EQ(static_cast<int>(HapticType::None), 7);
    for (int i = 0; i < 200; ++i) Haptics::Play(HapticType::Selection);
    Haptics::Play(HapticType::HeavyImpact);
    Haptics::Play(HapticType::None);
    EXPECT_EQ(Haptics::Played().back(), HapticType::HeavyImpact);
    EXPECT_LE(Haptics::Played().size(), 64u);
    EXPECT_THROW(Haptics::Play(static_cast<HapticType>(9)), ArgumentOutOfRangeError);
}
