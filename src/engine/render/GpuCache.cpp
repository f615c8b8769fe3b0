/*
 * Keeps OpenGL copies of meshes, textures and materials, along with the compiled shader programs,
 * and renews a copy when its source's version has changed. MeshOf and TextureOf upload data.
 * MaterialOf chooses a program by the material's keywords and lists the values in that program's
 * order, so that Use can pair them by index. Use makes the program current, sets outdated uniforms
 * and binds the textures. Sweep frees copies whose source is gone. The GL calls need a current
 * context.
 */
#include "engine/render/GpuCache.h"

#include <cstddef>
#include <cstring>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/base/Time.h"
#include "engine/render/ShaderGlobals.h"

namespace Engine {

namespace {

constexpr float MaxIdleTime = 10;  // seconds after which a mesh that isn't drawn is freed

// The version line has to be the very first of a shader, so the raw string begins with it and
// nothing may be put before it.
constexpr std::string_view Header = R"(#version 300 es
precision highp float;
precision highp int;
precision highp sampler2D;
precision highp sampler2DShadow;
)";

// Both stages are compiled from the same text. VERTEX is defined only for the vertex stage, and
// VARYING becomes `out` there and `in` in the fragment stage, so one declaration serves both.
// Returns 0 after logging the error if compilation fails.
GLuint CompileStage(GLenum kind, const Shader& shader, const std::string& defines) {
    const std::string text = std::string(Header) +
                             (kind == GL_VERTEX_SHADER ? "#define VERTEX\n#define VARYING out\n" : "#define VARYING in\n") + defines +
                             shader.Text();
    const GLuint stage = glCreateShader(kind);
    const char* start = text.c_str();
    glShaderSource(stage, 1, &start, nullptr);
    glCompileShader(stage);
    GLint succeeded = 0, length = 0;
    glGetShaderiv(stage, GL_COMPILE_STATUS, &succeeded);
    if (succeeded) return stage;
    glGetShaderiv(stage, GL_INFO_LOG_LENGTH, &length);
    // The length counts the terminating zero and can be 0 if there is no log. The second call
    // returns it without the zero, which the resize then cuts off.
    std::string message(static_cast<size_t>(std::max(length, 1)), '\0');
    glGetShaderInfoLog(stage, length, &length, message.data());
    message.resize(static_cast<size_t>(length));
    Log::Error("{}{}:\n{}", shader.Path(), defines.empty() ? "" : " with " + Join(Split(Trim(defines), '\n'), ", "),
               shader.ExplainErrors(Trim(message)));
    glDeleteShader(stage);
    return 0;
}

// Replaces the contents of the buffer bound to `target`. `capacity` is in bytes and never shrinks.
template <class T>
void Upload(GLenum target, const std::vector<T>& data, size_t& capacity) {
    // The first upload gets exactly its size. If 1000 bytes then grow to 1200, 1800 are allocated,
    // and a later upload of 1500 fits without growing again.
    const size_t bytes = data.size() * sizeof(T);
    // Allocate more than necessary, since buffers that grow once often grow again. New storage each time avoids
    // waiting until the GPU has finished reading the old one.
    if (bytes > capacity) capacity = capacity == 0 ? bytes : bytes + bytes / 2;
    glBufferData(target, static_cast<GLsizeiptr>(capacity), nullptr, GL_DYNAMIC_DRAW);
    if (bytes != 0) glBufferSubData(target, 0, static_cast<GLsizeiptr>(bytes), data.data());
}

}  // namespace

GpuCache& GpuCache::Get() {
    // Never destroyed, so no cleanup runs at exit, when the GL context may already be gone.
    static auto* cache = new GpuCache();
    return *cache;
}

