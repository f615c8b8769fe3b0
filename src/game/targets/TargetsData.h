#pragma once
#include <memory>
#include <unordered_map>

#include "engine/resources/Asset.h"
#include "game/base/TargetTypes.h"

namespace Mirovane::Data {

enum class TargetsGenerationWeightMode { None, Absolute, RelativePercent };
REFLECT_ENUM(TargetsGenerationWeightMode, None, Absolute, RelativePercent)

/// How likely one target follows another: a weight, or a share on top of the row's other weights.
struct TargetsGenerationWeight {
    TargetsGenerationWeightMode mode = TargetsGenerationWeightMode::None;
    float value = 0;

    /// Takes the first number in the cell, with its percent sign; none when there is no number.
    static std::optional<TargetsGenerationWeight> Deserialize(std::string_view text);
    std::string Serialize() const;
};

/// The whole table: weights of every type right after every type. A missing cell is a key-not-found error.
class TargetsGenerationWeightsTable {
public:
    /// Comma-separated: destinations in the first row, sources in the first column.
    explicit TargetsGenerationWeightsTable(std::string_view text);

    const TargetsGenerationWeight& GetTransitionWeight(TargetType source, TargetType destination) const;
    /// Absolute cells only; types that stand in the pool twice count twice.
    float GetPoolAbsoluteWeightsSum(TargetType source, const std::vector<TargetType>& pool) const;

private:
    std::unordered_map<TargetType, std::unordered_map<TargetType, TargetsGenerationWeight>> rows;
};

/// Which targets there are to begin with, and how they follow each other.
class TargetsData final : public Asset {
public:
    const std::vector<TargetType>& TargetsUnlockedByDefault() const { return targetsUnlockedByDefault; }
    const std::vector<TargetType>& BeforeKeyTargets() const { return beforeKeyTargets; }
    /// Parsed when first asked for.
    const TargetsGenerationWeightsTable& WeightsTable();

private:
    std::vector<TargetType> targetsUnlockedByDefault;
    std::string targetsGenerationWeightsText;  // path of the text file with the table
    std::vector<TargetType> beforeKeyTargets;
    std::unique_ptr<TargetsGenerationWeightsTable> weightsTable;

    REFLECT(TargetsData, Asset, targetsUnlockedByDefault, targetsGenerationWeightsText, beforeKeyTargets)
};

}  // namespace Mirovane::Data
