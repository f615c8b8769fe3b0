// Draws bodies as distances alone, as the camera sees them.
#include "Scene.glsl"

#ifdef VERTEX
void main() { gl_Position = ToScreen(ToWorld(_Position)); }
#else
void main() {}
#endif
