#pragma once
#include "audio/older/SoundParameters.h"
#include "engine/audio/AudioClip.h"
#include "framework/assets/AssetLink.h"

namespace Modules::General {

class SoundsManager;
class SoundsCategory;
class SoundItem;

/// LoopSequence has no effect; OverlapTime plays one clip after another.
enum class SoundLoopMode { DoNotLoop, LoopSubitem, LoopSequence };
REFLECT_ENUM(SoundLoopMode, DoNotLoop, LoopSubitem, LoopSequence)
enum class SoundPickSubItemMode { Disabled, Random, RandomNotSameTwice, Sequence, Simultaneously };
REFLECT_ENUM(SoundPickSubItemMode, Disabled, Random, RandomNotSameTwice, Sequence, Simultaneously)
enum class SoundClipType { Unknown, Clip, StreamingClip, Native };
REFLECT_ENUM(SoundClipType, Unknown, Clip, StreamingClip, Native)

struct SoundUtility {
    /// The playback speed for a pitch change in semitones.
    static float TransformPitch(float pitchSemiTones) { return std::exp2(pitchSemiTones / 12); }
};

/// One of the clips that an item chooses from, with its random variation.
class SoundSubItem {
public:
    Engine::Ref<Engine::AudioClip> clip;
    AssetLink clipref;  // alternative to a clip: loaded when played
    float Probability = 1;
    float Volume = 1;
    float PitchShift = 0;  // in semitones, like RandomPitch
    float Pan2D = 0;
    float RandomPitch = 0;
    float RandomVolume = 0;
    float Delay = 0, RandomDelay = 0;  // seconds
    float FadeIn = 0, FadeOut = 0;
    bool RandomStartPosition = false, AndroidIsStreaming = false;  // have no effect

    SoundItem* Item = nullptr;
    float SummedProbability = -1;  // including all previous clips; 1 for the last

    std::string Name() const { return clip ? clip->Name() : clipref.Name(); }
    SoundClipType SubItemType() const;
    Engine::AudioClip* Clip();
    float GetPitch() const;
    float GetVolume() const;

    REFLECT_RECORD(SoundSubItem, clip, clipref, Probability, Volume, PitchShift, Pan2D, RandomPitch, RandomVolume, Delay, RandomDelay,
                   FadeIn, FadeOut, RandomStartPosition, AndroidIsStreaming)
};

/// A sound that can be played by name.
class SoundItem {
public:
    static constexpr float MIN_TIME_BETWEEN_PLAY_CALLS = 0.05f;

    std::string Name;
    SoundLoopMode Loop = SoundLoopMode::DoNotLoop;
    int loopSequenceCount = 0;  // has no effect
    bool DestroyOnLoad = true;  // has no effect: a sound ends with its parent
    float Volume = 1;
    SoundPickSubItemMode SubItemPickMode = SoundPickSubItemMode::RandomNotSameTwice;
    int MaxInstanceCount = 0;      // simultaneous ones; 0: unlimited
    bool SkipWhenExeeded = false;  // otherwise the oldest is stopped
    float Delay = 0;               // seconds
    float OverlapTime = 0;         // after this many seconds the item is started again, with a crossfade; 0: never
    float MinTimeBetweenPlays = MIN_TIME_BETWEEN_PLAY_CALLS;
    bool overrideAudioSourceSettings = false;
    float audioSource_MinDistance = 1, audioSource_MaxDistance = 500;
    float delayBetweenSubItemsInSequence = -1;  // seconds between the starts of simultaneous clips
    std::optional<SoundParameters> SoundSettingsOverride;
    std::vector<SoundSubItem> subItems;

    SoundsCategory* Category = nullptr;
    double lastPlayedTime = -1;

    void Initialize(SoundsCategory& category);
    /// Null if there are no clips, or several without a pick mode.
    SoundSubItem* ChooseSubItem();
    void ResetLastChosen() { lastChosen = -1; }

private:
    int ChooseRandomSubitem(bool allowSameElementTwiceInRow) const;
    void ComputeNormalizedProbability();
    int lastChosen = -1;

    REFLECT_RECORD(SoundItem, Name, Loop, loopSequenceCount, DestroyOnLoad, Volume, SubItemPickMode, MaxInstanceCount, SkipWhenExeeded,
                   Delay, OverlapTime, MinTimeBetweenPlays, overrideAudioSourceSettings, audioSource_MinDistance, audioSource_MaxDistance,
                   delayBetweenSubItemsInSequence, SoundSettingsOverride, subItems)
};

/// Items that share a volume. Categories can be nested.
class SoundsCategory {
public:
    std::string Name;
    float Volume = 1;
    std::string parentCategoryName;
    std::optional<SoundParameters> SoundSettingsOverride;
    std::vector<SoundItem> AudioItems;

    SoundsCategory* parentCategory = nullptr;  // found by its name
    SoundsCategory* ParentCategory();
    void SetParentCategory(SoundsCategory* value) {
        parentCategory = value;
        parentCategoryName = value ? value->Name : "";
    }
    /// Including all parent categories.
    float VolumeTotal() const { return parentCategory ? Volume * parentCategory->VolumeTotal() : Volume; }
    bool IsInCategory(const std::string& categoryName) const {
        return Name == categoryName || (parentCategory && parentCategory->IsInCategory(categoryName));
    }

    REFLECT_RECORD(SoundsCategory, Name, Volume, parentCategoryName, SoundSettingsOverride, AudioItems)
};

}  // namespace Modules::General
