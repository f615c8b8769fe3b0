/*
 * Parses tables of generation weights from comma-separated text and checks the lookups, the sums
 * and the messages for bad rows. A row stands for the type that comes before and a column for the
 * type that follows, which is also the order of the arguments of GetTransitionWeight.
 */
#include <gmock/gmock.h>

#include "engine/base/Error.h"
#include "game/targets/TargetsData.h"

using namespace Mirovane;
using Data::TargetsGenerationWeight;
using Data::TargetsGenerationWeightsTable;
using enum TargetType;

// Returns an empty string if the table accepts the rows. Exceptions of other types pass through to
// the test.
static std::string ErrorOf(const std::string& rows) {
    try {
        TargetsGenerationWeightsTable("from,Common_Vase_Red,Common_Vase_Blue\n" + rows);
    } catch (const Engine::Error& error) {
        return error.Message();
    }
    return {};
}

TEST(TargetsGenerationWeightsTable, ParsesWeights) {
    // The first number in the text counts: "about 5 or 6%" gives a plain 5, as the percent sign
    // belongs to the 6. The sign and the bare dot of "-1." are dropped.
    const std::pair<const char*, const char*> cells[] = {{"3", "3"}, {"2.5", "2.5"}, {"10%%", "10%"}, {"about 5 or 6%", "5"}, {"-1.", "1"}};
    for (const auto& [cell, written] : cells) EXPECT_EQ(TargetsGenerationWeight::Deserialize(cell)->Serialize(), written) << cell;
    for (const std::string& invalid : {std::string("none"), std::string(50, '9')})
        EXPECT_FALSE(TargetsGenerationWeight::Deserialize(invalid)) << invalid;

    // Line breaks inside quotes, blank lines and surplus cells must not shift the columns.
    TargetsGenerationWeightsTable table(
        "\"from\nto\",Common_Vase_Red,\"Common_Vase_Blue\",Common_PiggyBank\r\n"
        "Common_Vase_Red,60,30,\"10%\"\r\n"
        "\r\n"
        "\"Common_Vase_Blue\",1,2,3,left over\r\n");
    EXPECT_EQ(table.GetTransitionWeight(Common_Vase_Blue, Common_PiggyBank).value, 3);
    const std::vector<TargetType> pool{Common_Vase_Red, Common_Vase_Blue, Common_Vase_Blue, Common_PiggyBank};
    // The row holds 60, 30 and 10%, so the pool gives 60 + 30 + 30 = 120.
    EXPECT_EQ(table.GetPoolAbsoluteWeightsSum(Common_Vase_Red, pool), 120) << "duplicates count twice, percentages don't count";

    EXPECT_THROW(table.GetTransitionWeight(Common_PiggyBank, Common_Vase_Red), Engine::KeyNotFoundError);
    table.SetDefaults(10, 4);
    // The first default is for a change of type and the second for a repetition. Parsed rows keep
    // their own weights.
    EXPECT_EQ(table.GetTransitionWeight(Common_PiggyBank, Common_Vase_Red).value, 10);
    EXPECT_EQ(table.GetTransitionWeight(Common_PiggyBank, Common_PiggyBank).value, 4);
    EXPECT_EQ(table.GetTransitionWeight(Common_Vase_Red, Common_Vase_Red).value, 60);
}

TEST(TargetsGenerationWeightsTable, ErrorsNameInvalidLine) {
    // Both cells can be parsed, but a row of percentages alone is rejected as a whole.
    EXPECT_EQ(ErrorOf("Common_Vase_Red,1%,2%"), "Source line Common_Vase_Red is invalid");
    EXPECT_EQ(ErrorOf("Common_Vase_Red,1,x"), "Source line Common_Vase_Red invalid cell x");
    // A missing cell is reported like an empty one, hence the space at the end.
    EXPECT_EQ(ErrorOf("Common_Vase_Red,1"), "Source line Common_Vase_Red invalid cell ");
    EXPECT_THAT(ErrorOf("Vase,1,2"), testing::HasSubstr("Vase"));
}
