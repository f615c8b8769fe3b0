// Clouds and smoke: light passes through them, so they keep their colour on the dark side.
property color _Color = #FFFFFF
property color _ShadeColor = #B9CDF2

#include "Lighting.glsl"

VARYING vec3 world;
VARYING vec3 normal;
VARYING vec3 color;

#ifdef VERTEX
void main() {
    world = ToWorld(_Position);
    normal = NormalToWorld(_Normal);
    color = (_VertexColor * _Color * _Tint).rgb;
    gl_Position = ToClip(world);
}
#else
void main() {
    float lit = smoothstep(-0.9, 0.5, dot(normalize(normal), normalize(_ToSun.xyz + vec3(0.0, 0.6, 0.0))));
    vec3 light = ToLinear(color) * mix(ToLinear(_ShadeColor.rgb), vec3(1.0), lit);
    _Pixel = vec4(ToSrgb(ApplyFog(light, world)), 1.0);
}
#endif
