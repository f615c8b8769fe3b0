/*
 * Holds the settings for videos of other games, with defaults that apply until a configuration
 * replaces them. Some belong to interstitials, others to a small window whose appearance is set
 * separately for each placement. CrossPromoAbTestData combines the plain fields of one interface
 * with the accessors that another requires, and its REFLECT list brings both together under one
 * set of names.
 */
#pragma once
#include <limits>

#include "engine/base/Color.h"
#include "engine/base/OrderedMap.h"
#include "engine/ui/Layout.h"
#include "framework/abstraction/AbTest.h"

namespace CrossPromo {

/// Where a small window with another game's video can appear.
enum class Placement { None = 0, InGame = 1, MainMenu = 2, StartLevel = 4, FinishLevel = 8, RewardedWindow = 16 };
// The values are separate bits, but crossPromoInGameSettings uses single placements as its keys,
// with one entry for each.
REFLECT_ENUM(Placement, None, InGame, MainMenu, StartLevel, FinishLevel, RewardedWindow)

/// A text in the window. If empty, the template's text is used.
struct CrossPromoTextData {
    // The alignment is a parameter so that a text can start with another one, as the footer does,
    // and keep the remaining defaults.
    CrossPromoTextData(Engine::Alignment alignment = Engine::Alignment::MiddleCenter) : alignment(alignment) {}

    std::string text;
    int size = 28;
    std::string color = "black";
    Engine::Alignment alignment;
    REFLECT_RECORD(CrossPromoTextData, text, size, color, alignment)
};

/// The window's appearance in one placement. Colours are strings like "#FFF" and "white".
struct InGamePlacementData {
    /// A position that means: keep the template's.
    static constexpr float Anywhere = std::numeric_limits<float>::infinity();

    float headerHeight = 40, footerHeight = 40;
    CrossPromoTextData header, footer{Engine::Alignment::MiddleLeft}, buttonText;
    Engine::Vector2 buttonSize{80, 36};
    // Header and footer are transparent by default: their digits are zeros, alpha included.
    std::string headerColor = "#00000000", footerColor = "#00000000", buttonColor = "#FFF", backgroundColor = "white";
    Engine::Vector2 windowSize{400, 480};
    // Infinity can't be a real position and, unlike NaN, compares equal to itself, so a plain ==
    // can detect it.
    Engine::Vector2 windowPosition{Anywhere, Anywhere};
    float windowRotation = 0;
    // With the default window of 400 by 480, moving in by 10 on each side leaves 380 by 460 for
    // the video.
    Engine::Vector2 windowOffsetMin{10, 10}, windowOffsetMax{-10, -10};  // of the video, relative to the window's corners
    REFLECT_RECORD(InGamePlacementData, headerHeight, footerHeight, header, footer, buttonText, buttonSize, headerColor, footerColor,
                   buttonColor, backgroundColor, windowSize, windowPosition, windowRotation, windowOffsetMin, windowOffsetMax)
};

/// Remote configuration for videos of our other games.
class ICrossPromoAbTestData {
public:
    using InGameSettings = Engine::OrderedMap<Placement, std::optional<InGamePlacementData>>;

    virtual ~ICrossPromoAbTestData() = default;

    Engine::Color xPromoInterstitialAppNameColor = Engine::White;
    Engine::Color xPromoInterstitialAppNameShadowColor = Engine::Black;
    Engine::Color xPromoInterstitialBackgroundColor = Engine::Black;
    float xPromoInterstitialSkipButtonShowDelay = 4;
    float xPromoInterstitialCloseButtonShowDelay = 2;
    int xPromoInGameStartLevel = 1;
    bool xPromoInGameCloseOnClick = false;
    bool xPromoInterstitialIsVideoLooped = false;
    bool xPromoInterstitialCloseOnCLick = true;
    /// The window only appears in these placements.
    InGameSettings crossPromoInGameSettings{{Placement::MainMenu, InGamePlacementData()}};
};

class CrossPromoAbTestData final : public Engine::Object,
                                   public ICrossPromoAbTestData,
                                   public Modules::General::ICrossPromoAdvertisingAbTestData {
public:
    // The accessors keep the interface's spelling, and the Property entries in the REFLECT list
    // use the same names, so a name must be changed in all these places together.
    int xPromoIntersititalPresentationOffset() const override { return presentationOffset; }
    void SetxPromoIntersititalPresentationOffset(int value) override { presentationOffset = value; }
    int xPromoInterstitialMaxPerDay() const override { return maxPerDay; }
    void SetxPromoInterstitialMaxPerDay(int value) override { maxPerDay = value; }
    int xPromoFirstInterstitialShowNumber() const override { return firstShowNumber; }
    void SetxPromoFirstInterstitialShowNumber(int value) override { firstShowNumber = value; }

    // Replaced by crossPromoInGameSettings. Older configurations still contain them, but they have no effect.
    Engine::Color xPromoInGameBackgroundColor = Engine::White, xPromoInGameButtonColor = Engine::White;
    std::string xPromoInGameText = "OUR OTHER GAMES";
    int xPromoInGameTextSize = 28;
    Engine::Vector2 xPromoInGameSize{400, 480}, xPromoInGamePosition{InGamePlacementData::Anywhere, InGamePlacementData::Anywhere};
    float xPromoInGameRotation = 0;
    // A single placement, where crossPromoInGameSettings can hold several.
    Placement xPromoInGamePlacement = Placement::MainMenu;

private:
    // The accessors return these defaults until a setter is called.
    int presentationOffset = 4, maxPerDay = 3, firstShowNumber = 4;

    // Includes the fields inherited from ICrossPromoAbTestData, which has no list of its own; a
    // field added there must be added here too. The three private values appear as properties,
    // under the names of their accessors and not of the members.
    REFLECT(CrossPromoAbTestData, Engine::Object, xPromoInterstitialAppNameColor, xPromoInterstitialAppNameShadowColor,
            xPromoInterstitialBackgroundColor, xPromoInGameBackgroundColor, xPromoInGameButtonColor, xPromoInterstitialSkipButtonShowDelay,
            xPromoInterstitialCloseButtonShowDelay, Property(xPromoIntersititalPresentationOffset), Property(xPromoInterstitialMaxPerDay),
            Property(xPromoFirstInterstitialShowNumber), xPromoInGameStartLevel, xPromoInterstitialIsVideoLooped, xPromoInGameText,
            xPromoInGameTextSize, xPromoInGameSize, xPromoInGamePosition, xPromoInGameRotation, xPromoInGamePlacement,
            xPromoInGameCloseOnClick, xPromoInterstitialCloseOnCLick, crossPromoInGameSettings)
};

}  // namespace CrossPromo
