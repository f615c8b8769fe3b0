#pragma once
#include <epoxy/gl.h>

#include <unordered_map>

#include "engine/render/Material.h"
#include "engine/render/Shader.h"

namespace Engine {

/// The GPU's copies of meshes, textures, shaders and materials. Each is created on first use, updated when the
/// original's version changes, and freed some frames after the original is destroyed.
class GpuCache {
public:
    static GpuCache& Get();

    struct MeshCopy {
        GLuint array = 0, vertices = 0, indices = 0;
        size_t vertexCapacity = 0, indexCapacity = 0;
        unsigned version = 0;
        float lastUse = 0;  // when it was last drawn, in seconds
        LifeToken life;
    };
    struct TextureCopy {
        GLuint name = 0;
        int width = 0, height = 0;
        Texture::Kind kind = Texture::Kind::Color;
        unsigned version = 0;
        LifeToken life;
    };
    /// A shader compiled with one set of keywords.
    struct Program {
        GLuint name = 0;  // 0 if it doesn't compile
        size_t textHash = 0;
        unsigned keywords = 0;
        struct Value {
            int location;
            Shader::Property property;
        };
        std::vector<Value> values;
        std::vector<Value> textures;  // bound to texture units in this order
        struct Global {
            int location;
            int components;
            const Vector4* source;
        };
        std::vector<Global> globals;
        int mainTexture = -1;  // its texture unit

        // The values last uploaded.
        unsigned globalsVersion = 0;
        unsigned materialStamp = 0;
    };
    struct MaterialCopy {
        Program* program = nullptr;  // null if it draws nothing
        std::vector<Vector4> values;
        std::vector<Ref<Texture>> textures;
        unsigned version = 0, globalsVersion = 0;
        unsigned stamp = 0;  // changes with every update
        LifeToken life;
    };

    MeshCopy& MeshOf(const Mesh& mesh);
    /// Also binds the texture to the active unit.
    GLuint TextureOf(const Texture& texture);
    MaterialCopy& MaterialOf(const Material& material);
    Program* ProgramOf(std::string_view shader, unsigned keywords = 0);

    /// Binds the program and uploads all values of the material and the globals.
    void Use(const MaterialCopy& material, const Texture* mainTexture);
    void Use(Program& program);
    /// Called once per frame. Every 64 frames it frees copies whose originals were destroyed, and meshes that
    /// weren't drawn for a while.
    void Sweep();
    size_t Count() const { return meshes.size() + textures.size() + materials.size(); }

    static constexpr GLuint SceneBlock = 0;  // binding point of the uniform buffer with camera and light
    // Texture units of the shadow map: with depth comparison, without, and its blocks (see ShadowBlocks.glsl).
    static constexpr GLuint ShadowUnit = 15, ShadowDepthUnit = 14, ShadowBlockUnit = 13;
    static constexpr GLuint DepthUnit = 12;  // depth of what the camera sees

private:
    /// Binds a texture of a single pixel: white, black or clear.
    void BindPlainTexture(const Vector4& color);
    Program Compile(const Shader& shader, unsigned keywords);
    static void AddUniform(Program& program, const Shader& shader, const char* uniform, GLenum type);
    void SetGlobals(Program& program);

    std::unordered_map<int, MeshCopy> meshes;  // keyed by instance id
    std::unordered_map<int, TextureCopy> textures;
    std::unordered_map<int, MaterialCopy> materials;
    std::vector<std::unique_ptr<Program>> programs;
    std::unordered_map<int, GLuint> plainTextures;
    unsigned sweeps = 0, stamps = 0;
};

}  // namespace Engine
