#include "engine/base/Time.h"
#include "engine/resources/Baking.h"
#include "engine/resources/Resources.h"

#include "Places.h"  // written by the build

/// Run by the build: makes what the content folder only describes.
int main() {
    Engine::Time::Drive({});
    Engine::Resources::SetFolders({SOURCE_DIR "/content"});
    return Engine::Baking(SOURCE_DIR, BINARY_DIR "/content").Run() ? 0 : 1;
}
