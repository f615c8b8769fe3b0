#pragma once
#include "engine/render/Camera.h"
#include "engine/render/Renderer.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectMask.h"

namespace Engine {

/// A surface for user interface: screens, popups, signs in the world.
///
/// The outermost canvas sizes and positions itself; nested ones are laid out like any rectangle, and may
/// have their own sorting order. Graphics are drawn in hierarchy order, in as few draw calls as their
/// textures allow.
class Canvas : public Renderer {
public:
    enum class Mode {
        Camera,   // fills the camera's view at the given distance; like Overlay if there is no camera
        Overlay,  // fills the window on top of all cameras, one unit per pixel unless there is a CanvasScaler
        World,    // stays where its transform is
    };

    Mode mode = Mode::Camera;
    Ref<Engine::Camera> camera;
    float distance = 100;
    bool overridesSorting = false;     // nested canvas: sorted by its own layer and order instead of the hierarchy
    bool worksWhileSuspended = false;  // still receives input while the frame loop is suspended
    bool countsEveryClick = false;     // a double click counts twice, for tools with buttons like + and -

    /// Setting an unknown name creates a new layer above the existing ones.
    const std::string& SortingLayerName() const;
    void SetSortingLayerName(std::string_view name);

    /// The outermost canvas above it, or itself.
    Canvas& Root() const;
    bool IsRoot() const { return &Root() == this; }
    /// Screen pixels per canvas unit.
    float PixelsPerUnit() const { return pixelsPerUnit; }
    /// The camera that displays it, also if `camera` isn't set. Null if there is none.
    Engine::Camera* ViewCamera() const;
    /// The one that displays it at a screen position, since a canvas in the world may be visible to several cameras.
    Engine::Camera* ViewCamera(const Vector2& screen) const;

    /// Updates all layouts immediately, instead of at the end of the frame.
    static void LayoutAll();

    /// The topmost graphic at a screen position that receives touches; null if there is none.
    static Graphic* HitTest(const Vector2& screen);

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

    /// The default material for graphics.
    static Material& DefaultMaterial();

    // For tests and benchmarks.
    static unsigned BuildCount();  // how often the vertices of a graphic were rebuilt
    size_t BatchCount() const { return batches.size(); }

protected:
    void OnEnable() override;
    void OnDisable() override;

private:
    struct Group {
        Ref<CanvasGroup> group;
        int parent;  // index of the group above it; -1 if there is none
        float alpha = 1;
        bool blocksInput = true;
    };
    struct Mask {
        Ref<RectMask> mask;
        int parent;
        uint64_t state = 0;
    };
    struct Element {
        Graphic* graphic;
        int layer, group, mask;  // indices; -1 if there is no group or mask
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
    bool IsVisibleTo(const Engine::Camera& view) const;
    bool IsOverlay() const { return mode == Mode::Overlay || (mode == Mode::Camera && !camera); }

    unsigned treeVersion = 0;
    std::vector<Canvas*> layers;  // sorted separately: this canvas, and nested ones with their own sorting order
    std::vector<Group> groups;
    std::vector<Mask> masks;
    std::vector<Element> elements;
    std::vector<LayoutPart> layout;
    std::vector<Batch> batches;
    bool needsFill = true;
    float pixelsPerUnit = 1;
    mutable Canvas* root = nullptr;  // cached; valid for `rootVersion`
    mutable unsigned rootVersion = 0;
    std::optional<int> ownLayer;  // the original layer of its object, while it is an overlay

    REFLECT(Canvas, Renderer, mode, camera, distance, overridesSorting, worksWhileSuspended, countsEveryClick)
};
REFLECT_ENUM(Canvas::Mode, Camera, Overlay, World)

}  // namespace Engine
