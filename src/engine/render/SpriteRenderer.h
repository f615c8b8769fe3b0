#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// An image in the scene, centred on the object. It faces backwards, towards a camera that looks forward.
class SpriteRenderer : public Renderer {
public:
    Ref<Texture> texture;
    Color color;
    Vector2 size{0, 0};        // in world units; if 0, a hundredth of the texture's size in pixels
    bool facesCamera = false;  // always turns towards the camera

    SpriteRenderer() { castsShadows = receivesShadows = false; }
    Vector2 Size() const;
    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

    REFLECT(SpriteRenderer, Renderer, texture, color, size, facesCamera)
};

}  // namespace Engine
