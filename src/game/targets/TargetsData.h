#pragma once
#include <memory>
#include <unordered_map>

#include "engine/resources/Asset.h"
#include "game/base/TargetTypes.h"

namespace Mirovane::Data {

enum class TargetsGenerationWeightMode { None, Absolute, RelativePercent };
REFLECT_ENUM(TargetsGenerationWeightMode, None, Absolute, RelativePercent)

/// The likelihood that one target follows another: an absolute weight, or a percentage of the row's other weights.
struct TargetsGenerationWeight {
    TargetsGenerationWeightMode mode = TargetsGenerationWeightMode::None;
    float value = 0;

    /// Parses the first number in the cell, including a percent sign; nullopt if there is none.
    static std::optional<TargetsGenerationWeight> Deserialize(std::string_view text);
    std::string Serialize() const;
};

/// The weights for every pair of successive types.
class TargetsGenerationWeightsTable {
public:
    /// Comma-separated: next targets in the first row, previous ones in the first column.
    explicit TargetsGenerationWeightsTable(std::string_view text);
    /// Weights for missing cells: of a different target, and of the same one again.
    void SetDefaults(float weight, float repeatWeight);

    /// Throws a key-not-found error if the cell is missing and there are no defaults.
    const TargetsGenerationWeight& GetTransitionWeight(TargetType source, TargetType destination) const;
    /// Absolute weights only; types that occur twice in the pool count twice.
    float GetPoolAbsoluteWeightsSum(TargetType source, const std::vector<TargetType>& pool) const;

private:
    std::unordered_map<TargetType, std::unordered_map<TargetType, TargetsGenerationWeight>> rows;
    std::optional<TargetsGenerationWeight> defaultWeight, defaultRepeatWeight;
};

/// Which targets are available from the start, and how likely they follow each other.
class TargetsData final : public Asset {
public:
    const std::vector<TargetType>& TargetsUnlockedByDefault() const { return targetsUnlockedByDefault; }
    const std::vector<TargetType>& BeforeKeyTargets() const { return beforeKeyTargets; }
    /// Parsed on first use.
    const TargetsGenerationWeightsTable& WeightsTable();

private:
    std::vector<TargetType> targetsUnlockedByDefault;
    std::string targetsGenerationWeightsText;  // path of the table's text file
    float defaultWeight = 0;                   // if set, the table needn't contain all targets
    float defaultRepeatWeight = 0;
    std::vector<TargetType> beforeKeyTargets;
    std::unique_ptr<TargetsGenerationWeightsTable> weightsTable;

    REFLECT(TargetsData, Asset, targetsUnlockedByDefault, targetsGenerationWeightsText, defaultWeight, defaultRepeatWeight,
            beforeKeyTargets)
};

}  // namespace Mirovane::Data
