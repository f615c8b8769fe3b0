/*
 * Gives access to the colours of images, scene texts and lines through shared objects that hold no
 * state. Find selects one by scheme type, and its methods then look for the matching component on
 * the target's object. If there is none, writing does nothing and reading returns no value. A
 * line's two colours are the ends of its gradient.
 */
#include "tools/devmenu/SchemeAdapter.h"

#include "engine/effects/LineRenderer.h"
#include "engine/ui/Image.h"
#include "engine/ui/SceneLabel.h"

namespace ColorSchemeEditor {

using namespace Engine;

void SetEnds(Gradient& gradient, const Colors& colors) {
    if (colors.empty()) return;
    // Two ends need two keys. The current colours at 0 and 1 are read before the keys are
    // replaced, so an end that gets no new colour keeps its look.
    if (gradient.keys.size() < 2) gradient.keys = {{0, gradient.Evaluate(0)}, {1, gradient.Evaluate(1)}};
    gradient.keys.front().color = colors[0];
    // A single colour changes just the start. Keys between the ends stay: with three keys and two
    // colours, the middle one is untouched.
    if (colors.size() > 1) gradient.keys.back().color = colors[1];
}

namespace {

/// Finds the component to recolour on the target's object.
template <class T>
T* As(const Object* target) {
    // The search goes through the owner, so the target can be another component of the same
    // object. A null target gives null.
    auto* component = dynamic_cast<const Component*>(target);
    return component ? component->Owner().GetComponent<T>() : nullptr;
}

/// For types whose colour is a single field.
template <class T>
class SingleColorAccess final : public IColorAccess {
public:
    int ColorsCount() const override { return 1; }
    void SetColor(Object* target, const Colors& colors) const override {
        // An empty list makes the object transparent, whereas SetEnds leaves a line unchanged.
        if (T* object = As<T>(target)) object->color = colors.empty() ? Clear : colors.front();
    }
    std::optional<Colors> GetColor(const Object* target) const override {
        const T* object = As<T>(target);
        return object ? std::optional<Colors>({object->color}) : std::nullopt;
    }
    std::string GetColorFieldNameByIndex(int) const override { return "Color"; }
};

class LineRendererColorAccess final : public IColorAccess {
public:
    bool IsGradientApplicable() const override { return true; }
    int ColorsCount() const override { return 2; }
    void SetColor(Object* target, const Colors& colors) const override {
        if (auto* line = As<LineRenderer>(target)) SetEnds(line->colorAlong, colors);
    }
    std::optional<Colors> GetColor(const Object* target) const override {
        const auto gradient = GetGradient(target);
        // Evaluates the gradient instead of reading its keys, as SetEnds may not have run yet.
        return gradient ? std::optional<Colors>({gradient->Evaluate(0), gradient->Evaluate(1)}) : std::nullopt;
    }
    std::string GetColorFieldNameByIndex(int index) const override { return index == 0 ? "StartColor" : "EndColor"; }
    void SetGradient(Object* target, const Gradient& gradient) const override {
        // Replaces all keys, unlike SetColor.
        if (auto* line = As<LineRenderer>(target)) line->colorAlong = gradient;
    }
    std::optional<Gradient> GetGradient(const Object* target) const override {
        const auto* line = As<LineRenderer>(target);
        return line ? std::optional(line->colorAlong) : std::nullopt;
    }
};

}  // namespace

const IColorAccess* IColorAccess::Find(SchemeType type) {
    // These live until the program ends, so callers can keep the pointer but must not delete it.
    static const SingleColorAccess<Image> images;
    static const SingleColorAccess<SceneLabel> texts;
    static const LineRendererColorAccess lines;
    switch (type) {
        case SchemeType::UiImage:
            return &images;
        case SchemeType::TextMesh:
        case SchemeType::Glyphix:  // there is only one type of text in scenes
            return &texts;
        case SchemeType::LineRenderer:
            return &lines;
        default:
            return nullptr;
    }
}

}  // namespace ColorSchemeEditor
