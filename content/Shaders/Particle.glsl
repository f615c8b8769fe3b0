// Particles such as smoke and sparks: vertex colour times texture, with fog. Without a texture,
// F_ROUND makes each quad a soft disc, F_RING a ring.
property color _Color = #FFFFFF
property texture _MainTex = white
property float _Softness = 0.6
property float _Thickness = 0.25
keywords F_ROUND F_RING

#include "Lighting.glsl"

VARYING vec2 uv;
VARYING vec4 color;
VARYING vec3 world;

#ifdef VERTEX
void main() {
    world = ToWorld(_Position);
    uv = _Uv;
    color = _VertexColor * _Color * _Tint;
    gl_Position = ToClip(world);
}
#else
void main() {
    vec4 result = texture(_MainTex, uv) * color;
    float radius = length(uv * 2.0 - 1.0);
#ifdef F_ROUND
    result.a *= 1.0 - smoothstep(1.0 - max(_Softness, fwidth(radius)), 1.0, radius);
#endif
#ifdef F_RING
    float edge = max(_Softness * _Thickness, fwidth(radius));
    result.a *= smoothstep(1.0 - _Thickness - edge, 1.0 - _Thickness + edge, radius) * (1.0 - smoothstep(1.0 - edge, 1.0, radius));
#endif
    _Pixel = vec4(ToSrgb(ApplyFog(ToLinear(result.rgb), world)), result.a);
}
#endif
