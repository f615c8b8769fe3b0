/*
 * Turns a comma-separated text into weights for which target follows which, and answers lookups in
 * them. The text is split into records; the first names the destinations, and each later one
 * becomes a row of parsed cells under its source type. WeightsTable does this on the first call,
 * adds the defaults and keeps the result for later calls.
 */
#include "game/targets/TargetsData.h"

#include "engine/base/Text.h"
#include "engine/resources/TextAsset.h"
#include "game/base/Game.h"

namespace Mirovane::Data {

/// A quoted field can contain commas and line ends, and double quotes for a quote.
static std::vector<std::vector<std::string>> ReadCsv(std::string_view text) {
    // Starts with one record of one empty field, so back() is valid from the first character and
    // every record has a fields[0].
    std::vector<std::vector<std::string>> records(1, {""});
    bool isQuoted = false;
    for (size_t at = 0; at < text.size(); ++at) {
        std::vector<std::string>& fields = records.back();
        if (text[at] == '"') {
            // Inside quotes, two quotes yield one: the first is appended and at moves to the
            // second, which the loop then skips. Any other quote only switches the mode, so "a,b"
            // becomes the single field a,b.
            if (isQuoted && text.substr(at + 1).starts_with('"')) fields.back() += text[at++];
            else isQuoted = !isQuoted;
        } else if (isQuoted || (text[at] != ',' && text[at] != '\r' && text[at] != '\n')) {
            fields.back() += text[at];
        } else if (text[at] == ',') {
            fields.emplace_back();
        } else {
            records.push_back({""});
        }
    }
    // Both \r and \n end a record, so \r\n leaves a blank one after each line, which is dropped
    // here. A line of commas alone has several fields and stays.
    std::erase_if(records, [](const std::vector<std::string>& fields) { return fields.size() == 1 && Trim(fields[0]).empty(); });
    return records;
}

// Skips to the first digit, then reads digits and an optional fraction. "12.5%" gives 12.5 as
// RelativePercent, "3" gives 3 as Absolute. The percent sign must follow the number directly.
std::optional<TargetsGenerationWeight> TargetsGenerationWeight::Deserialize(std::string_view text) {
    const auto isDigit = [&](size_t at) { return at < text.size() && text[at] >= '0' && text[at] <= '9'; };
    size_t begin = 0;
    while (begin < text.size() && !isDigit(begin)) ++begin;
    if (begin == text.size()) return std::nullopt;
    size_t end = begin;
    while (isDigit(end)) ++end;
    if (end < text.size() && text[end] == '.' && isDigit(end + 1)) {
        ++end;
        while (isDigit(end)) ++end;
    }
    const std::optional<float> value = ParseFloat(text.substr(begin, end - begin));
    if (!value) return std::nullopt;  // too large
    const bool isPercent = end < text.size() && text[end] == '%';
    return TargetsGenerationWeight{isPercent ? TargetsGenerationWeightMode::RelativePercent : TargetsGenerationWeightMode::Absolute,
                                   *value};
}

std::string TargetsGenerationWeight::Serialize() const {
    return FormatRoundTrip(value) + (mode == TargetsGenerationWeightMode::RelativePercent ? "%" : "");
}

TargetsGenerationWeightsTable::TargetsGenerationWeightsTable(std::string_view text) {
    const auto parseType = [](const std::string& name) {
        const std::optional<TargetType> type = ParseEnum<TargetType>(Trim(name));
        if (!type) throw ArgumentError("The table of weights contains '" + name + "', which isn't a type of target");
        return *type;
    };
    std::vector<TargetType> destinations;
    bool isHeader = true;
    for (const std::vector<std::string>& fields : ReadCsv(text)) {
        if (std::exchange(isHeader, false)) {
            for (size_t i = 1; i < fields.size(); ++i) destinations.push_back(parseType(fields[i]));
            continue;
        }
        const std::string& source = fields[0];
        std::unordered_map<TargetType, TargetsGenerationWeight> row;
        int percentCells = 0;
        for (size_t i = 0; i < destinations.size(); ++i) {
            // A line shorter than the header gives empty cells, which don't parse and throw below.
            // The defaults don't fill such gaps; they serve types that have no row or no column.
            const std::string cell = i + 1 < fields.size() ? fields[i + 1] : std::string();
            const std::optional<TargetsGenerationWeight> weight = TargetsGenerationWeight::Deserialize(cell);
            if (!weight) throw InvalidOperationError("Source line " + source + " invalid cell " + cell);
            // A percentage relates to the row's other weights, so a second one in the same row is
            // rejected.
            if (weight->mode == TargetsGenerationWeightMode::RelativePercent && ++percentCells > 1)
                throw InvalidOperationError("Source line " + source + " is invalid");
            row[destinations[i]] = *weight;
        }
        rows[parseType(source)] = std::move(row);
    }
}

void TargetsGenerationWeightsTable::SetDefaults(float weight, float repeatWeight) {
    defaultWeight = {TargetsGenerationWeightMode::Absolute, weight};
    defaultRepeatWeight = {TargetsGenerationWeightMode::Absolute, repeatWeight};
}

const TargetsGenerationWeight& TargetsGenerationWeightsTable::GetTransitionWeight(TargetType source, TargetType destination) const {
    const auto row = rows.find(source);
    if (row != rows.end()) {
        const auto cell = row->second.find(destination);
        if (cell != row->second.end()) return cell->second;
    }
    // Both operands are members, so weight refers to one of them without a copy, and the returned
    // reference stays valid after the call.
    if (const auto& weight = source == destination ? defaultRepeatWeight : defaultWeight) return *weight;
    throw KeyNotFoundError("There is no weight from " + EnumName(source) + " to " + EnumName(destination));
}

float TargetsGenerationWeightsTable::GetPoolAbsoluteWeightsSum(TargetType source, const std::vector<TargetType>& pool) const {
    float sum = 0;
    for (const TargetType type : pool) {
        const TargetsGenerationWeight& weight = GetTransitionWeight(source, type);
        // With cells of 2, 3 and 50% the sum is 5.
        if (weight.mode == TargetsGenerationWeightMode::Absolute) sum += weight.value;
    }
    return sum;
}

const TargetsGenerationWeightsTable& TargetsData::WeightsTable() {
    if (!weightsTable) {
        // If loading or parsing throws, weightsTable stays null and the next call tries again.
        weightsTable = std::make_unique<TargetsGenerationWeightsTable>(TextAsset::LoadText(targetsGenerationWeightsText));
        // If defaultWeight is 0, defaultRepeatWeight has no effect either, and looking up a
        // missing pair throws.
        if (defaultWeight > 0) weightsTable->SetDefaults(defaultWeight, defaultRepeatWeight);
    }
    return *weightsTable;
}

}  // namespace Mirovane::Data
