// The standard shader for solid objects.
property color _Color = #FFFFFF
property texture _MainTex = white
property float _Gloss = 0.15
property float _Exponent = 30

// F_RINGS colours a cut face by distance from the object's y axis: annual rings of wood, the core of a
// pencil, the marrow of a bone.
property color _RingColor = #D9B67E
property float _RingSpacing = 0.085
property float _RingWidth = 0.35
property color _CoreColor = #3A3A46
property float _CoreRadius = 0

// F_LIMIT_ZONE draws the line down to which an object may be ground; F_LIMIT_ZONE_UPPER_BLINK makes the
// part above it pulse. The line's position is global, see the uniforms below.
// The strength of the pulse; 0 for fresh cuts, which keep their colour.
property float _LimitZoneUpperBlinkShare = 1

// F_TEXTURE is set automatically for materials with a texture.
keywords F_TEXTURE F_RINGS F_LIMIT_ZONE F_LIMIT_ZONE_UPPER_BLINK

#include "Lighting.glsl"

BETWEEN vec3 world;
BETWEEN vec3 normal;
BETWEEN vec2 uv;
BETWEEN vec4 color;  // linear; a: openness
BETWEEN vec2 flags;  // receives shadows, opacity
#ifdef F_RINGS
BETWEEN vec3 place;  // in object space
#endif

#ifdef VERTEX

void main() {
    world = ToWorld(_Position);
    normal = NormalToWorld(_Normal);
    uv = _Uv;
    color = vec4(ToLight(_VertexColor.rgb) * ToLight(_Color.rgb) * ToLight(_Tint.rgb), _VertexColor.a);
    flags = vec2(_Flags.x, _Tint.a * _Color.a);
#ifdef F_RINGS
    place = _Position;
#endif
    gl_Position = ToScreen(world);
}

#else

uniform vec4 _LimitZoneOrigin;
uniform vec4 _LimitZoneNormal;
uniform vec4 _LimitZoneColor;
uniform float _LimitZoneWidth;
uniform vec4 _LimitZoneUpperBlinkColor;
uniform float _LimitZoneUpperBlinkSpeed;  // pulses per second

#ifdef F_RINGS
vec3 Ringed(vec3 base) {
    float radius = length(place.xz);
    float pixel = max(fwidth(radius), 0.0001);
    // Slightly irregular, like natural growth.
    float angle = atan(place.z, place.x);
    float grown = radius * (1.0 + 0.05 * sin(angle * 2.0 + 1.0) + 0.03 * sin(angle * 3.0)) / _RingSpacing;
    float soft = pixel / _RingSpacing;
    float fromRing = abs(fract(grown) - 0.5);
    float ring = 1.0 - smoothstep(_RingWidth * 0.5 - soft, _RingWidth * 0.5 + soft, fromRing);
    ring *= clamp(1.5 - soft * 2.0, 0.0, 1.0);  // from afar they blend into one colour
    vec3 result = mix(base, ToLight(_RingColor.rgb), _RingWidth > 0.0 ? ring : 0.0);
    float core = 1.0 - smoothstep(_CoreRadius - pixel, _CoreRadius + pixel, radius);
    return mix(result, ToLight(_CoreColor.rgb), _CoreRadius > 0.0 ? core : 0.0);
}
#endif

void main() {
    vec3 base = color.rgb;
    float opacity = flags.y;
#ifdef F_TEXTURE
    vec4 texel = texture(_MainTex, uv);
    base *= ToLight(texel.rgb);
    opacity *= texel.a;
#endif
    float glow = 0.0;
#ifdef F_RINGS
    base = Ringed(base);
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
    base = mix(base, ToLight(_LimitZoneUpperBlinkColor.rgb), pulse);
#endif
#ifdef F_LIMIT_ZONE
    float line = 1.0 - smoothstep(-pixel, pixel, abs(above) - 0.5 * _LimitZoneWidth);
    line *= _LimitZoneColor.a * isSet;
    base = mix(base, ToLight(_LimitZoneColor.rgb), line);
    glow = 0.35 * line;  // keeps it visible on the dark side
#endif
    vec3 light = Lit(Surface(base, normalize(normal), color.a, _Gloss, _Exponent), world, flags.x) + base * glow;
    _Pixel = vec4(FromLight(Hazed(light, world)) + Grain(), opacity);
}

#endif
