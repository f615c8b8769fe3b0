#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// A picture that stands in the scene, facing backwards like a card held up to a camera that looks
/// forward. The middle is the object's place.
class SpriteRenderer : public Renderer {
public:
    Ref<Texture> texture;
    Color color;
    Vector2 size{0, 0};        // in units; a hundredth of the texture's pixels when it is 0
    bool facesCamera = false;  // turned to whoever looks

    SpriteRenderer() { castsShadows = receivesShadows = false; }
    Vector2 Size() const;
    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

    REFLECT(SpriteRenderer, Renderer, texture, color, size, facesCamera)
};

}  // namespace Engine
