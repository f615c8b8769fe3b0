#include "engine/base/Program.h"
#include "platform/desktop/PluginClass.h"

// The phone's side of the application host. It only provides the program's folders.

namespace Ostrakit {

using Engine::Program;

static const PluginClass appHost{"org.vessik.foundation.apphost.AppHost", {{"run", [] {}}}};

static const PluginClass storage{"org.vessik.foundation.storage.StorageService",
                                 {{"getInternalStoragePath", [] { return Program::DataFolder().string(); }},
                                  {"getCacheStoragePath", [] { return (Program::DataFolder() / "Cache").string(); }}}};

}  // namespace Ostrakit
