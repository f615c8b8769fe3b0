// Blob shadow: a soft dark disc below an object.
property color _Color = #0A1030

#include "Scene.glsl"

VARYING vec2 uv;
VARYING float strength;

#ifdef VERTEX
void main() {
    uv = _Uv * 2.0 - 1.0;
    strength = _Tint.a * _Color.a;
    gl_Position = ToClip(ToWorld(_Position));
}
#else
void main() {
    float near = max(1.0 - dot(uv, uv), 0.0);
    _Pixel = vec4(_Color.rgb, near * near * strength);
}
#endif
