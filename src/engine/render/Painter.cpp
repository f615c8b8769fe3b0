/*
 * Collects what a camera sees and draws it in instanced batches. Begin sets up the view, renderers
 * then call Add for their items, and Finish sorts these, fits and draws the shadow map, and
 * renders to the target. Entries stay in place once added: the sorted lists and batches refer to
 * them by index, and both kinds of batches share one instance array. This state is reused by the
 * next Begin, so two drawings can't overlap. Steps set the OpenGL state they need and often leave
 * it changed.
 */
#include "engine/render/Painter.h"

#include <cstring>

#include "engine/base/Log.h"
#include "engine/base/Time.h"
#include "engine/render/Backdrop.h"
#include "engine/render/CamDepth.h"
#include "engine/render/Environment.h"
#include "engine/render/Light.h"
#include "engine/render/MeshRenderer.h"
#include "engine/render/Skybox.h"

namespace Engine {

namespace {

constexpr int ShadowMapSize = 2048;
constexpr int ShadowBlock = 4;        // in texels; must match ShadowBlocks.glsl
constexpr float ShadowTexel = 0.06f;  // size in world units; a soft edge is five texels wide
constexpr float ShadowBorder = 3;     // texels that the soft shadow filter samples on each side
constexpr int MaxTexelSteps = 6;      // each doubles the texel size, so that the map covers more

using Polygon = std::vector<Vector3>;

/// Keeps the part on the positive side of the plane.
void Clip(Polygon& polygon, Polygon& scratch, const Vector4& plane) {
    // Walks the edges from a to b. With an empty polygon the loop doesn't run, so the modulo by
    // its size is never a division by zero.
    scratch.clear();
    for (size_t i = 0; i < polygon.size(); ++i) {
        const Vector3 &a = polygon[i], &b = polygon[(i + 1) % polygon.size()];
        const float da = glm::dot(plane, Vector4(a, 1)), db = glm::dot(plane, Vector4(b, 1));
        if (da >= 0) scratch.push_back(a);
        // The edge crosses the plane: for da = 3 and db = -1 the new corner lies 3 / 4 of the way
        // to b. The signs differ, so da - db can't be zero.
        if ((da >= 0) != (db >= 0)) scratch.push_back(a + (b - a) * (da / (da - db)));
    }
    polygon.swap(scratch);
}

/// The six sides of a box or view frustum; corner i has the higher x, y, z for its bits 1, 2, 4.
constexpr int Sides[6][4] = {{0, 2, 6, 4}, {1, 3, 7, 5}, {0, 1, 5, 4}, {2, 3, 7, 6}, {0, 1, 3, 2}, {4, 5, 7, 6}};

// The right side is how far the box reaches towards the plane. For the plane x >= 0, a box with
// extent 2 is outside at center -3, since -3 < -2, but not at center -1. The plane needn't be
// normalized, as its length scales both sides alike.
bool IsOutside(const Vector4& plane, const Bounds& bounds) {
    const Vector3 normal(plane);
    return glm::dot(normal, bounds.center) + plane.w < -glm::dot(glm::abs(normal), bounds.extents);
}

}  // namespace

/// The uniform block shared by all shaders; must match Scene.glsl, which explains the values.
struct Painter::SceneUniforms {
    // Uploaded as raw bytes, so the order and size of the fields count. Whole vectors and matrices
    // leave no padding between them.
    Matrix4 viewProjection;
    Vector4 eye;
    // The edges of the view at distance 1 are forward plus or minus right and up; w of right and
    // up holds the target's width and height.
    Vector4 right, up, forward;
    Vector4 toSun{0, 1, 0, 0};
    Vector4 sunColor{0, 0, 0, 0};
    Vector4 ambientUp, ambientSide, ambientDown;
    Vector4 fogColor;
    Vector4 fogRange;
    Vector4 shadowX, shadowY, shadowZ;
    Vector4 shadowArea{1, 1, 0, 0};  // empty: no shadows
    Vector4 shadowScale;
};

Painter& Painter::Get() {
    static auto* painter = new Painter();
    return *painter;
}

// Keeps only a pointer to the camera, which must therefore live until Finish is done.
void Painter::Begin(const Engine::Camera& newCamera, int newWidth, int newHeight) {
    startTime = std::chrono::steady_clock::now();
    camera = &newCamera;
    width = newWidth;
    height = newHeight;
    viewProjection = camera->Projection() * camera->View();
    eye = camera->GetTransform().Position();
    // A point is in view if -w <= x <= w in clip space, and likewise for y and z. So x + w >= 0 is
    // the sum of rows 3 and 0, and w - x >= 0 their difference. The planes come out as left,
    // right, bottom, top, near, far, pointing inwards and not normalized.
    const Matrix4 rows = glm::transpose(viewProjection);
    for (int i = 0; i < 3; ++i) {
        planes[i * 2] = rows[3] + rows[i];
        planes[i * 2 + 1] = rows[3] - rows[i];
    }
    entries.clear();
}

void Painter::Draw(const Engine::Camera& newCamera, GLuint target, int newWidth, int newHeight) {
    Begin(newCamera, newWidth, newHeight);
    for (size_t i = 0; i < Renderer::All().size(); ++i) {  // drawing may add renderers
        Renderer* renderer = Renderer::All()[i];
        if (!renderer->IsRunning() || !(camera->layerMask >> renderer->Owner().Layer() & 1)) continue;
        Guarded("drawing", renderer, [&] { renderer->Draw(*this); });
    }
    if (!warmUpMaterials.empty() && camera->GetClearMode() != ClearMode::Depth) WarmUp();
    Finish(target);
}

void Painter::WarmUp() {
    // The three vertices are equal, so the triangle covers no pixels, but drawing it still puts
    // the material's program to use.
    static const std::shared_ptr<Mesh> emptyTriangle = [] {
        auto mesh = std::make_shared<Mesh>();
        mesh->vertices.resize(3);
        mesh->AddTriangle(0, 1, 2);
        return mesh;
    }();
    Item item;
    item.mesh = emptyTriangle.get();
    // Twice the near distance in the middle of the view, since Add drops what lies outside it.
    item.matrix = ComposeMatrix(camera->ScreenToWorld({camera->PixelRect().Center(), camera->nearPlane * 2}), {}, Vector3(1));
    for (const Material* material : std::exchange(warmUpMaterials, {})) {
        item.material = material;
        Add(item);
    }
}

// Ignores the camera's layer mask and asks only whether the renderer itself is enabled, so an
// object can be drawn that Draw would skip.
void Painter::DrawAlone(SceneObject& object, const Engine::Camera& newCamera, GLuint target, int newWidth, int newHeight) {
    Begin(newCamera, newWidth, newHeight);
    for (MeshRenderer* renderer : object.GetComponentsInChildren<MeshRenderer>())
        if (renderer->IsEnabled()) Guarded("drawing", renderer, [&] { renderer->Draw(*this); });
    Finish(target);
}

void Painter::Add(const Item& item) {
    if (!item.mesh || !item.material || item.mesh->indices.empty()) return;
    // A negative sub-mesh stands for the whole mesh; an index past the end is dropped, so that
    // later steps can look it up unchecked.
    if (item.subMesh >= static_cast<int>(item.mesh->subMeshes.size())) return;
    if (item.subMesh >= 0 && item.mesh->subMeshes[static_cast<size_t>(item.subMesh)].count == 0) return;
    // Entries keep a pointer to the cache's copy, which must stay at its address until Finish is
    // done.
    const GpuCache::MaterialCopy& material = GpuCache::Get().MaterialOf(*item.material);
    if (!material.program) return;

    Entry entry{item, &material, item.mesh->Bounds().Transformed(item.matrix), 0, true, false, false};
    for (const Vector4& plane : planes) entry.isVisible = entry.isVisible && !IsOutside(plane, entry.bounds);
    entry.isTransparent = item.material->blend != Material::Blend::Opaque;
    // Flat objects cast no shadow: floors would only take up space in the shadow map.
    entry.item.castsShadow = item.castsShadow && !entry.isTransparent && entry.bounds.extents.y > 1e-3f;
    // An item outside the view is still kept if its shadow may fall into it.
    if (!entry.isVisible && !(entry.item.castsShadow && camera->drawsShadows)) return;
    // An odd number of negative scales turns the winding of the triangles around; DrawBatches then
    // swaps the front face.
    entry.isMirrored = glm::determinant(glm::mat3(item.matrix)) < 0;
    if (entry.item.distance < 0) entry.item.distance = glm::distance(eye, entry.bounds.center);
    entries.push_back(entry);
}

// Instances may differ in matrix, tint and receiving shadows, as these are stored per instance.
// Mirrored ones need their own draw call because the front face is set per call. For shadows,
// materials and textures aren't compared, since one depth program draws all casters.
bool Painter::CanBatch(const Entry& a, const Entry& b, bool forShadow) {
    return a.item.mesh == b.item.mesh && a.item.subMesh == b.item.subMesh && a.isMirrored == b.isMirrored &&
           (forShadow || (a.material == b.material && a.item.texture == b.item.texture));
}

void Painter::Sort() {
    // Comparing addresses gives an arbitrary order, but brings equal items together. The index
    // settles ties, because std::sort isn't stable and equal items could otherwise change places
    // between frames.
    const auto byBatch = [this](uint32_t i, uint32_t k) {
        const Entry &a = entries[i], &b = entries[k];
        if (a.material != b.material) return a.material < b.material;
        if (a.item.mesh != b.item.mesh) return a.item.mesh < b.item.mesh;
        if (a.item.subMesh != b.item.subMesh) return a.item.subMesh < b.item.subMesh;
        if (a.item.texture != b.item.texture) return a.item.texture < b.item.texture;
        return i < k;
    };
    order.clear();
    casters.clear();
    for (uint32_t i = 0; i < entries.size(); ++i) {
        if (entries[i].isVisible) order.push_back(i);
        if (entries[i].item.castsShadow) casters.push_back(i);
    }
    std::sort(order.begin(), order.end(), byBatch);
    std::sort(casters.begin(), casters.end(), [&](uint32_t i, uint32_t k) {
        const Entry &a = entries[i], &b = entries[k];
        if (a.item.mesh != b.item.mesh) return a.item.mesh < b.item.mesh;
        if (a.item.subMesh != b.item.subMesh) return a.item.subMesh < b.item.subMesh;
        return i < k;
    });
    // Equal opaque items stay together, so that they can be batched; each group is sorted by its nearest item.
    for (size_t begin = 0, end = 0; begin < order.size(); begin = end) {
        // If two equal chairs are 5 and 40 away and a wall is 10 away, both chairs get 5 and the
        // order becomes chair, chair, wall: one draw call for the chairs, and still roughly front
        // to back.
        float nearest = entries[order[begin]].item.distance;
        for (end = begin; end < order.size() && CanBatch(entries[order[begin]], entries[order[end]], false); ++end)
            nearest = std::min(nearest, entries[order[end]].item.distance);
        for (size_t i = begin; i < end; ++i) entries[order[i]].groupDistance = nearest;
    }
    // Layer and order come before everything else. Then opaque items precede transparent ones,
    // which go from far to near, because blending needs what is behind them to be drawn already.
    std::sort(order.begin(), order.end(), [&](uint32_t i, uint32_t k) {
        const Entry &a = entries[i], &b = entries[k];
        if (a.item.sortingLayer != b.item.sortingLayer) return a.item.sortingLayer < b.item.sortingLayer;
        if (a.item.sortingOrder != b.item.sortingOrder) return a.item.sortingOrder < b.item.sortingOrder;
        if (a.isTransparent != b.isTransparent) return b.isTransparent;
        if (a.isTransparent) return a.item.distance != b.item.distance ? a.item.distance > b.item.distance : i < k;
        return a.groupDistance != b.groupDistance ? a.groupDistance < b.groupDistance : byBatch(i, k);
    });
}

// Appends to the shared instances without clearing them, so Finish must do so first. An entry is
// compared with the last batch only: that keeps the given order, which transparent items rely on.
// Entries A, A, B, B, B in an empty array become the batches (A, first 0, count 2) and (B, first
// 2, count 3).
void Painter::BuildBatches(const std::vector<uint32_t>& from, std::vector<Batch>& to, bool forShadow) {
    to.clear();
    for (const uint32_t index : from) {
        const Entry& entry = entries[index];
        const Matrix4 rows = glm::transpose(entry.item.matrix);
        const auto instance = static_cast<uint32_t>(instances.size());
        instances.push_back({{rows[0], rows[1], rows[2]}, entry.item.tint, {entry.item.receivesShadow ? 1 : 0, 0, 0, 0}});
        if (!to.empty() && CanBatch(entries[to.back().entry], entry, forShadow)) ++to.back().count;
        else to.push_back({index, instance, 1});
    }
}

/// The sun's coordinate system, with z pointing away from it. It doesn't depend on the camera, so that shadows
/// don't flicker when the camera moves.
struct Painter::SunSpace {
    Vector3 x, y, z;

