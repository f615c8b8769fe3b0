/*
 * Holds the choices that shape the simulated ads: the device, the banner's size and place, and the
 * timing of full-screen ads. The structures are plain values, with a few small methods that settle
 * which value counts. BannerView turns the DPI and the banner part into a rectangle, and the
 * modules pass the video part to the canvas.
 */
#pragma once
#include <optional>

#include "engine/base/Math.h"
#include "framework/abstraction/AdTypes.h"

namespace Modules::Advertising {

using namespace General;

/// Pixels per inch.
enum class DeviceDPI {
    None = 0,
    Iphone5 = 326,
    Iphone7Plus = 401,
    IphoneX = 463,
    IphoneXr = 324,
    IphoneXsMax = 456,
    SamsungS8 = 568,
    XiaomiRN5 = 403
};
enum class BannerSizeType { BannerType_320x50, BannerType_300x250, BannerType_728x90, BannerType_160x600, BaneerType_Custom };
enum class BannerPosition { Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight };

/// Settings for the simulated device and its ads.
struct AdvertisingEditorSettings {
    struct DeviceSettings {
        DeviceDPI currentDeviceDPI = DeviceDPI::IphoneX;
        int customDeviceDPI = 0;

        // A listed device wins over the custom value, which counts only with None. None with a
        // custom 320 gives 320; None with 0 gives 463.
        int CurrentDeviceDPI() const {
            if (currentDeviceDPI != DeviceDPI::None) return static_cast<int>(currentDeviceDPI);
            return customDeviceDPI != 0 ? customDeviceDPI : static_cast<int>(DeviceDPI::IphoneX);
        }
    };
    struct CustomBannerSettings {
        BannerSizeType sizeType = BannerSizeType::BannerType_320x50;
        BannerPosition position = BannerPosition::Bottom;
        // Used only with BaneerType_Custom, and multiplied by the same DPI factor as the fixed
        // sizes.
        Engine::Vector2 customBannerSize{0, 0};
        bool useNotchArea = true;
        float notchAreaSize = 63;
        bool useHomeButtonArea = true;
        float homeButtonAreaSize = 44;

        // The areas are added to the banner's shift as they are, without the DPI factor.
        float NotchAreaSize() const { return useNotchArea ? notchAreaSize : 0; }
        float HomeButtonAreaSize() const { return useHomeButtonArea ? homeButtonAreaSize : 0; }
    };
    struct VideoSettings {
        float fullScreenAdDuration = 15;
        float interstitialCloseButtonDelay = 5;
        bool shouldUseUnscaledDeltaTime = false;
    };

    std::vector<AdModule> supportedModules;
    DeviceSettings deviceSettings = {};
    CustomBannerSettings customBannerSettings = {};
    VideoSettings videoSettings = {};
};

}  // namespace Modules::Advertising