GpuCache::MeshCopy& GpuCache::MeshOf(const Mesh& mesh) {
    MeshCopy& copy = meshes[mesh.InstanceId()];
    // Set before the version check, so that unchanged meshes also count as used and Sweep keeps
    // them.
    copy.lastUse = Time::UnscaledNow();
    // Nothing is bound on this path, so callers can't rely on the vertex array being bound
    // afterwards.
    if (copy.version == mesh.Version()) return copy;
    if (!copy.array) {
        copy.life = mesh.Life();
        glGenVertexArrays(1, &copy.array);
        GLuint buffers[2];
        glGenBuffers(2, buffers);
        copy.vertices = buffers[0];
        copy.indices = buffers[1];
        glBindVertexArray(copy.array);
        glBindBuffer(GL_ARRAY_BUFFER, copy.vertices);
        // The vertex array remembers this binding, so it must be bound before the index buffer is.
        glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, copy.indices);
        const auto attribute = [](GLuint index, GLint components, GLenum type, bool normalized, size_t offset) {
            glEnableVertexAttribArray(index);
            glVertexAttribPointer(index, components, type, normalized, sizeof(Vertex), reinterpret_cast<const void*>(offset));
        };
        attribute(0, 3, GL_FLOAT, false, offsetof(Vertex, position));
        attribute(1, 3, GL_FLOAT, false, offsetof(Vertex, normal));
        attribute(2, 2, GL_FLOAT, false, offsetof(Vertex, uv));
        // Normalized: a byte of 255 arrives in the shader as 1.0.
        attribute(3, 4, GL_UNSIGNED_BYTE, true, offsetof(Vertex, color));
        for (GLuint index = 4; index < 9; ++index) {  // per instance; each draw call sets their pointers
            glEnableVertexAttribArray(index);
            glVertexAttribDivisor(index, 1);
        }
    }
    // This also brings back the index buffer. The array buffer isn't part of the vertex array's
    // state and has to be bound separately, or the vertices would go to whichever buffer was bound
    // last.
    glBindVertexArray(copy.array);
    glBindBuffer(GL_ARRAY_BUFFER, copy.vertices);
    Upload(GL_ARRAY_BUFFER, mesh.vertices, copy.vertexCapacity);
    Upload(GL_ELEMENT_ARRAY_BUFFER, mesh.indices, copy.indexCapacity);
    copy.version = mesh.Version();
    return copy;
}

GLuint GpuCache::TextureOf(const Texture& texture) {
    // Each path leaves the texture bound to the active texture unit, so callers select the unit
    // first.
    TextureCopy& copy = textures[texture.InstanceId()];
    if (copy.version == texture.Version()) {
        glBindTexture(GL_TEXTURE_2D, copy.name);
        return copy.name;
    }
    const bool isColor = texture.GetKind() == Texture::Kind::Color;
    // New storage is needed only if the size or kind has changed; otherwise the pixels are
    // replaced in place.
    const bool isNew = !copy.name || copy.width != texture.Width() || copy.height != texture.Height() || copy.kind != texture.GetKind();
    if (!copy.name) {
        copy.life = texture.Life();
        glGenTextures(1, &copy.name);
    }
    glBindTexture(GL_TEXTURE_2D, copy.name);
    // Rows are tightly packed. With the default alignment of 4, a one-channel image 5 pixels wide
    // would be read as if each row took 8 bytes.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    const GLenum format = isColor ? GL_RGBA : GL_RED;
    // Without pixels, a new texture gets storage with undefined contents, and an existing one
    // keeps what it has. Parts can still fill in areas.
    const void* pixels = texture.pixels.empty() ? nullptr : texture.pixels.data();
    if (isNew)
        glTexImage2D(GL_TEXTURE_2D, 0, isColor ? GL_RGBA8 : GL_R8, texture.Width(), texture.Height(), 0, format, GL_UNSIGNED_BYTE, pixels);
    else if (pixels) glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, texture.Width(), texture.Height(), format, GL_UNSIGNED_BYTE, pixels);
    // Parts go on top of the full image, so they have to come after it.
    for (const Texture::Part& part : texture.TakeParts())
        glTexSubImage2D(GL_TEXTURE_2D, 0, part.x, part.y, part.width, part.height, format, GL_UNSIGNED_BYTE, part.pixels.data());
    const bool hasMipMaps = texture.smooth && texture.mipMaps;
    // The smaller levels are computed from the full-size one, so this must follow all pixel
    // uploads.
    if (hasMipMaps) glGenerateMipmap(GL_TEXTURE_2D);
    const GLint wrap = texture.repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, hasMipMaps ? GL_LINEAR_MIPMAP_LINEAR : texture.smooth ? GL_LINEAR : GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, texture.smooth ? GL_LINEAR : GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    copy.width = texture.Width();
    copy.height = texture.Height();
    copy.kind = texture.GetKind();
    copy.version = texture.Version();
    return copy.name;
}

