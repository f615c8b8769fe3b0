#pragma once
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectMask.h"

namespace Engine {

/// A surface for graphics: screens, popups, signs in the world.
///
/// The outermost canvas of a tree sizes and places itself; those inside lie in it like any rectangle, and
/// may have a sorting order of their own. Everything on it has a real place in the world. Graphics are
/// drawn in the order of the tree, joined into as few draws as their textures allow.
class Canvas : public Renderer {
public:
    enum class Mode {
        Camera,   // fills the view, at a distance before the camera; without a camera it is an overlay
        Overlay,  // fills the window above all cameras, in real pixels unless a scaler says otherwise
        World,    // stands wherever its transform is
    };

    Mode mode = Mode::Camera;
    Ref<Engine::Camera> camera;
    float distance = 100;
    bool overridesSorting = false;  // inside another canvas: sorts by its own order, not by its place
    bool worksWhileHeld = false;    // goes on taking touches while the game is held
    bool countsEveryClick = false;  // for tools with steppers; elsewhere a double click is one click

    /// Sorting layers have names in data; an unknown one is made, above those there are.
    const std::string& SortingLayerName() const;
    void SetSortingLayerName(std::string_view name);

    /// The outermost canvas above, or itself.
    Canvas& Root() const;
    bool IsRoot() const { return &Root() == this; }
    /// How many pixels a unit of the canvas has on the screen.
    float PixelsPerUnit() const { return pixelsPerUnit; }
    /// The camera that shows it.
    Engine::Camera* ShownBy() const;

    /// Brings sizes and places of everything up to date at once; else that happens before drawing.
    static void LayoutAll();

    /// The topmost graphic under a point of the screen that takes touches; none when there is none.
    static Graphic* Hit(const Vector2& screen);

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

    /// What graphics are drawn with unless they say otherwise.
    static Material& UsualMaterial();

    /// For tests and benchmarks: how often vertices were made, and how many draws the canvas takes.
    static unsigned BuildCount();
    size_t BatchCount() const { return batches.size(); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Group {
        Ref<CanvasGroup> group;
        int above;  // -1 for none
        float alpha = 1;
        bool blocksInput = true;
    };
    struct Mask {
        Ref<RectMask> mask;
        int above;
        uint64_t state = 0;
    };
    struct Layer {  // what is sorted as one: this canvas, or one inside with an order of its own
        Canvas* canvas;
    };
    struct Element {
        Graphic* graphic;
        int layer, group, mask;
        uint32_t batch = 0, firstVertex = 0, vertexCount = 0, indexCount = 0;
    };
    struct Batch {
        std::shared_ptr<Mesh> mesh;
        Texture* texture;
        const Engine::Material* material;
        int layer;
        bool isChanged;
    };
    struct LayoutPart {
        CanvasElement* element;
        uint64_t state;
    };

    void UpdatePose();
    void Gather();
    void Gather(const Transform& transform, int layer, int group, int mask);
    void UpdateLayout();
    void UpdateGroups();
    void UpdateMeshes();
    bool UpdateElement(Element& element, const Matrix4& toCanvas);
    void FillBatches();
    bool IsHit(const Element& element, const Ray& ray) const;
    bool IsShownBy(const Engine::Camera& view) const;
    bool IsOverlay() const { return mode == Mode::Overlay || (mode == Mode::Camera && !camera); }

    unsigned treeVersion = 0;
    std::vector<Layer> layers;
    std::vector<Group> groups;
    std::vector<Mask> masks;
    std::vector<Element> elements;
    std::vector<LayoutPart> layout;
    std::vector<Batch> batches;
    bool needsFill = true;
    float pixelsPerUnit = 1;
    mutable Canvas* root = nullptr;  // as of the tree's version below
    mutable unsigned rootVersion = 0;
    std::optional<int> ownLayer;  // of its object, while it is an overlay

    REFLECT(Canvas, Renderer, mode, camera, distance, overridesSorting, worksWhileHeld, countsEveryClick)
};
REFLECT_ENUM(Canvas::Mode, Camera, Overlay, World)

}  // namespace Engine
