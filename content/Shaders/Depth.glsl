// Writes depth only, as seen by the camera.
#include "Scene.glsl"

#ifdef VERTEX
void main() { gl_Position = ToClip(ToWorld(_Position)); }
#else
void main() {}
#endif
