#pragma once
#include <cstdint>
#include <memory>
#include <span>
#include <vector>

#include "engine/resources/Asset.h"

namespace Engine {

/// Decoded sound data. Most sounds are SoundRecipes, which the build renders to .wav files; both are loaded
/// by path.
class AudioClip final : public Asset {
public:
    /// The output's sample rate; clips at this rate need no resampling.
    static constexpr int OutputRate = 48000;

    AudioClip() = default;
    /// Channels are interleaved, left first.
    AudioClip(std::vector<int16_t> samples, int channels, int rate = OutputRate);

    float Length() const { return static_cast<float>(FrameCount()) / static_cast<float>(rate); }  // seconds
    size_t FrameCount() const { return samples.size() / static_cast<size_t>(channels); }
    int Channels() const { return channels; }
    int Rate() const { return rate; }
    std::span<const int16_t> Samples() const { return samples; }

    /// Memory-maps a 16-bit .wav file, without waiting until it is read. Throws a FormatError for any
    /// other format.
    static std::unique_ptr<AudioClip> FromFile(const std::string& file);
    /// Returns the contents of a .wav file with these samples.
    std::string ToWave() const;

private:
    std::shared_ptr<const void> memory;  // keeps the samples alive
    std::span<const int16_t> samples;
    int channels = 1;
    int rate = OutputRate;

    REFLECT(AudioClip, Asset)
};

}  // namespace Engine
