#pragma once
#include "engine/resources/Resources.h"

/// What stands in for the first level where its own is not there: the places that it names, and a grinder.
inline constexpr const char* BareLevel = R"({
  "components": [
    { "class": "Mirovane.LevelAnchors", "grindableDemoRoot": "Demo", "grindableBeforeShotRoot": "BeforeShot", "targetsRoot": "Targets",
      "cameraGrinderIdle": "Idle", "cameraGrinderCut": "Cut", "cameraDemo": "CameraDemo", "cameraBeforeShot": "CameraShot", "cameraBeforeShotSide": "CameraSide" }],
  "children": [
    { "name": "Grinder", "position": [0, 3.4, 24], "extends": "Prefabs/Grinders/Grinders_Purple" },
    { "name": "Demo", "position": [0, 3, 15], "rotation": [35, 0, 0] }, { "name": "BeforeShot", "position": [0, 4.5, 3.5], "rotation": [90, 180, 0] },
    { "name": "Targets", "position": [0, 0, -5], "rotation": [0, 180, 0] }, { "name": "Idle", "position": [0, 9.2, 17.2], "rotation": [50, 0, 0] },
    { "name": "Cut", "position": [0, 6.7, 20.9], "rotation": [50, 0, 0] }, { "name": "CameraDemo", "position": [0, 4, 7.5], "rotation": [5, 0, 0] },
    { "name": "CameraShot", "position": [0, 8, 8.5], "rotation": [19, 180, 0] }, { "name": "CameraSide", "position": [7, 3.5, 2], "rotation": [15, 254, 0] }]
})";

/// Writes the files that the first levels still lack.
template <class Write>
void WriteMissingLevel(Write write) {
    for (const std::string level : {"Prefabs/Levels/Default/Levels_Default_blue", "Prefabs/Levels/Boss/Levels_Boss_phone"})
        if (!Engine::Resources::Exists(level)) write(level + ".json", BareLevel);
    if (const std::string cannon = "Prefabs/Cannons/Cannons_Star"; !Engine::Resources::Exists(cannon))
        write(cannon + ".json", R"({ "components": [{ "class": "Mirovane.Cannon" }] })");
    for (const std::string sky : {"Materials/Sky/Isles", "Materials/Sky/Kitchen"})
        if (!Engine::Resources::Exists(sky)) write(sky + ".json", R"({ "class": "Engine.Material" })");
}