void GpuCache::BindPlainTexture(const Vector4& color) {
    // Expects x and w to be 0 or 1, which gives four textures: 0 is transparent black, 1
    // transparent white, 2 opaque black and 3 opaque white. y and z are ignored.
    GLuint& name = plainTextures[static_cast<int>(color.x + 2 * color.w)];
    if (name) return glBindTexture(GL_TEXTURE_2D, name);
    const auto shade = static_cast<uint8_t>(color.x * 255), alpha = static_cast<uint8_t>(color.w * 255);
    const uint8_t pixel[4] = {shade, shade, shade, alpha};
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 1, 1, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixel);
    // The default filter uses mipmaps. This texture has none and would count as incomplete without
    // this line.
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_NEAREST);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_NEAREST);
}

/// Returns 0 if it doesn't compile or link.
static GLuint CompileProgram(const Shader& shader, const std::string& defines) {
    const GLuint vertex = CompileStage(GL_VERTEX_SHADER, shader, defines);
    // Skipped if the vertex stage has failed, so an error in the shared text isn't logged twice.
    const GLuint fragment = vertex ? CompileStage(GL_FRAGMENT_SHADER, shader, defines) : 0;
    if (!fragment) {
        // GL ignores a name of 0, so this serves for a failure of either stage.
        glDeleteShader(vertex);
        return 0;
    }
    const GLuint name = glCreateProgram();
    glAttachShader(name, vertex);
    glAttachShader(name, fragment);
    glLinkProgram(name);
    for (const GLuint stage : {vertex, fragment}) {  // otherwise they stay in memory as long as the program
        glDetachShader(name, stage);
        glDeleteShader(stage);
    }
    GLint succeeded = 0;
    glGetProgramiv(name, GL_LINK_STATUS, &succeeded);
    if (succeeded) return name;
    char message[1024] = "";
    glGetProgramInfoLog(name, sizeof(message), nullptr, message);
    Log::Error("{}: {}", shader.Path(), shader.ExplainErrors(Trim(message)));
    glDeleteProgram(name);
    return 0;
}

/// Assigns fixed texture units to the shadow and depth maps, and remembers which other uniforms are set from
/// the material and which from ShaderGlobals.
void GpuCache::AddUniform(Program& program, const Shader& shader, const char* uniform, GLenum type) {
    // glUniform1i below acts on the current program, so Compile calls glUseProgram before it gets
    // here.
    const int location = glGetUniformLocation(program.name, uniform);
    if (location < 0) return;  // part of the scene's uniform block
    // Goes by type, so a shadow sampler gets this unit whatever its name.
    if (type == GL_SAMPLER_2D_SHADOW) return glUniform1i(location, ShadowUnit);
    if (std::strcmp(uniform, "_ShadowDepth") == 0) return glUniform1i(location, ShadowDepthUnit);
    if (std::strcmp(uniform, "_ShadowBlocks") == 0) return glUniform1i(location, ShadowBlockUnit);
    if (std::strcmp(uniform, "_Depth") == 0) return glUniform1i(location, DepthUnit);
    if (const Shader::Property* property = shader.FindProperty(uniform)) {
        if (property->kind != Shader::Kind::Texture) return program.values.push_back({location, *property});
        // The unit equals the texture's index in `program.textures`; Use relies on this when it
        // binds them.
        const auto unit = static_cast<int>(program.textures.size());
        glUniform1i(location, unit);
        if (property->name == "_MainTex") program.mainTexture = unit;
        return program.textures.push_back({location, *property});
    }
    const int components = type == GL_FLOAT ? 1 : type == GL_FLOAT_VEC2 ? 2 : type == GL_FLOAT_VEC3 ? 3 : type == GL_FLOAT_VEC4 ? 4 : 0;
    // Keeps a pointer to the global's value, so SetGlobals needs no lookup by name. The value must
    // therefore stay at its address.
    if (components == 0) Log::Error("{}: {} must be declared as a property, or be a float or vector", shader.Path(), uniform);
    else program.globals.push_back({location, components, &ShaderGlobals::Value(uniform)});
}