    explicit SunSpace(const Light& light) : z(light.GetTransform().Rotation() * Forward) {
        // The cross product with Forward would shrink to nearly zero if the sun shone along it, so
        // Up takes over there.
        x = glm::normalize(glm::cross(std::abs(z.z) < 0.95f ? Forward : Up, z));
        y = glm::cross(z, x);
    }
    Vector3 From(const Vector3& p) const { return {glm::dot(x, p), glm::dot(y, p), glm::dot(z, p)}; }
};

/// The bounds of everything visible that can receive shadows, clipped to the view. Returns false if there is nothing.
bool Painter::FindShaded(const SunSpace& sun, Vector3& low, Vector3& high) const {
    // low and high must come in inverted, as FitShadow passes them, since they are only ever
    // widened here.
    bool any = false;
    Engine::Bounds receivers;
    for (const uint32_t index : order) {
        const Entry& entry = entries[index];
        if (entry.isTransparent || !entry.item.receivesShadow) continue;
        if (any) receivers.Encapsulate(entry.bounds);
        else receivers = entry.bounds;
        any = true;
    }
    if (!any) return false;

    static std::vector<Vector3> polygon, scratch;
    const auto take = [&] {
        for (const Vector3& corner : polygon) {
            low = glm::min(low, sun.From(corner));
            high = glm::max(high, sun.From(corner));
        }
    };
    // A flat floor has no height; the margin gives its box some volume, so that rounding doesn't
    // clip it away.
    const Vector3 boxLow = receivers.Min() - Vector3(0.01f), boxHigh = receivers.Max() + Vector3(0.01f);
    Vector3 viewCorners[8], boxCorners[8];
    // With a near distance of 0.1, fog that ends at 60 and a far plane at 1000, the view corners
    // are taken at 60. The lower limit of twice the near distance keeps the view from having no
    // depth.
    const float reach = std::min(camera->farPlane, std::max(Environment::Current().fogEnd, camera->nearPlane * 2));
    const Rect pixels = camera->PixelRect();
    for (int i = 0; i < 8; ++i) {
        const Vector2 corner{i & 1 ? pixels.Max().x : pixels.x, i & 2 ? pixels.Max().y : pixels.y};
        viewCorners[i] = camera->ScreenToWorld({corner, i & 4 ? reach : camera->nearPlane});
        boxCorners[i] = {i & 1 ? boxHigh.x : boxLow.x, i & 2 ? boxHigh.y : boxLow.y, i & 4 ? boxHigh.z : boxLow.z};
    }
    // The overlap of view and box has its corners on the sides of either one. So the view's sides
    // are clipped to the box and the box's sides to the view, which also works if one lies inside
    // the other.
    for (const auto& side : Sides) {
        polygon.clear();
        for (const int corner : side) polygon.push_back(viewCorners[corner]);
        for (int axis = 0; axis < 3 && !polygon.empty(); ++axis) {
            Vector4 plane(0, 0, 0, -boxLow[axis]);
            plane[axis] = 1;
            Clip(polygon, scratch, plane);
            Clip(polygon, scratch, Vector4(-Vector3(plane), boxHigh[axis]));
        }
        take();
        polygon.clear();
        for (const int corner : side) polygon.push_back(boxCorners[corner]);
        for (const Vector4& plane : planes) Clip(polygon, scratch, plane);
        take();
    }
    return low.x <= high.x;
}

/// Keeps only casters whose shadow can fall into the given bounds, and calculates their own bounds. Returns
/// false if there are none.
bool Painter::FindCasters(const SunSpace& sun, const Vector3& low, const Vector3& high, Vector3& castLow, Vector3& castHigh) {
    // Drops casters for the rest of this drawing, so that BuildBatches sees just the remaining
    // ones, in the same sorted order.
    std::erase_if(casters, [&](uint32_t index) {
        const Engine::Bounds& bounds = entries[index].bounds;
        const Vector3 center = sun.From(bounds.center);
        const Vector3 extents(glm::dot(glm::abs(sun.x), bounds.extents), glm::dot(glm::abs(sun.y), bounds.extents),
                              glm::dot(glm::abs(sun.z), bounds.extents));
        const Vector3 from = center - extents, to = center + extents;
        // There is no test for casters that end before low.z: they are nearer to the sun, and
        // their shadows still fall on what lies behind.
        if (to.x < low.x || from.x > high.x || to.y < low.y || from.y > high.y || from.z > high.z) return true;
        castLow = glm::min(castLow, from);
        castHigh = glm::max(castHigh, to);
        return false;
    });
    return !casters.empty();
}

/// Fits the shadow map to the visible area that can be in shadow. Returns false if there is no such area.
bool Painter::FitShadow(SceneUniforms& scene) {
    const Light* light = Light::Current();
    // On failure the shadow fields of the scene keep their defaults, whose empty area means no
    // shadows.
    if (!light || !camera->drawsShadows || casters.empty() || light->shadowStrength <= 0) return false;
    const SunSpace sun(*light);
    Vector3 low(1e9f), high(-1e9f), castLow(1e9f), castHigh(-1e9f);
    if (!FindShaded(sun, low, high) || !FindCasters(sun, low, high, castLow, castHigh)) return false;

    // Covers only the area below the casters; depth starts at the one nearest to the sun.
    const Vector2 areaLow = glm::max(Vector2(low), Vector2(castLow)), areaHigh = glm::min(Vector2(high), Vector2(castHigh));
    // With the nearest caster at 5 and the farthest receiver at 20, nearest is 4.9 and depth 15.6.
    // The margins keep both ends inside the 0 to 1 range of the depth buffer.
    const float nearest = castLow.z - 0.1f, depth = std::max(high.z - nearest + 0.5f, 0.2f);

    // Snap the texels to the world, so that edges don't crawl when the area changes.
    float texel = ShadowTexel;
    Vector2 start, texels;
    // An area from 0 to 200 needs 3346 texels at size 0.06, which is too many. At 0.12, start is
    // -0.72 and 1673 + 6 = 1679 texels fit. The start is a whole multiple of the texel size, which
    // is what keeps the edges in place.
    for (int step = 0; step < MaxTexelSteps; ++step, texel *= 2) {
        start = (glm::floor(areaLow / texel) - 2.0f * ShadowBorder) * texel;
        texels = glm::ceil((areaHigh - start) / texel) + 2.0f * ShadowBorder;
        if (std::max(texels.x, texels.y) <= ShadowMapSize) break;
    }
    texels = glm::min(texels, Vector2(ShadowMapSize));
    const float scale = 1 / (texel * ShadowMapSize);
    scene.shadowX = Vector4(sun.x * scale, -start.x * scale);
    scene.shadowY = Vector4(sun.y * scale, -start.y * scale);
    scene.shadowZ = Vector4(sun.z / depth, -nearest / depth);
    constexpr float border = ShadowBorder / ShadowMapSize;
    scene.shadowArea = {border, border, texels.x / ShadowMapSize - border, texels.y / ShadowMapSize - border};
    scene.shadowScale = {ShadowMapSize, texel / depth / depth / scale, 1 / depth, 0};
    return true;
}

/// Creates a framebuffer with a texture to render into, replacing the previous ones.
static void CreateTarget(GLuint& texture, GLuint& framebuffer, GLuint unit, GLenum format, int width, int height) {
    // Deleting the name 0 does nothing, so this works on first use as well. Storage from
    // glTexStorage2D can't be resized, which is why a new size needs a new texture.
    glDeleteTextures(1, &texture);
    glDeleteFramebuffers(1, &framebuffer);
    glGenTextures(1, &texture);
    glActiveTexture(GL_TEXTURE0 + unit);
    glBindTexture(GL_TEXTURE_2D, texture);
    glTexStorage2D(GL_TEXTURE_2D, 1, format, width, height);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, format == GL_RG8 ? GL_COLOR_ATTACHMENT0 : GL_DEPTH_ATTACHMENT, GL_TEXTURE_2D, texture, 0);
}

