/*
 * Splits CSV text into fields and grids, embeds JSON in a field and saves key-value pairs to a
 * file.
 */
#include "framework/csv/CSVReader.h"

#include <fstream>
#include <sstream>

#include "engine/EngineTest.h"

using namespace Engine;
using Modules::General::CSVReader;
using testing::ElementsAre;

TEST(CSVReader, SplitsLinesButKeepsJsonFieldsWhole) {
    // An empty line has no fields, but a trailing comma adds an empty one. Quotes and carriage
    // returns stay part of the field.
    const std::pair<std::string, std::vector<std::string>> cases[] = {
        {"", {}}, {"a,,b", {"a", "", "b"}}, {"a,b,", {"a", "b", ""}}, {",a\r", {"", "a\r"}}, {"\"a\",b", {"\"a\",b"}},
    };
    for (const auto& [line, fields] : cases) EXPECT_EQ(CSVReader::SplitCsvLine(line), fields) << line;
    for (const std::string json : {R"({"name":"x","n":[1,2,"3"],"e":"","b":true})", R"({"a":1})", R"(["a","",{",":"1,,2"}])"})
        EXPECT_THAT(CSVReader::SplitCsvLine("key," + CSVReader::GetJsonStringWithCsvFormat(json)), ElementsAre("key", json));
    // Quotes are doubled, and the comma between members is itself put in quotes, so splitting does
    // not break the field there.
    EXPECT_EQ(CSVReader::GetJsonStringWithCsvFormat(R"({"a":1,"b":""})"), R"({""a"":1","""b"":""""})");
}

TEST_F(EngineTest, CSVReaderParsesGridAndSavesFile) {
    // The marked line is dropped, moving "c" to row 1. The kept text fills 2 by 2 cells of the 3
    // by 3 grid, and the debug output leaves out the spare column and row.
    const CSVReader::CsvGrid grid = CSVReader::SplitCsvGrid("a,b\nskipped [@comment],1,2,3\nc");
    EXPECT_EQ(grid.Width(), 3u);
    EXPECT_EQ(grid.Height(), 3u);
    EXPECT_EQ(grid(1, 0), "b");
    EXPECT_EQ(grid(0, 1), "c");
    EXPECT_EQ(grid(1, 1), std::nullopt);
    CSVReader::DebugOutputGrid(grid);
    EXPECT_THAT(log, ElementsAre("a, b, ", "c, , "));

    const std::string path = Folder() / "keys.csv";
    // Pairs are saved in the given order, not sorted by key.
    CSVReader::SaveCSV({{"b", "1"}, {"a", "ж"}}, path);
    std::stringstream text;
    text << std::ifstream(path).rdbuf();
    EXPECT_EQ(text.str(), "b,1\na,ж\n");
    EXPECT_THROW(CSVReader::SaveCSV({}, Folder() / "missing" / "keys.csv"), IoError);
}
