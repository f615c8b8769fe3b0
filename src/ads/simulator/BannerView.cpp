/*
 * Computes where a banner would be on the simulated phone and puts a labelled placeholder there.
 * SettingsFor only calculates, from the settings and the DPI; Show applies such a result to the
 * rectangle before it makes the object visible.
 */
#include "ads/simulator/BannerView.h"

#include <cmath>

namespace Modules::Advertising {

using namespace Engine;

static Vector2 SizeOf(const AdvertisingEditorSettings::CustomBannerSettings& banner) {
    switch (banner.sizeType) {
        case BannerSizeType::BannerType_320x50:
            return {320, 50};
        case BannerSizeType::BannerType_300x250:
            return {300, 250};
        case BannerSizeType::BannerType_728x90:
            return {728, 90};
        case BannerSizeType::BannerType_160x600:
            return {160, 600};
        default:
            return banner.customBannerSize;
    }
}

BannerView::BannerViewSettings BannerView::SettingsFor(const AdvertisingEditorSettings::CustomBannerSettings& banner, int deviceDpi) {
    // The factor is rounded to a whole number: 463 / 160 is about 2.9, so 320x50 becomes 960x150.
    // It needs at least 80 DPI, since less would round to 0.
    const Vector2 size = SizeOf(banner) * std::round(static_cast<float>(deviceDpi) / 160);
    // Half the height is included because the shift leads from the screen's edge to the banner's
    // centre. With a height of 150 and the default areas, top is -75 - 63 = -138 and bottom is 75
    // + 44 = 119.
    const float top = -size.y / 2 - banner.NotchAreaSize(), bottom = size.y / 2 + banner.HomeButtonAreaSize();
    switch (banner.position) {
        case BannerPosition::Top:
            return {size, {0.5f, 1}, {0, top}};
        case BannerPosition::TopLeft:
            return {size, {0, 1}, {size.x / 2, top}};
        case BannerPosition::TopRight:
            return {size, {1, 1}, {-size.x / 2, top}};
        case BannerPosition::BottomLeft:
            return {size, {0, 0}, {size.x / 2, bottom}};
        case BannerPosition::BottomRight:
            return {size, {1, 0}, {-size.x / 2, bottom}};
        default:
            return {size, {0.5f, 0}, {0, bottom}};
    }
}

void BannerView::Show(const std::string& placement, const BannerViewSettings& settings) {
    viewRect->SetAnchors(settings.anchor, settings.anchor);
    viewRect->SetAnchoredPosition(settings.shift);
    viewRect->SetSizeDelta(settings.size);
    viewText->text = "BANNER: " + placement;
    Owner().SetActive(true);
}

}  // namespace Modules::Advertising
