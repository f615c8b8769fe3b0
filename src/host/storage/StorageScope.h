#pragma once
#include "engine/base/Enum.h"

namespace Modules::Vessik::Storage {

/// Where a file is stored: with the player's account (Roaming), on this machine only (Local), or in a cache that may be
/// deleted at any time.
enum class StorageScope { Undefined, Roaming, Local, Cache };
REFLECT_ENUM(StorageScope, Undefined, Roaming, Local, Cache)

enum class DataSourceFileKind { Actual, Backup, Temp };
REFLECT_ENUM(DataSourceFileKind, Actual, Backup, Temp)

enum class DataSourceBackupMode { Disabled, KeepPreviousCopy };
REFLECT_ENUM(DataSourceBackupMode, Disabled, KeepPreviousCopy)

}  // namespace Modules::Vessik::Storage
