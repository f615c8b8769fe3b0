#pragma once
#include "engine/base/Color.h"

namespace Engine {

/// The user interface's colours. Only what can be touched is pink.
namespace Palette {
inline constexpr Color Ink = Color::Hex(0x23214F);
inline constexpr Color Touch = Color::Hex(0xFF3D78);
inline constexpr Color Gold = Color::Hex(0xFFC21F);
inline constexpr Color Good = Color::Hex(0x27C458);
inline constexpr Color Bad = Color::Hex(0xE0301E);
inline constexpr Color Locked = Color::Hex(0x5B5A92);

/// "ink", "white", "touch", "gold", "good", "bad", "locked", or a hex colour like "#FF3D78".
std::optional<Color> Find(std::string_view name);
}  // namespace Palette

}  // namespace Engine
