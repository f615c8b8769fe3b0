// A stylised sea: long waves with bright lines around their crests, fading into fog.
property color _Color = #35B8E8
property color _Crest = #D8F6FF

#include "Lighting.glsl"

BETWEEN vec3 world;

#ifdef VERTEX

void main() {
    world = ToWorld(_Position);
    gl_Position = ToScreen(world);
}

#else

void main() {
    vec2 place = world.xz;
    float time = _Eye.w;
    float swell = sin(place.x * 0.31 + 1.7 * sin(place.y * 0.17 + time * 0.31)) + sin(place.y * 0.43 + 1.4 * sin(place.x * 0.23 - time * 0.27) + time * 0.4);
    float pixel = max(fwidth(swell), 0.0001);
    // Far away, the lines are thinner than a pixel and would flicker, so they fade out.
    float line = (1.0 - smoothstep(0.07, 0.07 + pixel * 1.5, abs(swell - 0.75))) * clamp(1.0 - pixel * 3.0, 0.0, 1.0);
    vec3 base = ToLight(_Color.rgb) * (1.0 + 0.07 * swell);
    base = mix(base, ToLight(_Crest.rgb), line * 0.55);
    vec3 light = Lit(Surface(base, vec3(0.0, 1.0, 0.0), 1.0, 0.0, 12.0), world, 1.0);
    _Pixel = vec4(FromLight(Hazed(light, world)) + Grain(), 1.0);
}

#endif
