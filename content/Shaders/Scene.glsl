// Common to all shaders: vertex attributes, transforms, camera, light and time.

layout(std140) uniform Scene {
    mat4 _ViewProjection;
    vec4 _Eye;      // w: game time in seconds
    vec4 _Right;    // from the centre of the image to its edge, at distance 1; w: width in pixels
    vec4 _Up;       // w: height in pixels
    vec4 _Forward;
    vec4 _ToSun;
    vec4 _Sun;      // linear, like all colours below; w: the share that remains in shadow
    vec4 _AmbientUp;
    vec4 _AmbientSide;
    vec4 _AmbientDown;
    vec4 _Fog;
    vec4 _FogRange;    // start, 1 / length
    vec4 _ShadowX;     // rows of the matrix from world space to the shadow map
    vec4 _ShadowY;
    vec4 _ShadowZ;
    vec4 _ShadowArea;  // valid part of the map
    vec4 _ShadowScale; // size in texels, factor for slopes, world units to depth
};

// Conversion from sRGB to linear colour and back.
vec3 ToLinear(vec3 color) {
    return mix(color / 12.92, pow((color + 0.055) / 1.055, vec3(2.4)), step(0.04045, color));
}
// Runs for every pixel, so it avoids pow(). Accurate enough for 8 bits per channel.
vec3 ToSrgb(vec3 light) {
    vec3 a = sqrt(clamp(light, 0.0, 1.0));
    vec3 b = sqrt(a);
    return max(0.662002687 * a + 0.684122060 * b - 0.323583601 * sqrt(b) - 0.0225411470 * light, 0.0);
}

#ifdef VERTEX

layout(location = 0) in vec3 _Position;
layout(location = 1) in vec3 _Normal;
layout(location = 2) in vec2 _Uv;
layout(location = 3) in vec4 _VertexColor;
layout(location = 4) in vec4 _Row0;
layout(location = 5) in vec4 _Row1;
layout(location = 6) in vec4 _Row2;
layout(location = 7) in vec4 _Tint;   // per object; multiplied with the vertex colour
layout(location = 8) in vec4 _Flags;  // x: receives shadows

vec3 ToWorld(vec3 position) {
    vec4 p = vec4(position, 1.0);
    return vec3(dot(_Row0, p), dot(_Row1, p), dot(_Row2, p));
}
// Also correct for non-uniform scale.
vec3 NormalToWorld(vec3 normal) {
    vec3 x = _Row0.xyz, y = _Row1.xyz, z = _Row2.xyz;
    vec3 turned = vec3(dot(cross(y, z), normal), dot(cross(z, x), normal), dot(cross(x, y), normal));
    return turned * sign(dot(x, cross(y, z)));
}
vec4 ToClip(vec3 world) { return _ViewProjection * vec4(world, 1.0); }

#else

layout(location = 0) out vec4 _Pixel;

// Noise of less than one colour step; added to a gradient, it prevents banding.
float Dither() { return (fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5) / 255.0; }

#endif
