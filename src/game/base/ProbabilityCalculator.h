/*
 * Chooses an index at random, in proportion to weights that may come from floats, ints, objects
 * with their own weight or a function of the caller. Each convenience overload wraps the container
 * in a matching IWeightProvider and passes it to Choose, which settles the generator and calls the
 * overload taking a provider. The algorithm therefore exists once and sees just a count and a
 * weight per index. Providers refer to the caller's container and live for one call.
 */
#pragma once
#include <functional>
#include <vector>

#include "engine/base/Random.h"

/// Weighted random choices.
namespace Hc::HelperClasses::ProbabilityCalc {

// The source of the single draw, which is made with the sum of the weights as maxValue. An
// implementation that returned more than maxValue could make the choice end with -1.
class IRandom {
public:
    virtual ~IRandom() = default;
    /// From 0 to maxValue.
    virtual float NextFloat(float maxValue) = 0;
};

/// Uses the game's shared random numbers.
class MotorRandomImpl final : public IRandom {
public:
    float NextFloat(float maxValue) override { return Engine::Random::Range(0.0f, maxValue); }
};

/// Uses the caller's generator, which must outlive it.
class FrameworkRandomImpl final : public IRandom {
public:
    explicit FrameworkRandomImpl(Engine::RandomSource& random) : random(random) {}
    // Multiplies in double and rounds to float once, at the end.
    float NextFloat(float maxValue) override { return static_cast<float>(random.NextDouble() * static_cast<double>(maxValue)); }

private:
    Engine::RandomSource& random;
};

// For items that carry their own weight. A vector of a derived class can be passed to the
// calculator without a weights function.
class IWeight {
public:
    virtual ~IWeight() = default;
    virtual float GetWeight() const = 0;
};

// Pairs a value with a whole-number weight. The default weight of 0 means that an item left unset
// isn't chosen from a list of several, though it is if it is the only one.
template <class T>
class WeightedValue final : public IWeight {
public:
    T value{};
    int weight = 0;

    WeightedValue() = default;
    WeightedValue(T value, int weight) : value(std::move(value)), weight(weight) {}
    float GetWeight() const override { return static_cast<float>(weight); }
};

/// Weights by index, whatever container the caller uses. Implementations don't copy it.
class IWeightProvider {
public:
    virtual ~IWeightProvider() = default;
    virtual int Count() const = 0;
    // Asked twice per index in a choice, first for the total and then for the running sum, so it
    // must give the same answer both times.
    virtual float GetWeightAtIdx(int idx) const = 0;
};

template <class T, class WeightsFunc>
class FuncWeightProvider : public IWeightProvider {
public:
    FuncWeightProvider(const std::vector<T>& list, WeightsFunc weightsFunc) : list(list), weightsFunc(std::move(weightsFunc)) {}
    int Count() const override { return static_cast<int>(list.size()); }
    // int weights above 16,777,216 may be rounded, since float can't hold every whole number
    // beyond that.
    float GetWeightAtIdx(int idx) const override { return static_cast<float>(weightsFunc(list[static_cast<size_t>(idx)])); }

private:
    // A reference, so the list must outlive the provider and keep its elements unchanged during a
    // choice. Don't build a provider from a temporary vector and keep it.
    const std::vector<T>& list;
    WeightsFunc weightsFunc;
};

namespace Detail {
struct OwnWeight {
    float operator()(const IWeight& item) const { return item.GetWeight(); }
};
}  // namespace Detail

// The elements are the weights themselves, so identity serves as the weights function.
class FloatArrayWeightProvider final : public FuncWeightProvider<float, std::identity> {
public:
    explicit FloatArrayWeightProvider(const std::vector<float>& array) : FuncWeightProvider(array, {}) {}
};
class IntListWeightProvider final : public FuncWeightProvider<int, std::identity> {
public:
    explicit IntListWeightProvider(const std::vector<int>& list) : FuncWeightProvider(list, {}) {}
};
template <class T>
class WeightListWeightProvider final : public FuncWeightProvider<T, Detail::OwnWeight> {
public:
    explicit WeightListWeightProvider(const std::vector<T>& list) : FuncWeightProvider<T, Detail::OwnWeight>(list, {}) {}
};

/// Returns an index, or -1 if exactly 0 is drawn or all weights are 0. Every call draws one random number, unless
/// there is only one item. Uses the game's shared random numbers by default.
class ProbabilityCalculator {
public:
    // Here the generator comes first, unlike in the other overloads. Null selects the default one.
    static int GetChoiceIndexWithWeights(IRandom* random, const std::vector<float>& weights) {
        return Choose(FloatArrayWeightProvider(weights), random);
    }
    static int GetChoiceIndexWithWeights(const std::vector<int>& weights, IRandom* random = nullptr) {
        return Choose(IntListWeightProvider(weights), random);
    }
    template <class T>
    requires std::is_base_of_v<IWeight, T>
    static int GetChoiceIndexWithWeights(const std::vector<T>& weights, IRandom* random = nullptr) {
        return Choose(WeightListWeightProvider<T>(weights), random);
    }
    // The constraint keeps a pointer to a generator from being taken for a weights function: such
    // a pointer can't be called, so the call goes to one of the overloads above. weightsFunc runs
    // twice per item and should have no side effects.
    template <class T, class WeightsFunc>
    requires std::is_invocable_v<WeightsFunc&, const T&>
    static int GetChoiceIndexWithWeights(const std::vector<T>& items, WeightsFunc weightsFunc, IRandom* random = nullptr) {
        return Choose(FuncWeightProvider<T, WeightsFunc>(items, std::move(weightsFunc)), random);
    }
    // Throws if weights is null or has no items. A single item gives index 0 whatever its weight,
    // even 0.
    static int GetChoiceIndexWithWeights(const IWeightProvider* weights, IRandom& random);

private:
    static int Choose(const IWeightProvider& weights, IRandom* random);
};

}  // namespace Hc::HelperClasses::ProbabilityCalc
