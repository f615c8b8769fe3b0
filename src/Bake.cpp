#include "engine/base/Time.h"
#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"
#include "game/grinding/GrindMeasure.h"

#include "Places.h"  // written by the build

/// Run by the build: generates the sounds, meshes and icons that the content folder only describes. With the
/// argument "grindables", it instead measures the objects to grind and updates their settings; run that after
/// changing a mesh or a limit line.
int main(int count, char** arguments) {
    Engine::Time::Drive({});
    Engine::Resources::SetFolders({SOURCE_DIR "/content"});
    if (count > 1 && std::string_view(arguments[1]) == "grindables")
        return Mirovane::GrindMeasure::UpdateSettings(SOURCE_DIR "/content") ? 0 : 1;
    return Engine::Baking(SOURCE_DIR, BINARY_DIR "/content").Run() ? 0 : 1;
}
