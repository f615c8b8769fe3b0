#pragma once
#include "engine/render/Material.h"

namespace Engine {

class Camera;

/// What one camera is going to draw. Renderers add items; the painter sorts, batches and draws them.
///
/// Opaque items are drawn front to back, transparent ones back to front. A sorting layer or order other than 0
/// takes precedence over distance, so that meshes, particles and canvases can be ordered.
class DrawList {
public:
    struct Item {
        const Mesh* mesh = nullptr;  // must not change until the frame is drawn
        int subMesh = 0;             // -1 for all
        const Material* material = nullptr;
        Matrix4 matrix;
        int sortingLayer = 0;
        int sortingOrder = 0;
        float distance = -1;  // from the camera; computed from the bounds if negative
        bool castsShadow = true;
        bool receivesShadow = true;
        Color tint;                  // multiplied with the vertex colours
        Texture* texture = nullptr;  // replaces the material's main texture
    };

    virtual ~DrawList() = default;
    virtual void Add(const Item& item) = 0;
    virtual const Engine::Camera& Camera() const = 0;
};

}  // namespace Engine