void Painter::CreateShadowMap() {
    constexpr int Blocks = ShadowMapSize / ShadowBlock;
    // The row pass shrinks the width alone, to 512 * 2048; the block pass then shrinks the height
    // to 512.
    CreateTarget(shadowRows, shadowRowsTarget, GpuCache::ShadowBlockUnit, GL_RG8, Blocks, ShadowMapSize);
    CreateTarget(shadowBlocks, shadowBlocksTarget, GpuCache::ShadowBlockUnit, GL_RG8, Blocks, Blocks);
    // Must come last, since the parameters below go to the texture that CreateTarget leaves bound.
    CreateTarget(shadowMap, shadowTarget, GpuCache::ShadowUnit, GL_DEPTH_COMPONENT16, ShadowMapSize, ShadowMapSize);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_MODE, GL_COMPARE_REF_TO_TEXTURE);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_COMPARE_FUNC, GL_LEQUAL);
    // Binds the same texture to a second unit, where a sampler overrides its parameters: shaders
    // can read the plain depth there while the other unit compares.
    glActiveTexture(GL_TEXTURE0 + GpuCache::ShadowDepthUnit);
    glBindTexture(GL_TEXTURE_2D, shadowMap);
    GLuint plain = 0;
    glGenSamplers(1, &plain);
    glSamplerParameteri(plain, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glSamplerParameteri(plain, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
    glSamplerParameteri(plain, GL_TEXTURE_COMPARE_MODE, GL_NONE);
    glBindSampler(GpuCache::ShadowDepthUnit, plain);
    glGenVertexArrays(1, &emptyVertexArray);
}

void Painter::DrawShadows(const SceneUniforms& scene) {
    if (!shadowMap) CreateShadowMap();
    GpuCache& cache = GpuCache::Get();
    // Looked up once, so that a steady frame doesn't allocate, not even for names.
    static GpuCache::Program *depth = nullptr, *rows = nullptr, *blocks = nullptr;
    if (!depth) depth = cache.ProgramOf("Shadow");
    if (!rows) rows = cache.ProgramOf("ShadowBlocks");
    if (!blocks) blocks = cache.ProgramOf("ShadowBlocks", 1);
    if (!depth || !rows || !blocks) return;
    glBindFramebuffer(GL_FRAMEBUFFER, shadowTarget);
    // Adds the border back to get the texel count: 1679 texels were stored as (1679 - 3) / 2048.
    // Rounding removes the float error.
    const auto used = [](float share, float border) { return static_cast<GLsizei>(std::lround((share + border) * ShadowMapSize)); };
    const GLsizei usedWidth = used(scene.shadowArea.z, scene.shadowArea.x), usedHeight = used(scene.shadowArea.w, scene.shadowArea.y);
    glViewport(0, 0, ShadowMapSize, ShadowMapSize);
    glEnable(GL_SCISSOR_TEST);
    glScissor(0, 0, usedWidth, usedHeight);
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT);
    glDisable(GL_BLEND);
    // Objects are closed: rendering only their back faces gives the same shadow, without shadow acne on
    // lit faces.
    DrawBatches(shadowBatches, depth, GL_FRONT);

    // Minimum and maximum depth around each block, rows first: most of the screen is far from any shadow's
    // edge, where a single lookup is then enough.
    glDisable(GL_DEPTH_TEST);
    glDisable(GL_CULL_FACE);
    glBindVertexArray(emptyVertexArray);
    const auto reduce = [&](GLuint target, GpuCache::Program& program, GLuint source, int rowsLeft) {
        // Rounds up: 1679 texels need 420 blocks.
        const int blocksWide = (usedWidth + ShadowBlock - 1) / ShadowBlock;
        glBindFramebuffer(GL_FRAMEBUFFER, target);
        glActiveTexture(GL_TEXTURE0 + GpuCache::ShadowBlockUnit);
        glBindTexture(GL_TEXTURE_2D, source);
        glViewport(0, 0, blocksWide, rowsLeft);
        glScissor(0, 0, blocksWide, rowsLeft);
        cache.Use(program);
        glDrawArrays(GL_TRIANGLES, 0, 3);
    };
    // Here the unit gets shadowBlocks, since the pass writes to shadowRows, and sampling a texture
    // while rendering to it is undefined.
    reduce(shadowRowsTarget, *rows, shadowBlocks, usedHeight);
    reduce(shadowBlocksTarget, *blocks, shadowRows, (usedHeight + ShadowBlock - 1) / ShadowBlock);
    glBindTexture(GL_TEXTURE_2D, shadowBlocks);
    glDisable(GL_SCISSOR_TEST);
}