GpuCache::Program GpuCache::Compile(const Shader& shader, unsigned keywords) {
    Program program;
    program.textHash = shader.TextHash();
    program.keywords = keywords;
    std::string defines;
    // Bit i stands for the shader's keyword i: a value of 5 defines the first and the third.
    for (size_t i = 0; i < shader.keywords.size(); ++i)
        if (keywords >> i & 1) defines += "#define " + shader.keywords[i] + "\n";
    program.name = CompileProgram(shader, defines);
    // The hash and keywords are already filled in, so ProgramOf can recognise the failed program
    // later.
    if (!program.name) return program;
    glUseProgram(program.name);
    if (const GLuint block = glGetUniformBlockIndex(program.name, "Scene"); block != GL_INVALID_INDEX)
        glUniformBlockBinding(program.name, block, SceneBlock);

    GLint count = 0;
    glGetProgramiv(program.name, GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        char uniform[128];
        GLint size;
        GLenum type;
        glGetActiveUniform(program.name, static_cast<GLuint>(i), sizeof(uniform), nullptr, &size, &type, uniform);
        AddUniform(program, shader, uniform, type);
    }
    return program;
}

GpuCache::Program* GpuCache::ProgramOf(std::string_view name, unsigned keywords) {
    const Shader* shader = Shader::Find(name);
    if (!shader) {
        Log::Error("There is no shader named {}", name);
        return nullptr;
    }
    if (shader->IsSkipped()) return nullptr;
    // Comparing the hash of the text means that a changed shader is compiled anew, while shaders
    // with equal text share a program.
    for (const auto& program : programs)
        if (program->textHash == shader->TextHash() && program->keywords == keywords) return program->name ? program.get() : nullptr;
    // Failures are stored too, otherwise each request would compile and log them again. The
    // unique_ptr keeps programs at their address as the vector grows, since material copies point
    // to them.
    programs.push_back(std::make_unique<Program>(Compile(*shader, keywords)));
    return programs.back()->name ? programs.back().get() : nullptr;
}

GpuCache::MaterialCopy& GpuCache::MaterialOf(const Material& material) {
    MaterialCopy& copy = materials[material.InstanceId()];
    // A new version of the shader globals also causes a rebuild, even if the material itself is
    // unchanged.
    if (copy.version == material.Version() && copy.globalsVersion == ShaderGlobals::Version()) return copy;
    copy.life = material.Life();
    copy.version = material.Version();
    copy.globalsVersion = ShaderGlobals::Version();
    // Each rebuild gets a new number. Use compares it to tell whether a program's uniforms still
    // hold these values.
    copy.stamp = ++stamps;

    unsigned keywords = 0;
    // F_TEXTURE switches itself on once the material has an entry in `textures`; the other
    // keywords have to be enabled.
    if (const Shader* shader = Shader::Find(material.shader))
        for (size_t i = 0; i < shader->keywords.size(); ++i)
            if ((shader->keywords[i] == "F_TEXTURE" && !material.textures.empty()) || material.IsKeywordEnabled(shader->keywords[i]))
                keywords |= 1u << i;
    copy.program = ProgramOf(material.shader, keywords);
    copy.values.clear();
    copy.textures.clear();
    // The copy is returned without a program if the shader is missing, skipped or broken.
    if (!copy.program) return copy;
    // Adds exactly one result per value of the program, in the same order. Whatever the material
    // doesn't set keeps the property's default.
    for (const Program::Value& value : copy.program->values) {
        const Shader::Property& property = value.property;
        Vector4 result = property.defaultValue;
        if (property.kind == Shader::Kind::Color) {
            if (const Color* color = material.colors.Find(property.name)) result = {color->r, color->g, color->b, color->a};
        } else if (property.kind == Shader::Kind::Float) {
            if (const float* number = material.floats.Find(property.name)) result.x = *number;
        } else if (const Vector4* vector = material.vectors.Find(property.name)) {
            result = *vector;
        }
        copy.values.push_back(result);
    }
    for (const Program::Value& texture : copy.program->textures) {
        const Ref<Texture>* assigned = material.textures.Find(texture.property.name);
        // An unassigned texture still takes its place as null, which keeps the indices equal to
        // the texture units.
        copy.textures.push_back(assigned ? *assigned : nullptr);
    }
    return copy;
}

