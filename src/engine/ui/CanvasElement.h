#pragma once
#include <functional>

#include "engine/scene/RectTransform.h"

namespace Engine {

/// One number for any values: canvases compare it to notice what has changed, so that fields are plain
/// and whoever writes them has nothing to report.
class StateHash {
public:
    template <class... T>
    static uint64_t Of(const T&... values) {
        StateHash hash;
        (hash.Add(values), ...);
        return hash.value;
    }

    template <class T>
    void Add(const T& thing) {
        if constexpr (std::is_same_v<T, std::string>) Mix(std::hash<std::string>()(thing));
        else if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) Mix(BitsOf(thing));
        else if constexpr (std::is_pointer_v<T>) Mix(reinterpret_cast<uintptr_t>(thing));
        else AddWords(thing);
    }

private:
    template <class T>
    static uint64_t BitsOf(const T& number) {
        uint64_t bits = 0;
        std::memcpy(&bits, &number, sizeof(number));
        return bits;
    }
    template <class T>
    void AddWords(const T& record) {
        static_assert(std::is_trivially_destructible_v<T> && sizeof(T) % 4 == 0);
        uint32_t words[sizeof(T) / 4];
        std::memcpy(words, static_cast<const void*>(&record), sizeof(T));
        for (const uint32_t word : words) Mix(word);
    }
    void Mix(uint64_t bits) {
        value = (value ^ bits) * 0x9E3779B97F4A7C15ull;
        value ^= value >> 29;
    }
    uint64_t value = 0xCBF29CE484222325ull;
};

/// The base of everything that a canvas takes notice of: graphics, groups, masks and layouts.
class CanvasElement : public Component {
public:
    /// Changes with everything that has a say in the sizes of the layout it lies in.
    virtual uint64_t SizeState() const { return 0; }

protected:
    // Whoever overrides these calls them too: they make the canvas gather its elements anew.
    void OnEnable() override { RectTransform::TouchTree(); }
    void OnDisable() override { RectTransform::TouchTree(); }

    REFLECT(CanvasElement, Component)
};

/// Fades, switches off or opens to what lies behind everything on its object and below it. Groups
/// inside groups multiply.
class CanvasGroup : public CanvasElement {
public:
    float alpha = 1;
    bool interactable = true;  // off: its buttons do nothing, from this moment on
    bool blocksInput = true;   // off: touches go through it
    bool ignoresParents = false;

    /// What all groups above and on an object say together.
    static bool IsInteractable(const SceneObject& object);

    REFLECT(CanvasGroup, CanvasElement, alpha, interactable, blocksInput, ignoresParents)
};

/// Shows nothing below it outside its own rectangle, and takes no touches there.
class RectMask : public CanvasElement {
    REFLECT(RectMask, CanvasElement)
};

/// Lays its rectangle over the part of the screen that no notch or rounding covers.
class SafeArea : public CanvasElement {
public:
    void Apply();

protected:
    void OnEnable() override;

    REFLECT(SafeArea, CanvasElement)
};

}  // namespace Engine
