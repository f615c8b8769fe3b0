#pragma once
#include <epoxy/gl.h>

#include <chrono>

#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"
#include "engine/render/GpuCache.h"
#include "engine/render/Renderer.h"

namespace Engine {

/// Renders what one camera sees: collects, culls, sorts and batches the items, then draws the shadow map and
/// the image.
class Painter final : public DrawList {
public:
    struct Statistics {
        int items = 0, drawCalls = 0, triangles = 0;
        double cpuSeconds = 0;  // for collecting, sorting and batching, without the driver
    };

    static Painter& Get();

    /// Draws everything in the camera's layer mask into the given framebuffer.
    void Draw(const Engine::Camera& camera, GLuint target, int width, int height);
    /// Draws a single object with its children; it may be a template.
    void DrawAlone(SceneObject& object, const Engine::Camera& camera, GLuint target, int width, int height);

    /// Drawn once with the next frame, too small to be seen, so that the driver compiles their shaders now instead
    /// of causing hitches later.
    std::vector<const Material*> warmUpMaterials;

    /// Totals of all cameras since the last reset.
    Statistics statistics;

    void Add(const Item& item) override;
    const Engine::Camera& Camera() const override { return *camera; }

private:
    struct Entry {
        Item item;
        const GpuCache::MaterialCopy* material;
        Engine::Bounds bounds;  // in world space
        float groupDistance;
        bool isVisible, isTransparent, isMirrored;
    };
    struct Instance {  // vertex attributes; must match Scene.glsl
        Vector4 rows[3];
        Color tint;
        Vector4 flags;  // x is 1 if it receives shadows
    };
    struct Batch {
        uint32_t entry, first, count;
    };
    struct SceneUniforms;
    struct SunSpace;

    void Begin(const Engine::Camera& camera, int width, int height);
    void WarmUp();
    void Finish(GLuint target);
    void AddSkybox();
    SceneUniforms ComputeUniforms() const;
    void Upload(const SceneUniforms& scene);
    void Sort();
    void BuildBatches(const std::vector<uint32_t>& order, std::vector<Batch>& batches, bool forShadow);
    bool FindShaded(const SunSpace& sun, Vector3& low, Vector3& high) const;
    bool FindCasters(const SunSpace& sun, const Vector3& low, const Vector3& high, Vector3& castLow, Vector3& castHigh);
    bool FitShadow(SceneUniforms& scene);
    void CreateShadowMap();
    void DrawShadows(const SceneUniforms& scene);
    void BindTarget(GLuint target);
    void DrawDepth();
    void DrawBatches(const std::vector<Batch>& batches, GpuCache::Program* depthProgram, GLenum culledFaces);
    void Clear();
    static bool CanBatch(const Entry& a, const Entry& b, bool forShadow);

    const Engine::Camera* camera = nullptr;
    int width = 1, height = 1;
    Matrix4 viewProjection;
    Vector3 eye;
    Vector4 planes[6];

    std::chrono::steady_clock::time_point startTime;
    std::vector<Entry> entries;
    std::vector<uint32_t> order, casters;
    std::vector<Batch> batches, shadowBatches;
    std::vector<Instance> instances;

    GLuint instanceBuffer = 0, sceneBuffer = 0;
    GLuint shadowTarget = 0, shadowMap = 0;
    GLuint shadowRowsTarget = 0, shadowRows = 0, shadowBlocksTarget = 0, shadowBlocks = 0;
    GLuint emptyVertexArray = 0;  // for triangles computed in the vertex shader
    GLuint depthTarget = 0, depthMap = 0;
    std::pair<int, int> depthSize;
};

}  // namespace Engine