/// Binds the framebuffer and sets the viewport to the camera's part of it.
void Painter::BindTarget(GLuint target) {
    glBindFramebuffer(GL_FRAMEBUFFER, target);
    const Vector2 size(width, height);
    const glm::ivec2 from(camera->viewport.Min() * size), extent(camera->viewport.Size() * size);
    glViewport(from.x, from.y, extent.x, extent.y);
    glScissor(from.x, from.y, extent.x, extent.y);
}

void Painter::DrawDepth() {
    static GpuCache::Program* program = nullptr;
    if (!program) program = GpuCache::Get().ProgramOf("Depth");
    if (!program) return;
    // Stores the new size and compares the old one in one step, so the target is recreated only if
    // the size changed.
    if (const std::pair size(width, height); std::exchange(depthSize, size) != size)
        CreateTarget(depthMap, depthTarget, GpuCache::DepthUnit, GL_DEPTH_COMPONENT24, width, height);
    BindTarget(depthTarget);
    glDepthMask(true);
    glClear(GL_DEPTH_BUFFER_BIT);
    glDisable(GL_BLEND);
    DrawBatches(batches, program, GL_BACK);
}

void Painter::Clear() {
    const ClearMode mode = camera->GetClearMode();
    if (mode == ClearMode::Nothing) return;
    // glClear obeys the depth mask, which the last batch may have left off.
    glDepthMask(true);
    GLbitfield parts = GL_DEPTH_BUFFER_BIT;
    if (mode != ClearMode::Depth) {
        const Color& color = camera->backgroundColor;
        glClearColor(color.r, color.g, color.b, color.a);
        parts |= GL_COLOR_BUFFER_BIT;
    }
    // The first camera clears the whole screen, since there may be parts that no camera covers.
    if (camera != Camera::All().front()) glEnable(GL_SCISSOR_TEST);
    glClear(parts);
    glDisable(GL_SCISSOR_TEST);
}

