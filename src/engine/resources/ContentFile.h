#pragma once
#include <filesystem>

#include "engine/base/Json.h"

namespace Engine {

/// Reads a JSON file written by hand. Unlike ParseJson, it also throws if an object has the same field twice, for
/// example after merging two branches, since only one of them would be used.
Json ReadContentFile(const std::filesystem::path& file);

}  // namespace Engine
