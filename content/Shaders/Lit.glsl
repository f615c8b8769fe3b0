// The standard shader for solid objects.
property color _Color = #FFFFFF
property texture _MainTex = white
property float _Gloss = 0.15
property float _Exponent = 30

// Not used here: if set, the material has this colour in all levels, see LevelPalette.
property color _Paint = #FFFFFF00

// F_RINGS colours a cut face by distance from the object's y axis: annual rings of wood, the core of a
// pencil, the marrow of a bone.
property color _RingColor = #D9B67E
property float _RingSpacing = 0.085
property float _RingWidth = 0.35
property color _CoreColor = #3A3A46
property float _CoreRadius = 0

// F_LIMIT_ZONE draws the line down to which an object may be ground; F_LIMIT_ZONE_UPPER_BLINK makes the part
// above it pulse. Both are the same for all materials, see the uniforms below; only the strength of the pulse
// differs: it is 0 for fresh cuts, which keep their colour.
property float _LimitZoneUpperBlinkShare = 1

// F_TEXTURE is set automatically for materials with a texture.
keywords F_TEXTURE F_RINGS F_LIMIT_ZONE F_LIMIT_ZONE_UPPER_BLINK

#include "Lighting.glsl"

VARYING vec3 world;
VARYING vec3 normal;
VARYING vec2 uv;
VARYING vec4 color;  // linear; a: ambient occlusion
VARYING vec2 flags;  // receives shadows, opacity
#ifdef F_RINGS
VARYING vec3 local;  // in object space
#endif

#ifdef VERTEX

void main() {
    world = ToWorld(_Position);
    normal = NormalToWorld(_Normal);
    uv = _Uv;
    color = vec4(ToLinear(_VertexColor.rgb) * ToLinear(_Color.rgb) * ToLinear(_Tint.rgb), _VertexColor.a);
    flags = vec2(_Flags.x, _Tint.a * _Color.a);
#ifdef F_RINGS
    local = _Position;
#endif
    gl_Position = ToClip(world);
}

#else

uniform vec4 _LimitZoneOrigin;
uniform vec4 _LimitZoneNormal;
uniform vec4 _LimitZoneColor;
uniform float _LimitZoneWidth;
uniform vec4 _LimitZoneUpperBlinkColor;
uniform float _LimitZoneUpperBlinkSpeed;  // pulses per second

#ifdef F_RINGS
vec3 AddRings(vec3 base) {
    float radius = length(local.xz);
    float pixel = max(fwidth(radius), 0.0001);
    // Slightly irregular, like natural growth.
    float angle = atan(local.z, local.x);
    float grown = radius * (1.0 + 0.05 * sin(angle * 2.0 + 1.0) + 0.03 * sin(angle * 3.0)) / _RingSpacing;
    float soft = pixel / _RingSpacing;
    float fromRing = abs(fract(grown) - 0.5);
    float ring = 1.0 - smoothstep(_RingWidth * 0.5 - soft, _RingWidth * 0.5 + soft, fromRing);
    ring *= clamp(1.5 - soft * 2.0, 0.0, 1.0);  // from afar they blend into one colour
    vec3 result = mix(base, ToLinear(_RingColor.rgb), _RingWidth > 0.0 ? ring : 0.0);
    float core = 1.0 - smoothstep(_CoreRadius - pixel, _CoreRadius + pixel, radius);
    return mix(result, ToLinear(_CoreColor.rgb), _CoreRadius > 0.0 ? core : 0.0);
}
#endif

void main() {
    vec3 base = color.rgb;
    float opacity = flags.y;
#ifdef F_TEXTURE
    vec4 texel = texture(_MainTex, uv);
    base *= ToLinear(texel.rgb);
    opacity *= texel.a;
#endif
    float glow = 0.0;
#ifdef F_RINGS
    base = AddRings(base);
#endif
#if defined(F_LIMIT_ZONE) || defined(F_LIMIT_ZONE_UPPER_BLINK)
    float above = dot(world - _LimitZoneOrigin.xyz, _LimitZoneNormal.xyz);
    float pixel = max(fwidth(above), 0.0001) * 0.7;
    float isSet = step(0.5, dot(_LimitZoneNormal.xyz, _LimitZoneNormal.xyz));
#endif
#ifdef F_LIMIT_ZONE_UPPER_BLINK
    // Never fully off, so that the part to grind stands out in screenshots too.
    float pulse = 0.7 - 0.3 * cos(_Eye.w * _LimitZoneUpperBlinkSpeed * 6.2832);
    pulse *= smoothstep(-pixel, pixel, above) * _LimitZoneUpperBlinkShare * _LimitZoneUpperBlinkColor.a * isSet;
    base = mix(base, ToLinear(_LimitZoneUpperBlinkColor.rgb), pulse);
#endif
#ifdef F_LIMIT_ZONE
    float line = 1.0 - smoothstep(-pixel, pixel, abs(above) - 0.5 * _LimitZoneWidth);
    line *= _LimitZoneColor.a * isSet;
    base = mix(base, ToLinear(_LimitZoneColor.rgb), line);
    glow = 0.35 * line;  // keeps it visible on the dark side
#endif
    vec3 light = Shade(Surface(base, normalize(normal), color.a, _Gloss, _Exponent), world, flags.x) + base * glow;
    _Pixel = vec4(ToSrgb(ApplyFog(light, world)) + Dither(), opacity);
}

#endif
