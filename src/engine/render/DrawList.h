#pragma once
#include "engine/render/Material.h"

namespace Engine {

class Camera;

/// What one picture is made of. Renderers add their parts to it; the card's side sorts and draws them.
///
/// Opaque parts are drawn near to far, transparent ones far to near. A sorting layer or order other
/// than 0 goes before distance, so that meshes, particles and canvases can be put in a line.
class DrawList {
public:
    struct Item {
        const Mesh* mesh = nullptr;  // stays as it is until the picture is drawn
        int subMesh = 0;             // -1 for all of them
        const Material* material = nullptr;
        Matrix4 matrix;
        int sortingLayer = 0;
        int sortingOrder = 0;
        float distance = -1;  // from the camera; worked out from the bounds when below 0
        bool castsShadow = true;
        bool receivesShadow = true;
        Color tint;                  // goes over its vertex colours, without a material of its own
        Texture* texture = nullptr;  // in place of the material's main texture
        const Rect* clip = nullptr;  // in pixels from the lower left
    };

    virtual ~DrawList() = default;
    virtual void Add(const Item& item) = 0;
    virtual const Engine::Camera& Camera() const = 0;
};

}  // namespace Engine
