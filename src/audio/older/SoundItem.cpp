/*
 * Chooses which clip of an item is played and with what random variation. Initialize must run
 * first, since it links clips to items and computes the summed probabilities that the random
 * choice compares against.
 */
#include "audio/older/SoundItem.h"

#include "audio/older/SoundsManager.h"
#include "engine/base/Random.h"

namespace Modules::General {

using Engine::Random;

// ---- one clip

SoundClipType SoundSubItem::SubItemType() const {
    if (clip) return SoundClipType::Clip;
    return clipref.IsStreamingAsset() ? SoundClipType::StreamingClip : SoundClipType::Unknown;
}

Engine::AudioClip* SoundSubItem::Clip() { return clip ? clip.Get() : dynamic_cast<Engine::AudioClip*>(clipref.GetAsset()); }

float SoundSubItem::GetPitch() const {
    // A PitchShift of 12 with a RandomPitch of 0 gives exp2(1) = 2, double speed.
    return SoundUtility::TransformPitch(PitchShift + (RandomPitch != 0 ? Random::Range(-RandomPitch, RandomPitch) : 0));
}

float SoundSubItem::GetVolume() const {
    return RandomVolume != 0 ? std::clamp(Volume + Random::Range(-RandomVolume, RandomVolume), 0.0f, 1.0f) : Volume;
}

// ---- an item

void SoundItem::Initialize(SoundsCategory& category) {
    // These are plain pointers into the catalogue's vectors, so they must be set again after a
    // vector has grown or been copied.
    Category = &category;
    for (SoundSubItem& each : subItems) each.Item = this;
    ComputeNormalizedProbability();
}

// Probabilities of 1, 1 and 2 become 0.25, 0.5 and 1. The last is set to exactly 1 so that
// rounding leaves no gap.
void SoundItem::ComputeNormalizedProbability() {
    float sum = 0, total = 0;
    for (const SoundSubItem& each : subItems) sum += each.Probability;
    for (SoundSubItem& each : subItems) each.SummedProbability = (total += each.Probability) / sum;
    if (!subItems.empty()) subItems.back().SummedProbability = 1;
}

SoundSubItem* SoundItem::ChooseSubItem() {
    const int count = static_cast<int>(subItems.size());
    if (count == 0 || (count > 1 && SubItemPickMode == SoundPickSubItemMode::Disabled)) return nullptr;
    // A single clip is played in any mode. Sequence and Simultaneously share the last branch,
    // where a lastChosen of -1 leads to index 0.
    if (count == 1) lastChosen = 0;
    else if (SubItemPickMode == SoundPickSubItemMode::Random) lastChosen = ChooseRandomSubitem(true);
    else if (SubItemPickMode == SoundPickSubItemMode::RandomNotSameTwice) lastChosen = ChooseRandomSubitem(false);
    else lastChosen = (lastChosen + 1) % count;
    return &subItems[static_cast<size_t>(lastChosen)];
}

int SoundItem::ChooseRandomSubitem(bool allowSameElementTwiceInRow) const {
    const auto summed = [&](int index) { return index < 0 ? 0 : subItems[static_cast<size_t>(index)].SummedProbability; };
    const float lastProbability = lastChosen < 0 ? 0 : summed(lastChosen) - summed(lastChosen - 1);
    // If all others have a probability of 0, the last one is repeated.
    const bool skipsLast = !allowSameElementTwiceInRow && lastChosen >= 0 && lastProbability < 1;
    const float skipped = skipsLast ? lastProbability : 0;
    const float random = Random::Range(0.0f, 1 - skipped);
    int last = static_cast<int>(subItems.size()) - 1;
    if (skipsLast && last == lastChosen) --last;
    for (int i = 0; i < last; ++i) {
        if (skipsLast && i == lastChosen) continue;
        // Sums after the skipped clip are lowered by its share. With 0.25, 0.5 and 1 and clip 0
        // skipped, random lies between 0 and 0.75; clip 1 is taken below 0.5 - 0.25 = 0.25,
        // otherwise clip 2.
        if (summed(i) - (skipsLast && i > lastChosen ? skipped : 0) > random) return i;
    }
    return last;
}

// ---- a category

SoundsCategory* SoundsCategory::ParentCategory() {
    if (SoundsManager* manager = SoundsManager::InstanceIfExist()) manager->ValidateSounds();  // the name may have changed
    return parentCategoryName.empty() ? nullptr : parentCategory;
}

}  // namespace Modules::General
