#pragma once
#include "engine/base/OrderedMap.h"
#include "framework/extensions/ArrayExtension.h"

namespace Modules::General {

/// Reads CSV, one row per line. So that a field can contain JSON, a comma directly after a quote doesn't separate
/// fields, and "," (with its quotes) is read as a comma within a field. A carriage return before the line feed becomes
/// part of the row's last field.
class CSVReader {
public:
    /// Lines containing this are skipped.
    static constexpr std::string_view COMMENT_KEY = "[@comment]";

    using CsvGrid = Grid<std::optional<std::string>>;

    /// Cell (x, y) is column x of row y. The grid is one column and one row larger than the text; cells without
    /// a field are null.
    static CsvGrid SplitCsvGrid(std::string_view csvText);
    static std::vector<std::string> SplitCsvGridByRows(std::string_view csvText);
    static std::vector<std::string> SplitCsvLine(std::string_view line);
    /// The form in which SplitCsvLine returns a JSON text as one field.
    static std::string GetJsonStringWithCsvFormat(std::string_view json);

    /// Writes one line per entry, without escaping.
    static void SaveCSV(const Engine::OrderedMap<std::string, std::string>& keysData, const std::string& path);
    /// For developers: appends a line to one of the project's text files.
    static void SaveLineToCSV(const std::string& key, const std::string& value, const std::string& fileName);
    static void DebugOutputGrid(const CsvGrid& grid);
};

}  // namespace Modules::General
