#include <malloc.h>

#include <cstdio>

#include "app/Application.h"
#include "engine/base/Error.h"
#include "engine/resources/Resources.h"

#include "Places.h"  // written by the build

int main(int argc, char** argv) {
    // Use a single memory pool for all threads. Memory is often freed on another thread than the one that allocated
    // it; with a pool per thread, a tenth of it would be unused after some levels.
    mallopt(M_ARENA_MAX, 1);
    try {
        const auto options = Engine::Application::Options::Parse(argc, argv);
        if (options.help) {
            std::fputs(Engine::Application::Options::Help().c_str(), stdout);
            return 0;
        }
        Engine::Resources::SetFolders({SOURCE_DIR "/content", BINARY_DIR "/content"});
        return Engine::Application(options).Run();
    } catch (const Engine::Error& error) {
        std::fprintf(stderr, "mirovane: %s\n", error.what());
        return 2;
    }
}