void Painter::AddSkybox() {
    if (camera->GetClearMode() != ClearMode::Skybox) return;
    const auto* sky = camera->Owner().GetComponent<Skybox>();
    if (sky && sky->material) Add(Backdrop(*camera, *sky->material));
}

/// The camera and lighting, without shadows.
Painter::SceneUniforms Painter::ComputeUniforms() const {
    SceneUniforms scene;
    scene.viewProjection = viewProjection;
    scene.eye = Vector4(eye, Time::Now());
    const Quaternion turn = camera->GetTransform().Rotation();
    const float half = std::tan(Radians(camera->fieldOfView) / 2);
    scene.right = Vector4(turn * Right * half * camera->Aspect(), static_cast<float>(width));
    scene.up = Vector4(turn * Up * half, static_cast<float>(height));
    scene.forward = Vector4(turn * Forward, 0);
    const Environment& environment = Environment::Current();
    scene.ambientUp = environment.ambientUp.Linear() * environment.ambientStrength;
    scene.ambientSide = environment.ambientSide.Linear() * environment.ambientStrength;
    scene.ambientDown = environment.ambientDown.Linear() * environment.ambientStrength;
    scene.fogColor = environment.fogColor.Linear();
    // Overlays are drawn without fog, however far away their camera is.
    const bool isOverlay = camera->GetClearMode() == ClearMode::Depth;
    // Fog from 20 to 60 gives 1 / 40 = 0.025 per unit. The minimum of 0.001 prevents a division by
    // zero if both are equal.
    scene.fogRange = {environment.fogStart, isOverlay ? 0 : 1 / std::max(environment.fogEnd - environment.fogStart, 0.001f), 0, 0};
    if (const Light* light = Light::Current()) {
        scene.toSun = Vector4(-(light->GetTransform().Rotation() * Forward), 0);
        scene.sunColor = light->color.Linear() * light->strength;
        // With a shadow strength of 0.82, a shadow leaves 0.18 of the sunlight.
        scene.sunColor.w = 1 - light->shadowStrength;
    }
    return scene;
}

