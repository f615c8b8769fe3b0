// Sun with soft shadows, ambient light from sky and ground, rim light, specular highlight and fog.
#include "Scene.glsl"

#ifndef VERTEX

uniform sampler2DShadow _ShadowMap;
uniform sampler2D _ShadowBlocks;

// 1 in full sunlight, 0 in shadow.
float Sunlight(vec3 world, vec3 normal) {
    vec4 p = vec4(world, 1.0);
    vec3 shadowCoord = vec3(dot(_ShadowX, p), dot(_ShadowY, p), dot(_ShadowZ, p));
    vec2 casters = textureLod(_ShadowBlocks, shadowCoord.xy, 0.0).rg;  // their minimum and maximum depth around here
    bool isInside = all(greaterThan(shadowCoord.xy, _ShadowArea.xy)) && all(lessThan(shadowCoord.xy, _ShadowArea.zw));
    // Samples are compared with the surface's depth at their own texel, not at this point. `slope` is
    // the change in depth per texel.
    vec2 slope = vec2(dot(normal, _ShadowX.xyz), dot(normal, _ShadowY.xyz)) * _ShadowScale.y /
                 max(-dot(normal, _ShadowZ.xyz), _ShadowScale.z * 0.15);
    float margin = 3.0 * (abs(slope.x) + abs(slope.y));
    shadowCoord.z -= 0.02 * _ShadowScale.z;
    bool isAtEdge = isInside && shadowCoord.z + margin > casters.x && shadowCoord.z - margin <= casters.y;
    float light = isInside && !isAtEdge && shadowCoord.z > casters.y ? 0.0 : 144.0;

    // A 5x5 filter weighted towards the centre, in nine samples between texels; the weights add up to 144. A
    // loop skips it away from shadow edges, since a software renderer would execute both sides of a condition.
    vec2 texel = shadowCoord.xy * _ShadowScale.x;
    vec2 corner = floor(texel + 0.5);
    vec2 part = texel + 0.5 - corner;
    vec3 weightX = vec3(4.0 - 3.0 * part.x, 7.0, 1.0 + 3.0 * part.x);
    vec3 weightY = vec3(4.0 - 3.0 * part.y, 7.0, 1.0 + 3.0 * part.y);
    vec3 x = vec3(3.0 - 2.0 * part.x, 3.0 + part.x, part.x) / weightX + vec3(-2.5, -0.5, 1.5) + corner.x;
    vec3 y = vec3(3.0 - 2.0 * part.y, 3.0 + part.y, part.y) / weightY + vec3(-2.5, -0.5, 1.5) + corner.y;
    vec3 depthX = shadowCoord.z + (x - texel.x) * slope.x;
    int rows = isAtEdge ? 3 : 0;
    if (isAtEdge) light = 0.0;
    for (int row = 0; row < rows; ++row) {
        float depthY = (y[row] - texel.y) * slope.y;
        float v = y[row] / _ShadowScale.x;
        light += weightY[row] * (weightX.x * texture(_ShadowMap, vec3(x.x / _ShadowScale.x, v, depthX.x + depthY)) +
                                 weightX.y * texture(_ShadowMap, vec3(x.y / _ShadowScale.x, v, depthX.y + depthY)) +
                                 weightX.z * texture(_ShadowMap, vec3(x.z / _ShadowScale.x, v, depthX.z + depthY)));
    }
    return light / 144.0;
}

struct Surface {
    vec3 color;      // linear
    vec3 normal;     // normalised
    float ambientOcclusion;  // share of the ambient light that isn't blocked
    float gloss;
    float exponent;
};

vec3 Shade(Surface surface, vec3 world, float receivesShadow) {
    vec3 toEye = normalize(_Eye.xyz - world);
    vec3 ambient = mix(_AmbientSide.rgb, surface.normal.y > 0.0 ? _AmbientUp.rgb : _AmbientDown.rgb, abs(surface.normal.y));
    float facing = max(dot(surface.normal, _ToSun.xyz), 0.0);
    float sunlight = 1.0;
    if (facing > 0.0 && receivesShadow > 0.5) sunlight = mix(_Sun.w, 1.0, Sunlight(world, surface.normal));
    vec3 sun = _Sun.rgb * sunlight;
    vec3 light = surface.color * (sun * facing + ambient * surface.ambientOcclusion);
    float shine = pow(max(dot(surface.normal, normalize(toEye + _ToSun.xyz)), 0.0), surface.exponent);
    light += sun * surface.gloss * shine * step(0.0001, facing);
    float rim = 1.0 - max(dot(surface.normal, toEye), 0.0);
    light += 0.12 * rim * rim * rim * _AmbientUp.rgb * surface.ambientOcclusion;
    return light;
}

vec3 ApplyFog(vec3 light, vec3 world) {
    float haze = clamp((distance(world, _Eye.xyz) - _FogRange.x) * _FogRange.y, 0.0, 1.0);
    return mix(light, _Fog.rgb, haze);
}

#endif
