#pragma once
#include <epoxy/gl.h>

#include <unordered_map>

#include "engine/render/Material.h"
#include "engine/render/Shader.h"

namespace Engine {

/// The picture card's copies of meshes, textures, shaders and materials.
///
/// Each is made at first use, brought up to date when its original has a new version, and dropped
/// some frames after the original has gone.
class GpuCache {
public:
    static GpuCache& Get();

    struct MeshCopy {
        GLuint array = 0, vertices = 0, indices = 0;
        size_t vertexRoom = 0, indexRoom = 0;
        unsigned version = 0;
        float lastUse = 0;  // the second at which it was last drawn
        LifeToken life;
    };
    struct TextureCopy {
        GLuint name = 0;
        int width = 0, height = 0;
        Texture::Kind kind = Texture::Kind::Color;
        unsigned version = 0;
        LifeToken life;
    };
    /// One shader with one set of its keywords.
    struct Program {
        GLuint name = 0;  // 0 when it does not compile
        size_t textHash = 0;
        unsigned keywords = 0;
        struct Value {
            int location;
            Shader::Property property;
        };
        std::vector<Value> values;
        std::vector<Value> textures;  // bound to units in this order
        struct Global {
            int location;
            int parts;
            const Vector4* place;
        };
        std::vector<Global> globals;
        int mainTexture = -1;  // its unit

        // What it was last set to.
        unsigned globalsVersion = 0;
        unsigned materialStamp = 0;
    };
    struct MaterialCopy {
        Program* program = nullptr;  // none when it draws nothing
        std::vector<Vector4> values;
        std::vector<Ref<Texture>> textures;
        unsigned version = 0, globalsVersion = 0;
        unsigned stamp = 0;  // another one after every change
        LifeToken life;
    };

    MeshCopy& MeshOf(const Mesh& mesh);
    GLuint TextureOf(const Texture& texture);
    GLuint PlainTexture(const Vector4& color);
    MaterialCopy& MaterialOf(const Material& material);
    Program* ProgramOf(std::string_view shader, unsigned keywords = 0);

    /// Makes the program current, with everything that the material and the globals say.
    void Use(const MaterialCopy& material, const Texture* mainTexture);
    void Use(Program& program);
    /// Forgets what belongs to nothing any more, now and then.
    void Sweep();
    size_t Count() const { return meshes.size() + textures.size() + materials.size(); }

    static constexpr GLuint SceneBlock = 0;  // binding of the camera's and the light's values
    // Texture units of the shadow map: compared, as plain depth, and by blocks.
    static constexpr GLuint ShadowUnit = 15, ShadowDepthUnit = 14, ShadowBlockUnit = 13;
    static constexpr GLuint DepthUnit = 12;  // of what the camera sees

private:
    Program Compile(const Shader& shader, unsigned keywords);
    static void AddUniform(Program& program, const Shader& shader, const char* uniform, GLenum type);
    void SetGlobals(Program& program);

    std::unordered_map<int, MeshCopy> meshes;  // by instance id
    std::unordered_map<int, TextureCopy> textures;
    std::unordered_map<int, MaterialCopy> materials;
    std::vector<std::unique_ptr<Program>> programs;
    std::unordered_map<int, GLuint> plainTextures;
    unsigned sweeps = 0, stamps = 0;
};

}  // namespace Engine
