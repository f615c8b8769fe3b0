#pragma once
#include <string>
#include <string_view>

namespace Engine {

/// Layers sort objects by who draws them and whether casts see them.
namespace Layers {
inline constexpr int Default = 0;
inline constexpr int IgnoreCasts = 2;  // trigger events and collisions still reach it
inline constexpr int UI = 5;
inline constexpr int Popups = 6;        // above the user interface, with a camera of their own
inline constexpr int LateGeometry = 8;  // drawn by a late camera, on top of the user interface
inline constexpr int Overlay = 31;      // canvases above all cameras; nothing else belongs here

/// By exact name, -1 when there is none.
int ByName(std::string_view name);
std::string_view NameOf(int layer);
constexpr unsigned MaskOf(int layer) { return 1u << layer; }
inline constexpr unsigned All = ~0u;
}  // namespace Layers

/// Sorting layers go before sorting orders: what lies in a higher one is drawn later. An unknown name
/// makes a new one above those there are; no name is the default one, 0.
namespace SortingLayers {
int ByName(std::string_view name);
const std::string& NameOf(int layer);
}  // namespace SortingLayers

}  // namespace Engine
