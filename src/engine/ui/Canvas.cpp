/*
 * Turns the hierarchy below an outermost canvas into batches of triangles, and finds the graphic
 * under a screen position. Draw does its work only for the root: it updates the pose and the
 * layout, brings the vertices of changed graphics up to date, and adds one item per batch to the
 * draw list. Gather flattens the tree into lists that refer to each other by index; they are kept
 * until the tree version changes. Layout, drawing and hit tests share these lists, so each of them
 * calls Gather before it reads them.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>

#include "engine/base/Statics.h"
#include "engine/render/Screen.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Atlas.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/ContentSizeFitter.h"
#include "engine/ui/Layout.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

namespace {

// The enabled canvases, in the order in which they were enabled; Draw and HitTest use that order
// to decide between equals. The vector is never destroyed, so it still exists if a canvas is
// disabled while the program exits.
std::vector<Canvas*>& Canvases() {
    static auto* canvases = new std::vector<Canvas*>();
    return *canvases;
}

std::shared_ptr<Material> defaultMaterial;
Ref<Camera> overlayCamera;
unsigned buildCount = 0;
Vector2 drawnSize{0, 0};

const Statics::Reset reset{[] {
    defaultMaterial.reset();
    overlayCamera = nullptr;
    buildCount = 0;
}};

/// One unit per pixel, with the origin in the window's lower left corner.
Camera& OverlayCamera() {
    if (!overlayCamera) {
        overlayCamera = SceneObject::Create("OverlayCamera")->AddComponent<Camera>();
        // HitTest ranks by camera depth first, so overlay canvases win against those of every
        // camera with a depth below 1000.
        overlayCamera->depth = 1000;
        overlayCamera->layerMask = Layers::MaskOf(Layers::Overlay);
        overlayCamera->SetClearMode(ClearMode::Depth);
        overlayCamera->orthographic = true;
        overlayCamera->drawsShadows = false;
        overlayCamera->nearPlane = 1;
        overlayCamera->farPlane = 4000;
    }
    // Repeated on each call to follow the window's size. At 1920 x 1080, `orthographicSize` is 540
    // and the camera is centred at (960, 540). The 2000 must match the overlay's `viewDistance` in
    // UpdatePose.
    const Vector2 size(Screen::Width(), Screen::Height());
    overlayCamera->orthographicSize = size.y / 2;
    overlayCamera->GetTransform().SetPosition({size / 2.0f, -2000});
    return *overlayCamera;
}

bool AreClose(const Matrix4& a, const Matrix4& b) {
    for (int column = 0; column < 4; ++column)
        for (int row = 0; row < 3; ++row)
            if (std::abs(a[column][row] - b[column][row]) > (column == 3 ? 0.005f : 1e-5f)) return false;
    return true;
}

/// Where a ray hits a rectangle, in its local space; nullopt if it misses.
std::optional<Vector2> Intersect(const Ray& ray, const Transform& transform, const Rect& area) {
    const Matrix4& matrix = transform.LocalToWorld();
    // The cross products give the local coordinates without inverting the matrix, also if the axes
    // are scaled or not perpendicular. With x = (2, 0, 0) and y = (0, 2, 0), the normal is (0, 0,
    // 4) and `size` is 16. A hit at (1, 0, 0) from the rectangle's origin then has a local x of 8
    // / 16 = 0.5.
    const Vector3 x(matrix[0]), y(matrix[1]), normal = glm::cross(x, y), to = Vector3(matrix[3]) - ray.origin;
    const float facing = glm::dot(normal, ray.direction), size = glm::dot(normal, normal);
    if (size < 1e-20f || std::abs(facing) < 1e-12f) return std::nullopt;  // no size, or seen from the side
    const float distance = glm::dot(normal, to) / facing;
    if (distance < 0) return std::nullopt;
    const Vector3 hit = ray.direction * distance - to;
    const Vector2 local(glm::dot(glm::cross(hit, y), normal) / size, glm::dot(glm::cross(x, hit), normal) / size);
    if (!area.Contains(local)) return std::nullopt;
    return local;
}

}  // namespace

const std::string& Canvas::SortingLayerName() const { return SortingLayers::NameOf(sortingLayer); }
void Canvas::SetSortingLayerName(std::string_view name) { sortingLayer = SortingLayers::ByName(name); }
Material& Canvas::DefaultMaterial() {
    // Shared by all graphics without a material of their own. FillBatches compares materials by
    // address, so separate copies would split the batches.
    if (!defaultMaterial) {
        defaultMaterial = std::make_shared<Material>();
        defaultMaterial->shader = "UI/Default";
        defaultMaterial->blend = Material::Blend::Transparent;
        defaultMaterial->doubleSided = true;
    }
    return *defaultMaterial;
}

unsigned Canvas::BuildCount() { return buildCount; }

Canvas& Canvas::Root() const {
    // Walks up to the top without stopping at the first canvas, so the last one found is the
    // outermost. The result is kept until the tree version changes.
    if (rootVersion != RectTransform::TreeVersion()) {
        rootVersion = RectTransform::TreeVersion();
        root = const_cast<Canvas*>(this);
        for (const Transform* at = GetTransform().Parent(); at; at = at->Parent())
            if (auto* canvas = at->Owner().GetComponent<Canvas>()) root = canvas;
    }
    return *root;
}

void Canvas::OnEnable() {
    Canvases().push_back(this);
    // Root and Gather keep their results for one tree version, and both depend on which canvases
    // are there and running.
    RectTransform::TouchTree();
    if (IsRoot()) UpdatePose();
}

void Canvas::OnDisable() {
    std::erase(Canvases(), this);
    RectTransform::TouchTree();
}

Camera* Canvas::ViewCamera() const {
    const Canvas& root = Root();
    if (root.IsOverlay()) return &OverlayCamera();
    if (root.camera) return root.camera;
    for (Engine::Camera* each : Engine::Camera::All())
        if (each->layerMask & Layers::MaskOf(root.Owner().Layer())) return each;
    return nullptr;
}

// Only a world canvas without a camera of its own can choose between several cameras. Null means
// that the position is outside the camera's part of the window, which makes HitTest skip the
// canvas.
Camera* Canvas::ViewCamera(const Vector2& screen) const {
    Engine::Camera* view = ViewCamera();
    if (const Canvas& root = Root(); root.mode == Mode::World && !root.camera)
        for (Engine::Camera* each : Engine::Camera::All())  // the last one is on top
            if (each->layerMask & Layers::MaskOf(root.Owner().Layer()) && each->PixelRect().Contains(screen)) view = each;
    return view && view->PixelRect().Contains(screen) ? view : nullptr;
}

void Canvas::UpdatePose() {
    const bool isOverlay = IsOverlay();
    if (isOverlay != (Owner().Layer() == Layers::Overlay)) {
        // Only the overlay camera draws Layers::Overlay.
        if (isOverlay) ownLayer = Owner().Layer();
        // If the object was in the overlay layer from the start, no other layer has been stored,
        // and it goes to Layers::Default.
        Owner().SetLayer(isOverlay ? Layers::Overlay : ownLayer.value_or(Layers::Default));
    }
    RectTransform* rect = Owner().GetRectTransform();
    if (mode == Mode::World || !rect) return;

    // `camera` is set if it is used here: world canvases have returned above, and IsOverlay()
    // covers Mode::Camera without a camera.
    const Engine::Camera& view = isOverlay ? OverlayCamera() : *camera;
    const Vector2 screen(view.PixelWidth(), view.PixelHeight());  // the camera may use only part of the window
    pixelsPerUnit = 1;
    if (const auto* scaler = GetComponent<CanvasScaler>(); scaler && scaler->IsEnabled()) {
        // The smaller factor is used, so the reference area always fits into the view. With 1920 x
        // 1080 pixels and a reference of 1280 x 960, the factors are 1.5 and 1.125; the canvas
        // becomes about 1707 x 960 units. The lower limit of 1 prevents a division by zero.
        const Vector2 scale = screen / glm::max(scaler->referenceSize, Vector2(1));
        pixelsPerUnit = std::min(scale.x, scale.y);
    }
    const Transform& eye = view.GetTransform();
    const float viewDistance = isOverlay ? 2000 : distance;
    // The height of the view, in world units, at the canvas's distance. With a field of view of 60
    // degrees and a distance of 100 it is about 115.5. If that covers 1080 pixels at one pixel per
    // unit, the canvas gets a scale of about 0.107.
    const float height = view.orthographic ? view.orthographicSize * 2 : 2 * viewDistance * std::tan(Radians(view.fieldOfView) / 2);
    const Quaternion rotation = eye.Rotation();
    const Vector3 position = eye.Position() + rotation * Forward * viewDistance;
    const Vector3 scale(height / screen.y * pixelsPerUnit);

    rect->SetPivot({0.5f, 0.5f});
    rect->SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    rect->SetSizeDelta(screen / pixelsPerUnit);
    // Rounding errors must not count as movement.
    if (glm::distance(rect->Position(), position) > viewDistance * 1e-6f) rect->SetPosition(position);
    // The absolute value is needed because a quaternion and its negative describe the same
    // rotation.
    if (std::abs(glm::dot(rect->Rotation(), rotation)) < 1 - 1e-7f) rect->SetRotation(rotation);
    if (glm::distance(rect->WorldScale(), scale) > scale.x * 1e-5f) {
        // Only the local scale can be set, so the parent's share is divided out.
        const Vector3 parentScale = rect->Parent() ? rect->Parent()->WorldScale() : Vector3(1);
        rect->SetLocalScale(scale / parentScale);
    }
}

void Canvas::Gather() {
    // The lists hold plain pointers to components. Whatever adds or removes one has to change the
    // tree version before the lists are read again.
    if (treeVersion == RectTransform::TreeVersion()) return;
    treeVersion = RectTransform::TreeVersion();
    layers.clear();
    groups.clear();
    masks.clear();
    elements.clear();
    layout.clear();
    needsFill = true;
    layers.push_back(this);
    Gather(GetTransform(), 0, -1, -1);
}

// Appends an object and then its children, so the elements end up in drawing order and parents
// come before their descendants. `layer`, `group` and `mask` are passed by value: a change made by
// a component reaches the object's children, but not its siblings.
void Canvas::Gather(const Transform& transform, int layer, int group, int mask) {
    const SceneObject& object = transform.Owner();
    if (!object.IsActiveInHierarchy()) return;
    const bool isInLayout = transform.Parent() && transform.Parent()->GetComponent<LayoutGroup>();
    const auto* fitter = object.GetComponent<ContentSizeFitter>();
    const size_t first = elements.size(), firstLayout = layout.size();
    for (const auto& component : object.Components()) {
        if (!component->IsAlive()) continue;
        if (auto* canvas = dynamic_cast<Canvas*>(component.get()); canvas && canvas != this) {
            if (!canvas->IsRunning()) return;  // hides everything on it
            canvas->pixelsPerUnit = pixelsPerUnit;
            if (canvas->overridesSorting) {
                layer = static_cast<int>(layers.size());
                layers.push_back(canvas);
                // Components that were listed before the canvas on the same object move to the new
                // layer too, so their order on the object doesn't matter. Groups and masks below
                // do the same.
                for (size_t i = first; i < elements.size(); ++i) elements[i].layer = layer;
            }
        }
        auto* element = dynamic_cast<CanvasElement*>(component.get());
        if (!element || !element->IsRunning()) continue;
        if (auto* graphic = dynamic_cast<Graphic*>(element)) {
            Element& added = elements.emplace_back();
            added.graphic = graphic;
            added.layer = layer;
            added.group = group;
            added.mask = mask;
            // The size of a graphic is watched only if a layout group on its parent or a fitter on
            // its own object can use it. Other graphics can change without causing a new layout.
            if (isInLayout || fitter) layout.push_back({element, 0});
        } else if (auto* newGroup = dynamic_cast<CanvasGroup*>(element)) {
            groups.push_back({newGroup, group});
            // A group is added after the one above it, so a parent's index is always lower than
            // its child's. UpdateGroups relies on this, and UpdateMeshes relies on the same order
            // of the masks.
            group = static_cast<int>(groups.size()) - 1;
            for (size_t i = first; i < elements.size(); ++i) elements[i].group = group;
        } else if (auto* newMask = dynamic_cast<RectMask*>(element)) {
            masks.push_back({newMask, mask});
            mask = static_cast<int>(masks.size()) - 1;
            for (size_t i = first; i < elements.size(); ++i) elements[i].mask = mask;
        } else if (element == fitter) {  // first, since the other components depend on the size that it sets
            layout.insert(layout.begin() + static_cast<std::ptrdiff_t>(firstLayout), {element, 0});
        } else {
            layout.push_back({element, 0});
        }
    }
    for (const Transform* child : transform.Children()) Gather(*child, layer, group, mask);
}

void Canvas::UpdateLayout() {
    UpdatePose();
    Gather();
    bool isChanged = false;
    for (LayoutPart& each : layout) {
        const uint64_t state = each.element->SizeHash();
        isChanged = isChanged || state != each.state;
    }
    if (!isChanged) return;
    // Parents come before their children, so each size is known when it is needed.
    for (int axis = 0; axis < 2; ++axis)
        for (const LayoutPart& each : layout) Layout::Apply(*each.element, axis);
    // Hashed again because applying the layout changes sizes itself. With the hashes from above,
    // the next call would take these changes for new ones.
    for (LayoutPart& each : layout) each.state = each.element->SizeHash();
}

void Canvas::LayoutAll() {
    // Handlers of size changes may add or remove canvases.
    for (size_t i = 0; i < Canvases().size(); ++i) {
        Canvas* canvas = Canvases()[i];
        if (canvas->IsRoot()) canvas->UpdateLayout();
    }
}

void Canvas::UpdateGroups() {
    for (Group& each : groups) {
        // A single pass is enough, since the parent's values have already been updated. An alpha
        // of 0.5 inside a group with 0.5 gives 0.25; a group that ignores its parents starts
        // afresh.
        const Group* parent = each.parent < 0 || each.group->ignoresParents ? nullptr : &groups[static_cast<size_t>(each.parent)];
        each.alpha = Clamp01(each.group->alpha) * (parent ? parent->alpha : 1);
        each.blocksInput = each.group->blocksInput && (!parent || parent->blocksInput);
    }
}

// Does as little as possible and returns whether the graphic's mesh on the canvas has changed. If
// appearance, scale or atlas differ, the graphic builds its local vertices again. If only alpha,
// mask or position differ, the existing local vertices are transformed, faded and clipped anew.
// Otherwise nothing happens.
bool Canvas::UpdateElement(Element& element, const Matrix4& toCanvas) {
    Graphic& graphic = *element.graphic;
    Graphic::BuiltState& built = graphic.built;
    const Transform& transform = graphic.GetTransform();
    const float alpha = element.group < 0 ? 1 : groups[static_cast<size_t>(element.group)].alpha;
    const uint64_t mask = element.mask < 0 ? 0 : masks[static_cast<size_t>(element.mask)].state;
    const uint64_t appearance = graphic.AppearanceHash();
    const bool isBuilt = appearance == built.appearance && pixelsPerUnit == built.pixelsPerUnit && Atlas::Generation() == built.atlas;
    const bool looksSame = isBuilt && alpha == built.alpha && mask == built.mask;
    if (looksSame && transform.Version() == built.transformVersion) return false;
    const Matrix4 matrix = toCanvas * transform.LocalToWorld();
    built.transformVersion = transform.Version();
    // Compares with the matrix that was last used for the vertices, and doesn't replace it. Thus
    // slow movements add up until they exceed the tolerance, instead of getting lost.
    if (looksSame && AreClose(matrix, built.matrix)) return false;  // moved together with the whole canvas

    if (!isBuilt) {
        graphic.local.Clear();
        built.atlas = Atlas::Generation();  // before building: if that clears the atlas, the graphic must be built again
        graphic.texture = graphic.Build(graphic.local, pixelsPerUnit);
        ++buildCount;
        built.appearance = appearance;
        built.pixelsPerUnit = pixelsPerUnit;
    }
    built.matrix = matrix;
    built.alpha = alpha;
    built.mask = mask;

    GraphicMesh& mesh = graphic.onCanvas;
    // An empty mesh takes no place in a batch. The local vertices remain, so fading in again needs
    // no new build.
    if (alpha <= 0) {
        mesh.Clear();
        return true;
    }
    // Starts from the local vertices each time, because fading and clipping change the copy for
    // good.
    mesh.vertices = graphic.local.vertices;
    mesh.indices = graphic.local.indices;
    for (Vertex& vertex : mesh.vertices) {
        vertex.position = TransformPoint(matrix, vertex.position);
        // Adding 0.5 rounds to the nearest value: 255 at an alpha of 0.5 becomes 128 instead of
        // 127.
        vertex.color.a = static_cast<uint8_t>(static_cast<float>(vertex.color.a) * alpha + 0.5f);
    }
    for (int index = element.mask; index >= 0; index = masks[static_cast<size_t>(index)].parent) {
        const RectTransform* rect = masks[static_cast<size_t>(index)].mask->Owner().GetRectTransform();
        if (!rect) continue;
        const Matrix4 maskToCanvas = toCanvas * rect->LocalToWorld();
        const Vector2 low = rect->Rect().Min(), high = rect->Rect().Max();
        // Even sides run along the mask's y axis and odd ones along x; the first two pass through
        // the low corner, the others through the high one.
        for (int side = 0; side < 4; ++side) {
            // Points inwards, perpendicular to the side; the mask may be rotated.
            const Vector2 along(side % 2 ? maskToCanvas[0] : maskToCanvas[1]);
            Vector2 normal = Vector2(-along.y, along.x);
            const Vector2 corner(Engine::TransformPoint(maskToCanvas, {side < 2 ? low : high, 0}));
            const Vector2 middle(Engine::TransformPoint(maskToCanvas, {(low + high) / 2.0f, 0}));
            // For an unrotated mask from (0, 0) to (10, 10), side 0 starts with the normal (-1,
            // 0). Its product with (5, 5), the way to the middle, is -5, so it is flipped to (1,
            // 0). This also works for mirrored masks.
            if (glm::dot(normal, middle - corner) < 0) normal = -normal;
            mesh.Clip(normal, glm::dot(normal, corner));
        }
    }
    return true;
}

void Canvas::UpdateMeshes() {
    UpdateGroups();
    for (Mask& each : masks) {
        const RectTransform* rect = each.mask->Owner().GetRectTransform();
        if (!rect) continue;
        rect->LocalToWorld();  // otherwise its next movement wouldn't change the version
        const uint64_t parentState = each.parent < 0 ? 0 : masks[static_cast<size_t>(each.parent)].state;
        // Includes the parent's state, so that moving an outer mask also updates the graphics
        // inside an inner one.
        each.state = StateHash::Of(rect->Version(), rect->Rect(), parentState);
    }
    const Matrix4 toCanvas = GetTransform().WorldToLocal();
    for (Element& element : elements) {
        // UpdateElement has to come first in this condition: even if the batches will be filled
        // again anyway, each element's mesh must be up to date by then.
        if (!UpdateElement(element, toCanvas) || needsFill) continue;
        // If neither the number of vertices nor the texture has changed, the vertices can be overwritten in
        // their batch.
        const GraphicMesh& mesh = element.graphic->onCanvas;
        Batch* batch = element.batch < batches.size() ? &batches[element.batch] : nullptr;
        const bool fits = batch && element.vertexCount == mesh.vertices.size() && element.indexCount == mesh.indices.size() &&
                          (mesh.vertices.empty() || batch->texture == element.graphic->texture);
        if (!fits) {
            needsFill = true;
        } else if (!mesh.vertices.empty()) {
            std::copy(mesh.vertices.begin(), mesh.vertices.end(), batch->mesh->vertices.begin() + element.firstVertex);
            batch->isChanged = true;
        }
    }
    if (needsFill) FillBatches();
    for (Batch& batch : batches) {
        // Once per batch, however many of its elements were overwritten.
        if (batch.isChanged) batch.mesh->Touch();
        batch.isChanged = false;
    }
}

// Joins neighbouring elements with the same texture and material. Textures A, A, B, A give three
// batches: adding the last A to the first batch would draw it below B. Existing batches are reused
// along with the memory of their meshes.
void Canvas::FillBatches() {
    needsFill = false;
    size_t used = 0;
    for (int layer = 0; layer < static_cast<int>(layers.size()); ++layer) {
        // Starts anew for each layer, since Draw gives a whole batch the sorting order of one
        // canvas.
        Batch* batch = nullptr;
        for (Element& element : elements) {
            if (element.layer != layer) continue;
            const GraphicMesh& source = element.graphic->onCanvas;
            // UpdateMeshes compares these counts later, to see whether changed vertices still fit
            // into their place.
            element.vertexCount = static_cast<uint32_t>(source.vertices.size());
            element.indexCount = static_cast<uint32_t>(source.indices.size());
            element.batch = 0;
            if (source.vertices.empty()) continue;
            Texture* texture = element.graphic->texture;
            const Engine::Material* material = element.graphic->material ? element.graphic->material.Get() : &DefaultMaterial();
            if (!batch || batch->texture != texture || batch->material != material) {
                if (used == batches.size()) batches.push_back({std::make_shared<Mesh>()});
                // Assigned after push_back, which may move the batches in memory.
                batch = &batches[used++];
                batch->mesh->vertices.clear();
                batch->mesh->indices.clear();
                batch->texture = texture;
                batch->material = material;
                batch->layer = layer;
                batch->isChanged = true;
            }
            Mesh& mesh = *batch->mesh;
            element.batch = static_cast<uint32_t>(used - 1);
            element.firstVertex = static_cast<uint32_t>(mesh.vertices.size());
            mesh.vertices.insert(mesh.vertices.end(), source.vertices.begin(), source.vertices.end());
            // Indices count from the graphic's own first vertex. For a second quad that begins at
            // vertex 4, index 2 becomes 6.
            for (const uint32_t index : source.indices) mesh.indices.push_back(element.firstVertex + index);
        }
    }
    batches.resize(used);
}

Bounds Canvas::Bounds() const {
    const RectTransform* rect = Owner().GetRectTransform();
    // Without a rectangle, the bounds shrink to a single point.
    if (!rect) return {GetTransform().Position(), Vector3(0)};
    return Engine::Bounds::Of({rect->Rect().Min(), 0}, {rect->Rect().Max(), 0}).Transformed(rect->LocalToWorld());
}

bool Canvas::IsVisibleTo(const Engine::Camera& view) const { return mode == Mode::World || ViewCamera() == &view; }

void Canvas::Draw(DrawList& list) {
    // The layout creates the overlay camera. If it doesn't exist yet, skip this frame instead of creating it
    // while drawing.
    if (!IsRunning() || !IsRoot() || (IsOverlay() && !overlayCamera) || !IsVisibleTo(list.Camera())) return;
    const Vector2 size(Screen::Width(), Screen::Height());
    // `drawnSize` is shared by all canvases, so only the first one drawn after a change of size
    // clears the atlas. The new generation then makes the others build their graphics again too.
    if (drawnSize != size) {
        // While a window is being resized, images for sizes no longer needed would fill the atlas.
        if (Atlas::PageCount() > 1) Atlas::Clear();
        drawnSize = size;
    }
    UpdateLayout();
    Gather();  // handlers of size changes may have changed the tree
    unsigned generation = 0;
    // If the visible images don't fit into the atlas together, each attempt could clear it again;
    // the limit ends this.
    for (int attempt = 0; attempt < 5 && generation != Atlas::Generation(); ++attempt) {  // repeat if that cleared the atlas
        generation = Atlas::Generation();
        UpdateMeshes();
    }

    // Items with equal sorting orders are drawn back to front. Slightly different distances keep batches in
    // their order, and canvases in the order in which they were enabled.
    float viewDistance = glm::distance(list.Camera().GetTransform().Position(), GetTransform().Position());
    if (mode != Mode::World)
        viewDistance -= 0.05f * static_cast<float>(std::find(Canvases().begin(), Canvases().end(), this) - Canvases().begin());
    for (size_t i = 0; i < batches.size(); ++i) {
        const Batch& batch = batches[i];
        const Canvas& sorted = *layers[static_cast<size_t>(batch.layer)];
        DrawList::Item item;
        item.mesh = batch.mesh.get();
        item.subMesh = -1;
        item.material = batch.material;
        // The root's matrix applies to nested canvases as well, since all vertices were converted
        // to the root's space. Only the sorting comes from `sorted`.
        item.matrix = GetTransform().LocalToWorld();
        item.sortingLayer = sorted.sortingLayer;
        item.sortingOrder = sorted.sortingOrder;
        // At 0.0002 per batch, 250 batches fit into the 0.05 between two canvases that were
        // enabled one after the other. Change these two numbers only together.
        item.distance = viewDistance - 0.0002f * static_cast<float>(i);
        item.castsShadow = item.receivesShadow = false;
        item.texture = batch.texture;
        list.Add(item);
    }
}

// Reads `blocksInput` as UpdateGroups has left it, so that must run first. The position has to be
// inside the graphic and inside every mask above it, as clipped parts can't be touched.
bool Canvas::IsHit(const Element& element, const Ray& ray) const {
    const Graphic& graphic = *element.graphic;
    if (!graphic.receivesTouches || (element.group >= 0 && !groups[static_cast<size_t>(element.group)].blocksInput)) return false;
    if (!Intersect(ray, graphic.GetTransform(), graphic.Area())) return false;
    for (int index = element.mask; index >= 0; index = masks[static_cast<size_t>(index)].parent) {
        const RectTransform* rect = masks[static_cast<size_t>(index)].mask->Owner().GetRectTransform();
        if (rect && !Intersect(ray, *rect, rect->Rect())) return false;
    }
    return true;
}

Graphic* Canvas::HitTest(const Vector2& screen) {
    Graphic* best = nullptr;
    // Compared from left to right: camera depth, sorting layer, sorting order, nearness, then the
    // order of enabling. The distance is negated so that a greater rank is always further in
    // front.
    std::tuple<float, int, int, float, size_t> bestRank;
    for (size_t i = 0; i < Canvases().size(); ++i) {
        Canvas& canvas = *Canvases()[i];
        if (!canvas.IsRoot() || (FrameLoop::IsSuspended() && !canvas.worksWhileSuspended)) continue;
        const Engine::Camera* view = canvas.ViewCamera(screen);
        if (!view) continue;
        // The tree may have changed since the last frame was drawn, and the lists could still
        // refer to removed components.
        canvas.Gather();
        canvas.UpdateGroups();
        const Ray ray = view->ScreenRay(screen);
        const float viewDistance = glm::distance(ray.origin, canvas.GetTransform().Position());
        for (const Element& element : canvas.elements) {
            const Canvas& sorted = *canvas.layers[static_cast<size_t>(element.layer)];
            const std::tuple rank(view->depth, sorted.sortingLayer, sorted.sortingOrder, -viewDistance, i);
            // Only a strictly lower rank is skipped. Among equals the later element wins, which is
            // the one drawn on top. The comparison comes before IsHit to save intersections that
            // couldn't change the result.
            if ((best && rank < bestRank) || !canvas.IsHit(element, ray)) continue;
            best = element.graphic;
            bestRank = rank;
        }
    }
    return best;
}

}  // namespace Engine
