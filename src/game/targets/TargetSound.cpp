/*
 * Picks the sound of a breaking target at random from five keys for its type, leaving out the two
 * that were returned last. The history is one static list shared by all types and targets, so each
 * call affects the next, whichever target makes it.
 */
#include "game/targets/TargetSound.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "engine/base/Statics.h"
#include "game/sound/AudioKeys.h"

namespace Mirovane {

using Sounds::AudioKeys::Level;

static std::vector<const char*> LatestSounds;  // oldest first
static const Statics::Reset reset{[] { LatestSounds.clear(); }};

static const std::array<const char*, 5>& BreakSoundsByType(TargetSoundType type) {
    static constexpr std::array<const char*, 5> common = {Level::ObjectBreak01, Level::ObjectBreak02, Level::ObjectBreak03,
                                                          Level::ObjectBreak04, Level::ObjectBreak05};
    static constexpr std::array<const char*, 5> organic = {Level::ObjectBreakOrganic01, Level::ObjectBreakOrganic02,
                                                           Level::ObjectBreakOrganic03, Level::ObjectBreakOrganic04,
                                                           Level::ObjectBreakOrganic05};
    static constexpr std::array<const char*, 5> wood = {Level::ObjectBreakWood01, Level::ObjectBreakWood02, Level::ObjectBreakWood03,
                                                        Level::ObjectBreakWood04, Level::ObjectBreakWood05};
    // Types other than Wood and Organic, including None, get the common sounds.
    return type == TargetSoundType::Wood ? wood : type == TargetSoundType::Organic ? organic : common;
}

const char* TargetSoundTypeExtension::GetRandomAudioKey(TargetSoundType type) {
    std::vector<const char*> keys;
    // With five different keys and at most two remembered, at least three remain to choose from.
    // The search compares pointers, not text.
    for (const char* key : BreakSoundsByType(type))
        if (std::find(LatestSounds.begin(), LatestSounds.end(), key) == LatestSounds.end()) keys.push_back(key);
    const char* key = keys[static_cast<size_t>(Random::Range(0, static_cast<int>(keys.size())))];
    LatestSounds.push_back(key);
    // After wood 1, wood 2 and common 3 the list holds wood 2 and common 3, so wood 1 can come
    // again.
    if (LatestSounds.size() > 2) LatestSounds.erase(LatestSounds.begin());
    return key;
}

}  // namespace Mirovane
