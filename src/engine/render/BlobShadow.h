#pragma once
#include "engine/render/Renderer.h"

namespace Engine {

/// A soft contact shadow on the floor, so that objects don't seem to float. It fades as the object rises.
class BlobShadow : public Renderer {
public:
    Vector2 size{0, 0};  // in world units; if 0, calculated from the bounds of the object's renderers
    float ground = 0;    // height of the floor
    float strength = 0.45f;
    float reach = 2.5f;  // height at which the shadow has faded out

    BlobShadow() { castsShadows = receivesShadows = false; }
    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

private:
    void Measure();

    Vector2 measured{0, 0};
    float bottom = 0;  // of the object, relative to its position

    REFLECT(BlobShadow, Renderer, size, ground, strength, reach)
};

}  // namespace Engine
