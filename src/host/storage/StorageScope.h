#pragma once
#include "engine/base/Enum.h"

namespace Modules::Vessik::Storage {

/// What happens to a file: it goes with the player, stays on the machine, or may be thrown away.
enum class StorageScope { Undefined, Roaming, Local, Cache };
REFLECT_ENUM(StorageScope, Undefined, Roaming, Local, Cache)

enum class DataSourceFileKind { Actual, Backup, Temp };
REFLECT_ENUM(DataSourceFileKind, Actual, Backup, Temp)

enum class DataSourceBackupMode { Disabled, KeepPreviousCopy };
REFLECT_ENUM(DataSourceBackupMode, Disabled, KeepPreviousCopy)

}  // namespace Modules::Vessik::Storage
