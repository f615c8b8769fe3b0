#pragma once
#include "engine/render/Renderer.h"
#include "engine/ui/TextBlock.h"

namespace Engine {

/// Text in the scene, readable from its -z side. Its size is in world units.
class SceneLabel : public Renderer {
public:
    std::string text;
    TextStyle style{.size = 0.5f};
    Engine::Color color;
    float width = 0;  // text wraps at this width; 0: it doesn't

    Engine::Bounds Bounds() const override;
    void Draw(DrawList& list) override;

private:
    void Update();

    GraphicMesh letters;
    std::shared_ptr<Mesh> mesh;
    Texture* texture = nullptr;
    uint64_t appearance = 0;  // hash of what the mesh was built from

    REFLECT(SceneLabel, Renderer, text, style, color, width)
};

}  // namespace Engine
