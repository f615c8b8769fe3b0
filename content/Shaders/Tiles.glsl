// Tiles, planks or bricks in two colours, mapped in world space.
property color _Color = #FFFFFF
property color _Second = #E8E8E8
property color _Joint = #C8C8C8
property vector _Size = 2 2 0 0    // tile size (on floors along z first), offset of every other row, joint width
property float _Variety = 0.05     // of brightness between tiles
property color _Paint = #FFFFFF00  // replaces _Color if set, and tints the others alike

#include "Lighting.glsl"

VARYING vec3 world;
VARYING vec3 normal;
VARYING vec4 color;
VARYING float receivesShadow;

#ifdef VERTEX

void main() {
    world = ToWorld(_Position);
    normal = NormalToWorld(_Normal);
    color = vec4(ToLinear(_VertexColor.rgb) * ToLinear(_Tint.rgb), _VertexColor.a);
    receivesShadow = _Flags.x;
    gl_Position = ToClip(world);
}

#else

void main() {
    vec3 facing = normalize(normal);
    vec2 position = (abs(facing.y) > 0.7 ? world.zx : abs(facing.x) > 0.7 ? world.zy : world.xy) / _Size.xy;
    vec2 pixel = max(fwidth(position), 0.0001);
    position.x += _Size.z * mod(floor(position.y), 2.0);
    vec2 tile = floor(position), within = position - tile;
    // Far away, the pattern fades to its average colour.
    float visible = clamp(1.6 - 2.0 * max(pixel.x, pixel.y), 0.0, 1.0);
    float second = mix(0.5, mod(tile.x + tile.y, 2.0), visible);
    vec3 base = mix(ToLinear(_Color.rgb), ToLinear(_Second.rgb), second);
    base *= 1.0 + _Variety * visible * (2.0 * fract(sin(dot(tile, vec2(12.99, 78.23))) * 437.5) - 1.0);
    vec2 toEdge = min(within, 1.0 - within), joint = 0.5 * _Size.w / _Size.xy;
    vec2 edge = clamp((joint - toEdge) / pixel + 0.5, 0.0, 1.0) * min(2.0 * joint / pixel, 1.0);
    base = mix(base, ToLinear(_Joint.rgb), max(edge.x, edge.y)) * color.rgb;
    if (_Paint.a > 0.0) base *= ToLinear(_Paint.rgb) / ToLinear(_Color.rgb);
    vec3 light = Shade(Surface(base, facing, color.a, 0.05, 20.0), world, receivesShadow);
    _Pixel = vec4(ToSrgb(ApplyFog(light, world)) + Dither(), 1.0);
}

#endif
