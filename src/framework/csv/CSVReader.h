#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/extensions/ArrayExtension.h"

namespace Modules::General {

/// Tables of texts, a line a row. A comma right after a quote does not separate, and quote, comma, quote
/// stands for a comma in a field: that way a JSON text can be one of the fields.
class CSVReader {
public:
    /// A line that contains it is left out.
    static constexpr std::string_view COMMENT_KEY = "[@comment]";

    using CsvGrid = Grid<std::optional<std::string>>;

    /// Cell (x, y) is field x of row y. There is one column and one row more than the text has, and cells
    /// without a field are none.
    static CsvGrid SplitCsvGrid(std::string_view csvText);
    static std::vector<std::string> SplitCsvGridByRows(std::string_view csvText);
    static std::vector<std::string> SplitCsvLine(std::string_view line);
    /// The form in which a JSON text comes out of SplitCsvLine as one field.
    static std::string GetJsonStringWithCsvFormat(std::string_view json);

    /// One line for each entry; the texts are written as they are.
    static void SaveCSV(const Engine::OrderedMap<std::string, std::string>& keysData, const std::string& path);
    /// Adds a line to one of the project's own texts, for developers.
    static void SaveLineToCSV(const std::string& key, const std::string& value, const std::string& fileName);
    static void DebugOutputGrid(const CsvGrid& grid);
};

}  // namespace Modules::General
