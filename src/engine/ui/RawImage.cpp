/*
 * Draws one quad with the chosen part of a texture, or a plain one in `color` if there is no
 * texture.
 */
#include "engine/ui/RawImage.h"

#include "engine/ui/Atlas.h"

namespace Engine {

// With half the width as its part, a texture of 200 by 100 pixels prefers 100 by 100.
Vector2 RawImage::PreferredSize(float) const { return texture ? Vector2(texture->Width(), texture->Height()) * part.Size() : Vector2(0); }
uint64_t RawImage::SizeHash() const { return StateHash::Of(texture.Get(), part); }
uint64_t RawImage::AppearanceHash() const { return StateHash::Of(Graphic::AppearanceHash(), texture.Get(), part); }

Texture* RawImage::Build(GraphicMesh& mesh, float) {
    if (texture) {
        mesh.AddQuad(Area(), part, Color32(color));
        return texture;
    }
    const Atlas::Region& white = Atlas::White();
    mesh.AddQuad(Area(), white.uv, Color32(color));
    return white.texture;
}

}  // namespace Engine
