// A stylised sea: long waves with bright lines around their crests, fading into fog.
property color _Color = #35B8E8
property color _Crest = #D8F6FF

#include "Lighting.glsl"

VARYING vec3 world;

#ifdef VERTEX

void main() {
    world = ToWorld(_Position);
    gl_Position = ToClip(world);
}

#else

void main() {
    vec2 position = world.xz;
    float time = _Eye.w;
    float swell = sin(position.x * 0.31 + 1.7 * sin(position.y * 0.17 + time * 0.31)) + sin(position.y * 0.43 + 1.4 * sin(position.x * 0.23 - time * 0.27) + time * 0.4);
    float pixel = max(fwidth(swell), 0.0001);
    // Far away, the lines are thinner than a pixel and would flicker, so they fade out.
    float line = (1.0 - smoothstep(0.07, 0.07 + pixel * 1.5, abs(swell - 0.75))) * clamp(1.0 - pixel * 3.0, 0.0, 1.0);
    vec3 base = ToLinear(_Color.rgb) * (1.0 + 0.07 * swell);
    base = mix(base, ToLinear(_Crest.rgb), line * 0.55);
    vec3 light = Shade(Surface(base, vec3(0.0, 1.0, 0.0), 1.0, 0.0, 12.0), world, 1.0);
    _Pixel = vec4(ToSrgb(ApplyFog(light, world)) + Dither(), 1.0);
}

#endif