/// Uploads the uniform block, changed meshes and the instances of all batches.
void Painter::Upload(const SceneUniforms& scene) {
    if (!instanceBuffer) {
        glGenBuffers(1, &instanceBuffer);
        glGenBuffers(1, &sceneBuffer);
    }
    glBindBuffer(GL_UNIFORM_BUFFER, sceneBuffer);
    glBufferData(GL_UNIFORM_BUFFER, sizeof(SceneUniforms), &scene, GL_STREAM_DRAW);
    glBindBufferBase(GL_UNIFORM_BUFFER, GpuCache::SceneBlock, sceneBuffer);
    // Meshes first, since updating them binds other buffers.
    for (const Batch& batch : shadowBatches) GpuCache::Get().MeshOf(*entries[batch.entry].item.mesh);
    for (const Batch& batch : batches) GpuCache::Get().MeshOf(*entries[batch.entry].item.mesh);
    // Must stay bound until the last draw call, since DrawBatches points the attributes into
    // whatever buffer is bound here.
    glBindBuffer(GL_ARRAY_BUFFER, instanceBuffer);
    glBufferData(GL_ARRAY_BUFFER, static_cast<GLsizeiptr>(instances.size() * sizeof(Instance)), instances.data(), GL_STREAM_DRAW);
}

