/*
 * Checks that loading text drops a UTF-8 byte order mark but keeps line endings.
 */
#include "engine/resources/TextAsset.h"

#include "engine/EngineTest.h"

using namespace Engine;

TEST_F(EngineTest, TextAssetHasNoByteOrderMark) {
    WriteContent("Offers.csv", "\xEF\xBB\xBFid,price\r\nhat,10");
    EXPECT_EQ(TextAsset::LoadText("Offers"), "id,price\r\nhat,10");
}
