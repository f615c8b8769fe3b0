/*
 * Describes a required splash image by its size, orientation, device and setting name, and has
 * room for its texture, which is the only part that can change after construction.
 */
#pragma once
#include "engine/base/Enum.h"
#include "engine/base/Object.h"
#include "engine/render/Texture.h"

namespace Modules::Vessik::Utilities {

enum class PlatformSplashOrientation { Universal, Portrait, Landscape };
REFLECT_ENUM(PlatformSplashOrientation, Universal, Portrait, Landscape)

/// One of the splash images that a platform needs.
struct PlatformSplash {
    PlatformSplash(std::string serializedPropertyName, std::string description, int width, int height, int targetDevice,
                   PlatformSplashOrientation orientation)
        : Description(std::move(description)),
          SerializedPropertyName(std::move(serializedPropertyName)),
          Width(width),
          Height(height),
          Orientation(orientation),
          TargetDevice(targetDevice) {}
    /// For images of any size.
    PlatformSplash(std::string serializedPropertyName, std::string description, int targetDevice, PlatformSplashOrientation orientation)
        : PlatformSplash(std::move(serializedPropertyName), std::move(description), 0, 0, targetDevice, orientation) {}

    // Const members rule out assignment: a vector of these can grow, but sorting it or erasing
    // from it won't compile.
    const std::string Description;
    const std::string SerializedPropertyName;  // the setting that contains the image
    const int Width, Height;
    const PlatformSplashOrientation Orientation;
    const int TargetDevice;
    Engine::Ref<Engine::Texture> Texture;

    // Both must be positive, so the 0x0 of the shorter constructor means any size, and so would
    // 1080x0.
    bool HasFixedSize() const { return Width > 0 && Height > 0; }
    /// "Phone (1080x1920, Portrait)"
    std::string ToString() const;
};

}  // namespace Modules::Vessik::Utilities
