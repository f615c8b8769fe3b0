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
    /// Creates the OpenGL context, with or without a visible window. Returns false if there is no GPU or no
    /// display; the game still works, but can't be rendered. The window has the screen's size or, with `fitsDisplay`, one
    /// that suits the display.
    static bool Start(bool withWindow, bool fitsDisplay = false);
    static bool IsStarted();

    /// Renders a frame and shows it if there is a window.
    static void DrawFrame();
    /// Immediately shows just this image, centred in the window. Needs no cameras or shaders. Size in pixels.
    static void ShowImage(const Texture& image, const Vector2& size);
    /// Renders the current frame at the screen's size, with or without a window. Returns RGBA, bottom
    /// row first.
    static std::vector<uint8_t> RenderPixels(int& width, int& height);
    /// Renders the current frame into a PNG file.
    static void SavePicture(const std::filesystem::path& file);
    /// The last frame in the window. Null if there is no window or no frame yet.
    static std::shared_ptr<Texture> Snapshot();

    /// Renders a single object or template on a transparent background, for icons: seen from the given angles,
    /// scaled to fit, and lit from behind the viewer. It needn't be in the scene.
    static void SavePortrait(SceneObject& object, const std::filesystem::path& file, int size = 256, const Vector3& angles = {18, 28, 0});
};

}  // namespace Engine
