// The mark of a hit on a surface: a hole with radial cracks.
property color _Color = #23214F
property color _RimColor = #FFFFFF
property float _Hole = 0.16
property float _Cracks = 9

#include "Lighting.glsl"

VARYING vec3 world;
VARYING vec2 uv;

#ifdef VERTEX
void main() {
    world = ToWorld(_Position);
    uv = _Uv * 2.0 - 1.0;
    gl_Position = ToClip(world);
}
#else

float Random(float n) { return fract(sin(n * 91.7) * 4375.5); }

void main() {
    float radius = length(uv);
    float around = atan(uv.y, uv.x) / 6.2832 * _Cracks;
    // Each crack is slightly wavy and has a random length.
    float sway = 0.16 * sin(radius * 17.0 + 3.0 * floor(around)) * radius;
    float number = floor(around + sway + 0.5);
    number = mod(number + _Cracks, _Cracks);
    float reach = 0.5 + 0.5 * Random(number + 1.0);
    float offset = abs(fract(around + sway + 0.5) - 0.5) * radius * 6.2832 / _Cracks;
    float width = 0.05 * max(1.0 - radius / reach, 0.0);
    float pixel = max(fwidth(radius), 0.0001);
    float edge = _Hole * (1.0 + 0.16 * sin(around * 6.2832) + 0.1 * sin(around * 3.7));
    float hole = 1.0 - smoothstep(edge - pixel, edge + pixel, radius);
    float rim = 1.0 - smoothstep(edge * 1.5 - pixel, edge * 1.5 + pixel, radius);
    float crack = (1.0 - smoothstep(width - pixel, width + pixel, offset)) * step(0.002, width);
    float dark = max(hole, crack * (1.0 - rim));
    vec3 color = mix(_RimColor.rgb, _Color.rgb, dark);
    _Pixel = vec4(ToSrgb(ApplyFog(ToLinear(color), world)), max(dark, rim * _RimColor.a));
}
#endif
