// The sun with its soft shadow, light from the sky and the ground, rim, highlight and haze.
#include "Scene.glsl"

#ifndef VERTEX

uniform sampler2DShadow _ShadowMap;
uniform sampler2D _ShadowBlocks;

// Spread evenly over a disc.
const vec2 ShadowPlaces[9] = vec2[9](
    vec2(0.236, 0.0), vec2(-0.301, 0.276), vec2(0.046, -0.525), vec2(0.380, 0.495), vec2(-0.697, -0.123),
    vec2(0.660, -0.419), vec2(-0.221, 0.820), vec2(-0.433, -0.804), vec2(0.921, 0.307));

// How much of the sun gets here: 1 in the light.
float Sunlight(vec3 world, vec3 normal) {
    vec4 p = vec4(world, 1.0);
    vec3 place = vec3(dot(_ShadowX, p), dot(_ShadowY, p), dot(_ShadowZ, p));
    vec2 bodies = textureLod(_ShadowBlocks, place.xy, 0.0).rg;
    bool isInside = all(greaterThan(place.xy, _ShadowArea.xy)) && all(lessThan(place.xy, _ShadowArea.zw));
    // Each reading is compared with the surface as it goes on there, not with this one point.
    vec2 slope = vec2(dot(normal, _ShadowX.xyz), dot(normal, _ShadowY.xyz)) * _ShadowScale.y / max(-dot(normal, _ShadowZ.xyz), _ShadowScale.z * 0.15);
    float margin = abs(slope.x) + abs(slope.y);
    place.z -= 0.02 * _ShadowScale.z;
    bool isAtEdge = isInside && place.z + margin > bodies.x && place.z - margin <= bodies.y;
    float light = isInside && !isAtEdge && place.z > bodies.y ? 0.0 : 9.0;
    // A loop, since a software renderer would go through both sides of a condition.
    int count = isAtEdge ? 9 : 0;
    for (int i = 0; i < count; ++i)
        light += texture(_ShadowMap, place + vec3(ShadowPlaces[i] * _ShadowScale.x, dot(ShadowPlaces[i], slope))) - 1.0;
    return light / 9.0;
}

struct Surface {
    vec3 color;      // as light
    vec3 normal;     // length 1
    float openness;  // how much of the light from everywhere gets here
    float gloss;
    float exponent;
};

vec3 Lit(Surface surface, vec3 world, float takesShadow) {
    vec3 toEye = normalize(_Eye.xyz - world);
    vec3 ambient = mix(_AmbientSide.rgb, surface.normal.y > 0.0 ? _AmbientUp.rgb : _AmbientDown.rgb, abs(surface.normal.y));
    float facing = max(dot(surface.normal, _ToSun.xyz), 0.0);
    float sunlight = 1.0;
    if (facing > 0.0 && takesShadow > 0.5) sunlight = mix(_Sun.w, 1.0, Sunlight(world, surface.normal));
    vec3 sun = _Sun.rgb * sunlight;
    vec3 light = surface.color * (sun * facing + ambient * surface.openness);
    float shine = pow(max(dot(surface.normal, normalize(toEye + _ToSun.xyz)), 0.0), surface.exponent);
    light += sun * surface.gloss * shine * step(0.0001, facing);
    float rim = 1.0 - max(dot(surface.normal, toEye), 0.0);
    light += 0.12 * rim * rim * rim * _AmbientUp.rgb * surface.openness;
    return light;
}

vec3 Hazed(vec3 light, vec3 world) {
    float haze = clamp((distance(world, _Eye.xyz) - _FogRange.x) * _FogRange.y, 0.0, 1.0);
    return mix(light, _Fog.rgb, haze);
}

#endif
