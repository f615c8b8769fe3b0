// Writes depth into the shadow map, as seen from the sun.
#include "Scene.glsl"

#ifdef VERTEX
void main() {
    vec4 p = vec4(ToWorld(_Position), 1.0);
    gl_Position = vec4(dot(_ShadowX, p), dot(_ShadowY, p), dot(_ShadowZ, p), 1.0);
    gl_Position.xyz = gl_Position.xyz * 2.0 - 1.0;
}
#else
void main() {}
#endif
