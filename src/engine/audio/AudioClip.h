#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/resources/Asset.h"

namespace Engine {

/// A sound, decoded and ready to be heard. Most are written as a SoundRecipe, which the build turns
/// into a .wav file; either is loaded by its path.
class AudioClip final : public Asset {
public:
    /// What the speakers run at, so that a clip at this rate goes out as it is.
    static constexpr int UsualRate = 48000;

    AudioClip() = default;
    /// The samples of one moment stand side by side, left before right.
    AudioClip(std::vector<int16_t> samples, int channels, int rate = UsualRate);

    float Length() const { return static_cast<float>(FrameCount()) / static_cast<float>(rate); }  // seconds
    size_t FrameCount() const { return samples.size() / static_cast<size_t>(channels); }
    int Channels() const { return channels; }
    int Rate() const { return rate; }
    std::span<const int16_t> Samples() const { return samples; }

    /// A .wav file with 16 bits a sample; any other is a format error. Nobody waits for the samples: the
    /// system brings them into memory meanwhile.
    static std::unique_ptr<AudioClip> FromFile(const std::string& file);
    /// What such a file holds.
    std::string ToWave() const;

private:
    std::shared_ptr<const void> memory;  // where the samples lie
    std::span<const int16_t> samples;
    int channels = 1;
    int rate = UsualRate;

    REFLECT(AudioClip, Asset)
};

}  // namespace Engine
