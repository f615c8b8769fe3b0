#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// A soft dark place on the floor under whatever stands there, so that nothing seems to float.
/// It fades while its object rises.
class BlobShadow : public Renderer {
public:
    Vector2 size{0, 0};  // in the world; measured on the object's renderers when it is 0
    float ground = 0;    // height of the floor
    float strength = 0.45f;
    float reach = 2.5f;  // where a risen object's shadow has gone

    BlobShadow() { castsShadows = receivesShadows = false; }
    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

private:
    void Measure();

    Vector2 measured{0, 0};
    float bottom = 0;  // of the object, from its place

    REFLECT(BlobShadow, Renderer, size, ground, strength, reach)
};

}  // namespace Engine