void Painter::Finish(GLuint target) {
    AddSkybox();
    Sort();
    SceneUniforms scene = ComputeUniforms();
    // Needs the lists from Sort, removes casters and fills in the shadow fields, so it has to run
    // after Sort and before BuildBatches and Upload.
    const bool hasShadows = FitShadow(scene);
    instances.clear();
    shadowBatches.clear();
    if (hasShadows) BuildBatches(casters, shadowBatches, true);
    BuildBatches(order, batches, false);
    statistics.cpuSeconds += std::chrono::duration<double>(std::chrono::steady_clock::now() - startTime).count();

    Upload(scene);
    if (hasShadows) DrawShadows(scene);
    if (const auto* depth = camera->GetComponent<CamDepth>(); depth && depth->IsRunning()) DrawDepth();
    // The shadow and depth passes have bound their own framebuffers and viewports.
    BindTarget(target);
    Clear();
    DrawBatches(batches, nullptr, GL_BACK);
    if (camera->GetClearMode() == ClearMode::Depth) Clear();
    statistics.items += static_cast<int>(order.size());
}

static void SetBlending(Material::Blend blend) {
    if (blend == Material::Blend::Opaque) return glDisable(GL_BLEND);
    glEnable(GL_BLEND);
    // Leaves the alpha of the target unchanged, while normal blending below adds it up: 0.5 over 1
    // gives 0.5 + 0.5 * 1 = 1.
    if (blend == Material::Blend::Additive) glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
    else glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

/// With a depth program, only the depth of solid objects is rendered, without their materials.
void Painter::DrawBatches(const std::vector<Batch>& list, GpuCache::Program* depthProgram, GLenum culledFaces) {
    GpuCache& cache = GpuCache::Get();
    if (depthProgram) cache.Use(*depthProgram);
    glCullFace(culledFaces);
    glEnable(GL_DEPTH_TEST);
    glDepthFunc(GL_LEQUAL);
    for (const Batch& batch : list) {
        const Entry& entry = entries[batch.entry];
        const Item& item = entry.item;
        const bool isSolid = !entry.isTransparent && (item.castsShadow || item.receivesShadow);
        if (depthProgram && !isSolid) continue;
        const GpuCache::MeshCopy& mesh = cache.MeshOf(*item.mesh);
        glBindVertexArray(mesh.array);
        // The five attributes are the three matrix rows, the tint and the flags. The draw call
        // counts instances from 0, so the batch's first instance goes into the offset: row 3 of a
        // batch that starts at 10 is at 10 * sizeof(Instance) + 48.
        for (GLuint row = 0; row < 5; ++row)
            glVertexAttribPointer(4 + row, 4, GL_FLOAT, false, sizeof(Instance),
                                  reinterpret_cast<const void*>(batch.first * sizeof(Instance) + row * sizeof(Vector4)));

        const bool isDoubleSided = item.material->doubleSided;
        if (isDoubleSided) glDisable(GL_CULL_FACE);
        else glEnable(GL_CULL_FACE);
        glFrontFace(entry.isMirrored ? GL_CCW : GL_CW);
        // The depth passes have set depth mask and blending before the call.
        if (!depthProgram) {
            cache.Use(*entry.material, item.texture);
            glDepthMask(!entry.isTransparent && item.material->writesDepth);
            SetBlending(item.material->blend);
        }
        const Mesh::SubMesh part = item.subMesh < 0 ? Mesh::SubMesh{0, static_cast<uint32_t>(item.mesh->indices.size())}
                                                    : item.mesh->subMeshes[static_cast<size_t>(item.subMesh)];
        glDrawElementsInstanced(GL_TRIANGLES, static_cast<GLsizei>(part.count), GL_UNSIGNED_INT,
                                reinterpret_cast<const void*>(static_cast<size_t>(part.first) * sizeof(uint32_t)),
                                static_cast<GLsizei>(batch.count));
        ++statistics.drawCalls;
        // 36 indices and 10 instances give 12 * 10 = 120 triangles.
        statistics.triangles += static_cast<int>(part.count / 3 * batch.count);
    }
}

}  // namespace Engine