void GpuCache::SetGlobals(Program& program) {
    // GL stores uniform values in each program separately, so every program tracks which version
    // it has received.
    if (program.globalsVersion == ShaderGlobals::Version()) return;
    program.globalsVersion = ShaderGlobals::Version();
    for (const Program::Global& global : program.globals) {
        const float* value = &global.source->x;
        if (global.components == 1) glUniform1fv(global.location, 1, value);
        else if (global.components == 2) glUniform2fv(global.location, 1, value);
        else if (global.components == 3) glUniform3fv(global.location, 1, value);
        else glUniform4fv(global.location, 1, value);
    }
}

void GpuCache::Use(Program& program) {
    glUseProgram(program.name);
    SetGlobals(program);
}

void GpuCache::Use(const MaterialCopy& material, const Texture* mainTexture) {
    // The program must not be null here, which callers have to check after MaterialOf.
    Program& program = *material.program;
    Use(program);
    // Consecutive draws with one material set its uniforms once. Two materials that take turns on
    // the same program set them at each change.
    if (program.materialStamp != material.stamp) {
        program.materialStamp = material.stamp;
        for (size_t i = 0; i < program.values.size(); ++i) {
            const float* value = &material.values[i].x;
            if (program.values[i].property.kind == Shader::Kind::Float) glUniform1fv(program.values[i].location, 1, value);
            else glUniform4fv(program.values[i].location, 1, value);
        }
    }
    // Texture units are shared by all programs, so the textures are bound on each call, even if
    // the material is the same as before.
    for (size_t unit = 0; unit < program.textures.size(); ++unit) {
        glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
        // `mainTexture` replaces just the one in the _MainTex slot. If the program has no such
        // slot, it has no effect.
        const Texture* texture = mainTexture && static_cast<int>(unit) == program.mainTexture ? mainTexture : material.textures[unit].Get();
        // A missing or empty texture is replaced by a single pixel in the property's default
        // colour.
        if (texture && texture->Width() > 0) TextureOf(*texture);
        else BindPlainTexture(program.textures[unit].property.defaultValue);
    }
}

void GpuCache::Sweep() {
    // Only every 64th call does any work, since going through all copies each time would be
    // wasteful.
    if (++sweeps % 64 != 0) return;
    std::erase_if(meshes, [now = Time::UnscaledNow()](const auto& entry) {
        const MeshCopy& copy = entry.second;
        // A mesh can be freed while it is still alive. Its entry goes as well, so MeshOf creates
        // and uploads a new copy the next time it is needed.
        if (copy.life.IsAlive() && now - copy.lastUse < MaxIdleTime) return false;
        const GLuint buffers[2] = {copy.vertices, copy.indices};
        glDeleteBuffers(2, buffers);
        glDeleteVertexArrays(1, &copy.array);
        return true;
    });
    // Textures have no idle limit; they stay until their source is gone.
    std::erase_if(textures, [](const auto& entry) {
        if (entry.second.life.IsAlive()) return false;
        glDeleteTextures(1, &entry.second.name);
        return true;
    });
    // Material copies own no GL objects, so removing the entry is enough.
    std::erase_if(materials, [](const auto& entry) { return !entry.second.life.IsAlive(); });
}

}  // namespace Engine
