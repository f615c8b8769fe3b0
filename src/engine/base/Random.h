#pragma once
#include <cstdint>
#include <random>
#include <string>
#include <vector>

namespace Engine {

/// A generator of one's own. Seeded from the shared one, so that a run with a fixed seed repeats
/// whole; whoever wants nothing to do with the game's chance (particles, idle sway) uses this.
class RandomSource {
public:
    RandomSource();
    explicit RandomSource(uint64_t seed) : state(seed) {}

    uint64_t Next();
    double NextDouble();                   // from 0 to below 1
    int Range(int min, int maxExclusive);  // min when the bounds are equal or reversed
    float Range(float min, float max);     // both ends possible

private:
    uint64_t state;
};

/// Chance as the game's rules use it: one shared state, whose draws tests may count.
class Random {
public:
    static void Seed(uint64_t seed);
    static int Range(int min, int maxExclusive);
    static float Range(float min, float max);
    static float Value() { return Range(0.0f, 1.0f); }

    /// In place, with one draw fewer than there are items.
    template <class T>
    static void Shuffle(std::vector<T>& items) {
        for (size_t left = items.size(); left > 1; --left)
            std::swap(items[left - 1], items[static_cast<size_t>(Range(0, static_cast<int>(left)))]);
    }

    /// A fresh id in the form 8-4-4-4-12. How often it is drawn changes nothing in the game.
    static std::string NewGuid();
    /// Seed for a private generator.
    static uint64_t FreshSeed();
    /// The same for what is only looked at. How often it is drawn changes nothing in the game.
    static uint64_t CosmeticSeed();
};

}  // namespace Engine
