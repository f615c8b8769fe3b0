#pragma once
#include <algorithm>
#include <type_traits>

#include "engine/base/Delegate.h"
#include "engine/base/Random.h"
#include "framework/extensions/ObjectExtension.h"

namespace Modules::General {

/// A two-dimensional array: cell (x, y) is column x of row y.
template <class T>
class Grid {
public:
    Grid() = default;
    Grid(size_t width, size_t height) : width(width), cells(width * height) {}

    size_t Width() const { return width; }
    size_t Height() const { return width == 0 ? 0 : cells.size() / width; }
    T& operator()(size_t x, size_t y) { return cells[y * width + x]; }
    const T& operator()(size_t x, size_t y) const { return cells[y * width + x]; }

private:
    size_t width = 0;
    std::vector<T> cells;
};

/// Random picks, shuffling and source of lists. Random functions use Engine::Random, unless they are given a function
/// (min, max) -> int, which returns a number from min to max - 1.
class ArrayExtension {
public:
    /// Default-constructed value if the list is empty.
    template <class T, class RandomFactory>
    static T RandomObject(const std::vector<T>& list, RandomFactory&& randomFactory) {
        return list.empty() ? T() : list[static_cast<size_t>(randomFactory(0, static_cast<int>(list.size())))];
    }
    template <class T>
    static T RandomObject(const std::vector<T>& list) {
        return RandomObject(list, SharedRange);
    }

    /// Picks elements in random order, each position at most once. Returns at least one, unless the sequence is empty.
    /// Uses random numbers of its own.
    template <class Sequence>
    static auto RandomObjects(const Sequence& sequence, int elementsCount) {
        std::vector<std::decay_t<decltype(*std::begin(sequence))>> result(std::begin(sequence), std::end(sequence));
        Engine::RandomSource random;
        Shuffle(result, [&](int min, int max) { return random.Range(min, max); });
        if (!result.empty()) result.resize(std::clamp<size_t>(static_cast<size_t>(std::max(elementsCount, 1)), 1, result.size()));
        return result;
    }

    template <class T, class RandomFactory>
    static void Shuffle(std::vector<T>& list, RandomFactory&& randomFactory) {
        for (size_t i = list.size(); i > 1; --i) std::swap(list[static_cast<size_t>(randomFactory(0, static_cast<int>(i)))], list[i - 1]);
    }
    template <class T>
    static void Shuffle(std::vector<T>& list) {
        Engine::Random::Shuffle(list);
    }

    template <class T>
    static T FirstObject(const std::vector<T>& list) {
        return list.empty() ? T() : list.front();
    }
    template <class T>
    static T LastObject(const std::vector<T>& list) {
        return list.empty() ? T() : list.back();
    }

    /// False if the list already contains an equal element.
    template <class T>
    static bool AddExclusive(std::vector<T>& list, const std::type_identity_t<T>& element) {
        return InsertExclusive(list, static_cast<int>(list.size()), element);
    }
    template <class T, class Sequence>
    static void AddRangeExclusive(std::vector<T>& list, const Sequence& elements) {
        for (const auto& element : elements) AddExclusive(list, element);
    }
    /// The index is clamped to the list.
    template <class T>
    static bool InsertExclusive(std::vector<T>& list, int index, const std::type_identity_t<T>& element) {
        if (std::find(list.begin(), list.end(), element) != list.end()) return false;
        list.insert(list.begin() + std::clamp(index, 0, static_cast<int>(list.size())), element);
        return true;
    }

    /// The elements that only one of the lists contains, those of the first list first.
    template <class T>
    static std::vector<T> Diff(const std::vector<T>& list1, const std::vector<T>& list2) {
        std::vector<T> result;
        const auto addMissing = [&](const std::vector<T>& from, const std::vector<T>& in) {
            for (const T& each : from)
                if (std::find(in.begin(), in.end(), each) == in.end()) result.push_back(each);
        };
        addMissing(list1, list2);
        addMissing(list2, list1);
        return result;
    }

    /// Stops after the first call that returns true. The function may be null.
    template <class Sequence>
    static void ForEach(Sequence&& sequence, const Engine::Delegate<bool(decltype(*std::begin(sequence)))>& breakFunc) {
        if (!breakFunc) return;
        for (auto&& element : sequence)
            if (breakFunc(element)) return;
    }

    /// For engine objects: null and destroyed ones are never found.
    template <class T, class U>
    static bool ArrayContains(const std::vector<T>& array, const U& value) {
        return !ObjectExtension::IsNull(value) && std::find(array.begin(), array.end(), value) != array.end();
    }
    /// For engine objects: null and destroyed elements of the first list equal anything.
    template <class T, class U>
    static bool ArrayEqual(const std::vector<T>& list1, const std::vector<U>& list2) {
        return std::equal(list1.begin(), list1.end(), list2.begin(), list2.end(),
                          [](const T& a, const U& b) { return ObjectExtension::IsNull(a) || a == b; });
    }

    /// Replaces the contents by `count` values: copies of a value, or the results of a function, which may take the index.
    template <class Collection, class Source>
    static Collection& InitWith(Collection& collection, Source source, int count) {
        collection.clear();
        for (int i = 0; i < count; ++i) collection.insert(collection.end(), ValueOf(source, i));
        return collection;
    }
    template <class T, class Source>
    static std::vector<T>& FillWith(std::vector<T>& array, Source&& source) {
        for (size_t i = 0; i < array.size(); ++i) array[i] = ValueOf(source, static_cast<int>(i));
        return array;
    }
    /// The same, row by row; the function may take x and y.
    template <class T, class Source>
    static Grid<T>& FillWith(Grid<T>& array, Source&& source) {
        for (size_t y = 0; y < array.Height(); ++y)
            for (size_t x = 0; x < array.Width(); ++x) array(x, y) = ValueOf(source, static_cast<int>(x), static_cast<int>(y));
        return array;
    }

    /// Replaces the array by default values if it doesn't have the desired length, or at least that length.
    template <class T>
    static std::vector<T>& EnsureLength(std::vector<T>& array, size_t desiredLength, bool ensureAtLeast = false) {
        if (ensureAtLeast ? array.size() < desiredLength : array.size() != desiredLength) array = std::vector<T>(desiredLength);
        return array;
    }
    /// Returns the array without that element; unchanged if the index is out of range.
    template <class T>
    static std::vector<T> RemoveAt(std::vector<T> array, int index) {
        if (index >= 0 && static_cast<size_t>(index) < array.size()) array.erase(array.begin() + index);
        return array;
    }

private:
    static int SharedRange(int min, int max) { return Engine::Random::Range(min, max); }

    template <class Source, class... Index>
    static decltype(auto) ValueOf(Source& source, Index... index) {
        if constexpr (std::is_invocable_v<Source&, Index...>) return source(index...);
        else if constexpr (std::is_invocable_v<Source&>) return source();
        else return (source);
    }
};

}  // namespace Modules::General
