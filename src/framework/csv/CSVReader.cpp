/*
 * Splits CSV text into a grid of fields and writes key and value lines, with a quoting scheme that
 * lets a field hold JSON. SplitCsvGrid takes the rows without comments, splits them with
 * SplitCsvLine and pads them to the widest. GetJsonStringWithCsvFormat is the counterpart of
 * SplitCsvLine; the Save methods don't call it, so callers have to.
 */
#include "framework/csv/CSVReader.h"

#include <fstream>

#include "engine/base/Text.h"
#include "framework/log/CustomDebug.h"

namespace Modules::General {

using namespace Engine;

CSVReader::CsvGrid CSVReader::SplitCsvGrid(std::string_view csvText) {
    std::vector<std::vector<std::string>> rows;
    size_t width = 0;
    for (const std::string& line : SplitCsvGridByRows(csvText)) {
        rows.push_back(SplitCsvLine(line));
        width = std::max(width, rows.back().size());
    }
    // Rows of 3 and 2 fields give a grid of 4 by 3.
    CsvGrid grid(width + 1, rows.size() + 1);
    for (size_t y = 0; y < rows.size(); ++y)
        for (size_t x = 0; x < rows[y].size(); ++x) grid(x, y) = std::move(rows[y][x]);
    return grid;
}

std::vector<std::string> CSVReader::SplitCsvGridByRows(std::string_view csvText) {
    std::vector<std::string> rows = Split(csvText, '\n');
    // The marker removes the row wherever it stands in it, and later rows move up.
    std::erase_if(rows, [](const std::string& row) { return row.find(COMMENT_KEY) != std::string::npos; });
    return rows;
}

std::vector<std::string> CSVReader::SplitCsvLine(std::string_view line) {
    std::vector<std::string> fields;
    if (line.empty()) return fields;
    const std::string text = ReplaceAll(std::string(line), "\"\"", "\"");
    size_t begin = 0;
    // Runs one past the last character so that the end of the text closes the last field.
    for (size_t at = 0; at <= text.size(); ++at) {
        const bool isSeparator = at == text.size() || (text[at] == ',' && (at == 0 || text[at - 1] != '"'));
        if (!isSeparator) continue;
        fields.push_back(ReplaceAll(text.substr(begin, at - begin), "\",\"", ","));
        begin = at + 1;
    }
    return fields;
}

/// Doubles quotes and puts commas in quotes. If there is nothing but quotes between two commas, these would add up to an
/// even number and lose one when read; then one more is added.
std::string CSVReader::GetJsonStringWithCsvFormat(std::string_view json) {
    std::string field;
    // Take "" between two commas: the comma before adds one quote, the pair becomes four and the
    // comma after adds two. These seven are read as four, each comma takes one, and two remain.
    // Six would be read as three and leave only one.
    bool isOnlyQuotes = false;  // since the last comma
    for (const char c : json) {
        if (c == '"') field += "\"\"";
        else if (c == ',') field += isOnlyQuotes ? "\"\",\"" : "\",\"";
        else field += c;
        isOnlyQuotes = c == ',' || (isOnlyQuotes && c == '"');
    }
    return field;
}

static void Write(const std::string& path, std::ios::openmode mode, const std::string& text) {
    // Binary mode keeps "\n" as it is on Windows; a carriage return would become part of the last
    // field when read.
    std::ofstream file(path, std::ios::binary | mode);
    // Flushing here reveals errors that would otherwise go unnoticed when the destructor closes
    // the file.
    if (!(file << text).flush()) throw IoError("The file " + path + " cannot be written");
}

void CSVReader::SaveCSV(const OrderedMap<std::string, std::string>& keysData, const std::string& path) {
    std::string text;
    for (const auto& [key, value] : keysData) text += key + "," + value + "\n";
    Write(path, std::ios::trunc, text);
}

void CSVReader::SaveLineToCSV(const std::string& key, const std::string& value, const std::string& fileName) {
    Write("Assets/Resources/Texts/" + fileName + ".csv", std::ios::app, key + "," + value + "\n");
}

void CSVReader::DebugOutputGrid(const CsvGrid& grid) {
    // The last row and column are the grid's empty margin and are left out.
    for (size_t y = 0; y + 1 < grid.Height(); ++y) {
        if (grid(0, y).value_or("").empty()) continue;
        std::string line;
        for (size_t x = 0; x + 1 < grid.Width(); ++x) line += grid(x, y).value_or("") + ", ";
        CustomDebug::Log(line);
    }
}

}  // namespace Modules::General
