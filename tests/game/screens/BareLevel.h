/*
 * Hands a bare cannon prefab and two bare sky materials to the given function, each only if the
 * resources lack it, so existing content is not replaced.
 */
#pragma once
#include "engine/resources/Resources.h"

/// Writes what the levels still lack.
template <class Write>
void WriteMissingLevel(Write write) {
    if (const std::string cannon = "Prefabs/Cannons/Cannons_Star"; !Engine::Resources::Exists(cannon))
        write(cannon + ".json", R"({ "components": [{ "class": "Mirovane.Cannon" }] })");
    for (const std::string sky : {"Materials/Sky/Isles", "Materials/Sky/Kitchen"})
        if (!Engine::Resources::Exists(sky)) write(sky + ".json", R"({ "class": "Engine.Material" })");
}
