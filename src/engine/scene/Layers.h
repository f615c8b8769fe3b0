#pragma once
#include <string>
#include <string_view>

namespace Engine {

/// Layers determine which cameras draw an object and whether casts hit it.
namespace Layers {
inline constexpr int Default = 0;
inline constexpr int IgnoreCasts = 2;  // still has trigger events and collisions
inline constexpr int UI = 5;
inline constexpr int Popups = 6;        // above the user interface, drawn by a camera of their own
inline constexpr int LateGeometry = 8;  // drawn by a late camera, on top of the user interface
inline constexpr int Overlay = 31;      // canvases above all cameras, nothing else

/// Exact match; -1 if there is no such layer.
int ByName(std::string_view name);
std::string_view NameOf(int layer);
constexpr unsigned MaskOf(int layer) { return 1u << layer; }
inline constexpr unsigned All = ~0u;
}  // namespace Layers

/// Sorting layers take precedence over sorting orders; higher ones are drawn later. An unknown name creates a
/// new layer above the existing ones; an empty name is the default layer, 0.
namespace SortingLayers {
int ByName(std::string_view name);
const std::string& NameOf(int layer);
}  // namespace SortingLayers

}  // namespace Engine
