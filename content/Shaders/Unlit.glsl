// Plain colour without lighting, for glowing objects and flat shapes.
property color _Color = #FFFFFF
property texture _MainTex = white

#include "Scene.glsl"

VARYING vec2 uv;
VARYING vec4 color;

#ifdef VERTEX
void main() {
    uv = _Uv;
    color = _VertexColor * _Color * _Tint;
    gl_Position = ToClip(ToWorld(_Position));
}
#else
void main() { _Pixel = texture(_MainTex, uv) * color; }
#endif
