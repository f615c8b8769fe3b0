/*
 * Draws random numbers from three separate streams: the shared gameplay numbers, the seeds for
 * independent generators, and the cosmetic seeds, which also supply new ids. A draw from one
 * stream doesn't move the others. Each starts from a system seed on first use, and Random::Seed
 * restarts all three from one number.
 */
#include "engine/base/Random.h"

#include <chrono>

#include "engine/base/Guid.h"

namespace Engine {

namespace {

uint64_t SystemSeed() {
    std::random_device device;
    return static_cast<uint64_t>(device()) << 32 | device();
}

RandomSource& Shared() {
    static auto* source = new RandomSource(SystemSeed());
    return *source;
}

RandomSource& Seeds() {
    static auto* source = new RandomSource(SystemSeed());
    return *source;
}

RandomSource& CosmeticSeeds() {
    static auto* source = new RandomSource(SystemSeed());
    return *source;
}

}  // namespace

RandomSource::RandomSource() : state(Random::FreshSeed()) {}

uint64_t RandomSource::Next() {  // splitmix64
    uint64_t z = (state += 0x9E3779B97F4A7C15ull);
    z = (z ^ (z >> 30)) * 0xBF58476D1CE4E5B9ull;
    z = (z ^ (z >> 27)) * 0x94D049BB133111EBull;
    return z ^ (z >> 31);
}

double RandomSource::NextDouble() { return static_cast<double>(Next() >> 11) * 0x1.0p-53; }

int RandomSource::Range(int min, int maxExclusive) {
    if (maxExclusive <= min) {
        // Draws even for an empty range, so the number of draws doesn't depend on the arguments.
        Next();
        return min;
    }
    const auto span = static_cast<uint64_t>(static_cast<int64_t>(maxExclusive) - min);
    // Scales the upper 32 bits to the span: for Range(10, 14), a draw of 0x80000000 gives
    // 0x80000000 * 4 >> 32 = 2, hence 12.
    return static_cast<int>(min + static_cast<int64_t>((Next() >> 32) * span >> 32));
}

float RandomSource::Range(float min, float max) {
    // 24 bits fit a float exactly, and dividing by 2^24 - 1 lets t reach 1.
    const float t = static_cast<float>(Next() >> 40) / 16777215.0f;
    return min + (max - min) * t;
}

void Random::Seed(uint64_t seed) {
    Shared() = RandomSource(seed);
    // The constants keep the three streams from starting in the same state.
    Seeds() = RandomSource(seed ^ 0x5DEECE66Dull);
    CosmeticSeeds() = RandomSource(seed ^ 0xC05ull);
}

int Random::Range(int min, int maxExclusive) { return Shared().Range(min, maxExclusive); }
float Random::Range(float min, float max) { return Shared().Range(min, max); }
uint64_t Random::FreshSeed() { return Seeds().Next(); }
uint64_t Random::CosmeticSeed() { return CosmeticSeeds().Next(); }

std::string Random::NewGuid() {
    Guid guid{CosmeticSeeds().Next(), CosmeticSeeds().Next()};
    guid.high = (guid.high & ~0xF000ull) | 0x4000ull;  // a random id, version 4
    guid.low = (guid.low & ~(0xC000ull << 48)) | (0x8000ull << 48);
    return guid.ToString();
}

}  // namespace Engine
