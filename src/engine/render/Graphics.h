#pragma once
#include <filesystem>
#include <memory>

#include "engine/base/Math.h"

namespace Engine {

class SceneObject;
class Texture;

/// Renders what the cameras see.
class Graphics {
public:
    /// Starts the GPU, with or without a window. Returns false if there is none: everything else still works,
    /// only nothing can be rendered.
    static bool Start(bool withWindow);
    static bool IsStarted();

    /// Renders a frame and shows it if there is a window.
    static void DrawFrame();
    /// Immediately shows just this image in the middle of the window, at the given size in pixels. Needs no cameras or shaders.
    static void ShowPicture(const Texture& picture, const Vector2& size);
    /// Renders the current frame at the screen's size, with or without a window.
    static void SavePicture(const std::filesystem::path& file);
    static std::vector<uint8_t> Picture(int& width, int& height);  // RGBA, bottom row first
    /// What the window currently shows. Null if there is no window or nothing in it yet.
    static std::shared_ptr<Texture> Snapshot();

    /// Renders a single object or template on a transparent background, for icons: lit from over the shoulder,
    /// seen from the given angles and scaled to fit. It needn't be in the scene.
    static void SavePortrait(SceneObject& object, const std::filesystem::path& file, int size = 256, const Vector3& angles = {18, 28, 0});
};

}  // namespace Engine
