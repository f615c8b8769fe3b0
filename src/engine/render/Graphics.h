#pragma once
#include <filesystem>
#include <memory>

#include "engine/base/Math.h"

namespace Engine {

class SceneObject;
class Texture;

/// Draws what the cameras see.
class Graphics {
public:
    /// Opens the picture card, with a window or without one. False when there is none: everything
    /// else still works, only pictures cannot be drawn.
    static bool Start(bool withWindow);
    static bool IsStarted();

    /// Draws one picture, and shows it when there is a window.
    static void DrawFrame();
    /// Shows nothing but this in the middle of the window, so many pixels large: at once, without cameras or shaders.
    static void ShowPicture(const Texture& picture, const Vector2& size);
    /// Draws the present frame at the screen's size, with or without a window.
    static void SavePicture(const std::filesystem::path& file);
    static std::vector<uint8_t> Picture(int& width, int& height);  // RGBA, rows from the bottom up
    /// What the window shows at this moment. None when there is no window, or nothing in it yet.
    static std::shared_ptr<Texture> Snapshot();

    /// One object or template alone, on a clear ground: lit from over the shoulder and seen from the
    /// side that the angles say, as large as it fits. For icons. It need not stand in the scene.
    static void SavePortrait(SceneObject& object, const std::filesystem::path& file, int size = 256, const Vector3& angles = {18, 28, 0});
};

}  // namespace Engine
