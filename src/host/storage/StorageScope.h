#pragma once
#include "engine/base/Enum.h"

namespace Modules::Vessik::Storage {

/// Whether a file belongs to the player's account, to this machine, or can be deleted at any time.
enum class StorageScope { Undefined, Roaming, Local, Cache };
REFLECT_ENUM(StorageScope, Undefined, Roaming, Local, Cache)

enum class DataSourceFileKind { Actual, Backup, Temp };
REFLECT_ENUM(DataSourceFileKind, Actual, Backup, Temp)

enum class DataSourceBackupMode { Disabled, KeepPreviousCopy };
REFLECT_ENUM(DataSourceBackupMode, Disabled, KeepPreviousCopy)

}  // namespace Modules::Vessik::Storage
