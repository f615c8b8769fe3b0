#pragma once
#include <cstdint>
#include <random>
#include <string>
#include <vector>

namespace Engine {

/// An independent generator, for anything that must not affect gameplay (particles, idle sway).
class RandomSource {
public:
    /// Seeds it from Random, so that a run with a fixed seed is repeatable.
    RandomSource();
    explicit RandomSource(uint64_t seed) : state(seed) {}

    uint64_t Next();
    double NextDouble();                   // in [0, 1)
    int Range(int min, int maxExclusive);  // min if the range is empty or reversed
    float Range(float min, float max);     // both ends included

private:
    uint64_t state;
};

/// The game's shared random numbers. Tests may rely on how many are drawn.
class Random {
public:
    static void Seed(uint64_t seed);
    static int Range(int min, int maxExclusive);
    static float Range(float min, float max);
    static float Value() { return Range(0.0f, 1.0f); }

    /// Shuffles in place, drawing one number less than there are items.
    template <class T>
    static void Shuffle(std::vector<T>& items) {
        for (size_t left = items.size(); left > 1; --left)
            std::swap(items[left - 1], items[static_cast<size_t>(Range(0, static_cast<int>(left)))]);
    }

    // None of these affects the shared numbers.

    /// A new random id (8-4-4-4-12).
    static std::string NewGuid();
    /// Seed for an independent generator.
    static uint64_t FreshSeed();
    /// The same for purely visual effects, which may also depend on rendering or downloads. So they have seeds
    /// of their own, to keep the others repeatable.
    static uint64_t CosmeticSeed();
};

}  // namespace Engine
