// Smoke, sparks, rings of dust: vertex colour times texture, fading into the haze. Without a texture
// F_ROUND makes each card a soft ball.
property color _Color = #FFFFFF
property texture _MainTex = white
property float _Softness = 0.6
keywords F_ROUND

#include "Lighting.glsl"

BETWEEN vec2 uv;
BETWEEN vec4 color;
BETWEEN vec3 world;

#ifdef VERTEX
void main() {
    world = ToWorld(_Position);
    uv = _Uv;
    color = _VertexColor * _Color * _Tint;
    gl_Position = ToScreen(world);
}
#else
void main() {
    vec4 result = texture(_MainTex, uv) * color;
#ifdef F_ROUND
    float radius = length(uv * 2.0 - 1.0);
    result.a *= 1.0 - smoothstep(1.0 - max(_Softness, fwidth(radius)), 1.0, radius);
#endif
    _Pixel = vec4(FromLight(Hazed(ToLight(result.rgb), world)), result.a);
}
#endif
