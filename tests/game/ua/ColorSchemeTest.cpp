/*
 * Edits a colour scheme and checks that its presets keep as many colours as its targets need. The
 * lists of counts have one entry per preset.
 */
#include "game/ua/ColorScheme.h"

#include <gmock/gmock.h>

using namespace UaMenu::ColorSchemeEditor;
using testing::ElementsAre;

TEST(ColorSchemeTest, EditingKeepsPresetsComplete) {
    ColorScheme scheme("Level");
    const auto countColors = [&] {
        std::vector<size_t> counts;
        for (const ColorSchemePreset& preset : scheme.presets) counts.push_back(preset.colors.size());
        return counts;
    };
    const auto walls = std::make_shared<Target>(), trail = std::make_shared<Target>();
    trail->type = TargetTypes::TrailRenderer;
    scheme.AddPreset();
    scheme.AddTarget(walls);
    scheme.AddTarget(trail);
    scheme.AddPreset();
    // The trail needs two colours and the walls none until they have adapters. The second preset
    // gets colours for targets added before it.
    EXPECT_THAT(countColors(), ElementsAre(2, 2));

    MaterialSet& set = walls->materialSet;
    set.adapters = {{{}, {"_Color"}}, {{}, {"_Color", "_ShadeColor"}}};
    set.RecalculateDisplayParams(scheme, *walls);
    EXPECT_THAT(set.DisplayNames(), ElementsAre("_Color", "_ShadeColor"));
    // Both adapters share "_Color", so the walls add two names to the two colours of the trail.
    EXPECT_THAT(countColors(), ElementsAre(4, 4));
    set.adapters.pop_back();
    set.RecalculateDisplayParams(scheme, *walls);
    EXPECT_THAT(countColors(), ElementsAre(3, 3));
    scheme.RemoveTarget(trail);
    EXPECT_THAT(countColors(), ElementsAre(1, 1));

    scheme.activePreset = 1;
    // Removing the active preset must not leave its index past the end.
    scheme.RemovePreset(1);
    EXPECT_EQ(scheme.activePreset, 0);
}
