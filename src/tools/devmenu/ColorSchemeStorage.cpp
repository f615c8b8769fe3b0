#include "tools/devmenu/ColorSchemeStorage.h"

#include "engine/base/Log.h"
#include "engine/effects/LineRenderer.h"
#include "engine/render/Material.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Image.h"
#include "engine/ui/SceneLabel.h"

namespace ColorSchemeEditor {

using namespace Engine;

namespace {

/// What is to be coloured, which any component beside it may stand for.
template <class T>
T* As(const Object* target) {
    auto* component = dynamic_cast<const Component*>(target);
    return component ? component->Owner().GetComponent<T>() : nullptr;
}

/// Things with one colour, which is a field of theirs.
template <class T>
class SingleColorAccess final : public IColorAccess {
public:
    int ColorsCount() const override { return 1; }
    void SetColor(Object* target, const Colors& colors) const override {
        if (T* thing = As<T>(target)) thing->color = colors.empty() ? Clear : colors.front();
    }
    std::optional<Colors> GetColor(const Object* target) const override {
        const T* thing = As<T>(target);
        return thing ? std::optional<Colors>({thing->color}) : std::nullopt;
    }
    std::string GetColorFieldNameByIndex(int) const override { return "Color"; }
};

void SetEnds(Gradient& gradient, const Colors& colors) {
    if (colors.empty()) return;
    if (gradient.keys.size() < 2) gradient.keys = {{0, gradient.Evaluate(0)}, {1, gradient.Evaluate(1)}};
    gradient.keys.front().color = colors[0];
    if (colors.size() > 1) gradient.keys.back().color = colors[1];
}

class LineRendererColorAccess final : public IColorAccess {
public:
    bool IsGradientApplicable() const override { return true; }
    int ColorsCount() const override { return 2; }
    void SetColor(Object* target, const Colors& colors) const override {
        if (auto* line = As<LineRenderer>(target)) SetEnds(line->colorAlong, colors);
    }
    std::optional<Colors> GetColor(const Object* target) const override {
        const auto gradient = GetGradient(target);
        return gradient ? std::optional<Colors>({gradient->Evaluate(0), gradient->Evaluate(1)}) : std::nullopt;
    }
    std::string GetColorFieldNameByIndex(int index) const override { return index == 0 ? "StartColor" : "EndColor"; }
    void SetGradient(Object* target, const Gradient& gradient) const override {
        if (auto* line = As<LineRenderer>(target)) line->colorAlong = gradient;
    }
    std::optional<Gradient> GetGradient(const Object* target) const override {
        const auto* line = As<LineRenderer>(target);
        return line ? std::optional(line->colorAlong) : std::nullopt;
    }
};

}  // namespace

const IColorAccess* IColorAccess::Find(SchemeType type) {
    static const SingleColorAccess<Image> images;
    static const SingleColorAccess<SceneLabel> texts;
    static const LineRendererColorAccess lines;
    switch (type) {
        case SchemeType::UiImage:
            return &images;
        case SchemeType::TextMesh:
        case SchemeType::Glyphix:  // the scene has one kind of letters
            return &texts;
        case SchemeType::LineRenderer:
            return &lines;
        default:
            return nullptr;
    }
}

// ---- materials

void MaterialSchemeAdapter::SetColor(Object* target, const Colors& colors) const {
    if (auto* material = dynamic_cast<Material*>(target))
        for (size_t i = 0; i < std::min(shaderProperties.size(), colors.size()); ++i) material->SetColor(shaderProperties[i], colors[i]);
}

std::optional<Colors> MaterialSchemeAdapter::GetColor(const Object* target) const {
    const auto* material = dynamic_cast<const Material*>(target);
    if (!material) return std::nullopt;
    Colors colors;
    for (const std::string& name : shaderProperties) colors.push_back(material->GetColor(name));
    return colors;
}

std::string MaterialSchemeAdapter::GetColorFieldNameByIndex(int index) const {
    return index >= 0 && index < ColorsCount() ? shaderProperties[static_cast<size_t>(index)] : "";
}

// ---- schemes

Engine::Gradient ColorSchemePreset::GradientBetweenColors() const {
    Engine::Gradient gradient = Gradient;
    SetEnds(gradient, Colors);
    return gradient;
}

ColorScheme::ColorScheme(std::string name, int id) : schemeName(std::move(name)), schemeId(id) { Log::Info("add scheme with {}", id); }

SchemeType ColorScheme::Type() const {
    if (schemeType == SchemeType::None && dynamic_cast<Material*>(target.Get())) return SchemeType::Material;
    return schemeType;
}

const IColorAccess* ColorScheme::ColorAccess() const {
    const IColorAccess* access = IColorAccess::Find(Type());
    return access ? access : schemeAdapter.Get();
}

std::vector<Object*> ColorScheme::FindTargets() const {
    if (targetId == 0) return {target.Get()};
    std::vector<Object*> targets;
    for (const ColorSchemeTargetMarker* marker : Scene::FindComponents<ColorSchemeTargetMarker>())
        if (marker->Id() == targetId) targets.push_back(marker->Target());
    return targets;
}

void ColorScheme::Apply(const ColorSchemePreset& preset) {
    const IColorAccess* access = ColorAccess();
    if (!access) return;
    for (Object* each : FindTargets()) {
        const auto isSame = [&](const Original& original) { return original.target == each; };
        const auto colors = access->GetColor(each);
        if (colors && std::none_of(originals.begin(), originals.end(), isSame))
            originals.push_back({each, *colors, access->GetGradient(each)});
        access->SetGradient(each, preset.Gradient);
        access->SetColor(each, preset.Colors);
    }
}

void ColorScheme::RevertChanges() {
    for (const Original& original : originals) {
        ColorAccess()->SetColor(original.target, original.colors);
        if (original.gradient) ColorAccess()->SetGradient(original.target, *original.gradient);
    }
}

int ColorSchemeStorage::GetMaxSchemeId() const {
    int highest = -1;
    for (const ColorScheme& scheme : schemes) highest = std::max(highest, scheme.schemeId);
    return highest;
}

}  // namespace ColorSchemeEditor
