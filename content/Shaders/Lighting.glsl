// The sun with its soft shadow, light from the sky and the ground, rim, highlight and haze.
#include "Scene.glsl"

#ifndef VERTEX

uniform sampler2DShadow _ShadowMap;

// Sixteen places spread evenly over a disc; the first eight tell whether a shadow's edge is near.
const vec2 ShadowPlaces[16] = vec2[16](
    vec2(-0.94, 0.19), vec2(0.86, -0.45), vec2(0.22, 0.93), vec2(-0.31, -0.90),
    vec2(0.45, 0.26), vec2(-0.39, 0.42), vec2(-0.35, -0.27), vec2(0.31, -0.41),
    vec2(0.92, 0.28), vec2(-0.76, -0.59), vec2(-0.55, 0.79), vec2(0.45, -0.86),
    vec2(0.66, 0.67), vec2(0.02, 0.03), vec2(-0.06, 0.60), vec2(-0.02, -0.66));

// How much of the sun gets here: 1 in the light.
float Sunlight(vec3 world, vec3 normal) {
    vec4 p = vec4(world, 1.0);
    vec3 place = vec3(dot(_ShadowX, p), dot(_ShadowY, p), dot(_ShadowZ, p));
    if (any(lessThan(place.xy, _ShadowArea.xy)) || any(greaterThan(place.xy, _ShadowArea.zw))) return 1.0;
    // Each reading is compared with the surface as it goes on there, not with this one point.
    vec3 n = vec3(dot(normal, normalize(_ShadowX.xyz)), dot(normal, normalize(_ShadowY.xyz)), dot(normal, normalize(_ShadowZ.xyz)));
    vec2 slope = n.xy / max(-n.z, 0.15) * _ShadowScale.z * _ShadowScale.x;
    float size = _ShadowScale.x * _ShadowScale.y;
    place.z -= 0.02 * _ShadowScale.z;
    float light = 0.0;
    for (int i = 0; i < 8; ++i)
        light += texture(_ShadowMap, place + vec3(ShadowPlaces[i] * size, dot(ShadowPlaces[i], slope)));
    if (light > 0.01 && light < 7.99) {
        for (int i = 8; i < 16; ++i)
            light += texture(_ShadowMap, place + vec3(ShadowPlaces[i] * size, dot(ShadowPlaces[i], slope)));
        light *= 0.5;
    }
    return light / 8.0;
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
