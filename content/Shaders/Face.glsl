// A cartoon face on a transparent background, two units wide around the object's origin. It looks
// around and blinks; with _Laugh at 1 it laughs at the player.
property float _Laugh = 0
property color _Ink = #23214F
property color _Tongue = #F2404B

#include "Lighting.glsl"

VARYING vec3 world;
VARYING vec2 position;

#ifdef VERTEX
void main() {
    world = ToWorld(_Position);
    position = _Position.xy;
    gl_Position = ToClip(world);
}
#else

// Signed distances, negative inside.
float Oval(vec2 p, vec2 radii) { return (length(p / radii) - 1.0) * min(radii.x, radii.y); }
float Box(vec2 p, vec2 size, float corner) {
    vec2 d = abs(p) - size + corner;
    return length(max(d, 0.0)) + min(max(d.x, d.y), 0.0) - corner;
}
float Line(vec2 p, vec2 a, vec2 b, float radius) {
    vec2 along = b - a;
    return length(p - a - along * clamp(dot(p - a, along) / dot(along, along), 0.0, 1.0)) - radius;
}

vec4 result;
float pixel;
void Paint(float distance, vec3 color) {
    float cover = clamp(0.5 - distance / pixel, 0.0, 1.0);
    result = vec4(mix(result.rgb, color, result.a > 0.0 ? cover : 1.0), max(result.a, cover));
}

void main() {
    pixel = max(fwidth(position.x), fwidth(position.y)) * 1.2;
    result = vec4(0.0);
    float time = _Eye.w;
    vec2 p = vec2(abs(position.x), position.y);  // mirrored
    vec3 ink = _Ink.rgb, white = vec3(1.0);

    if (_Laugh < 0.5) {
        float blink = 1.0 - 0.92 * smoothstep(0.94, 0.97, fract(time * 0.31)) * smoothstep(1.0, 0.97, fract(time * 0.31));
        vec2 glance = vec2(sin(floor(time * 0.7) * 2.4) * 0.07, -0.05);
        vec2 eye = vec2(0.42, 0.24);
        Paint(Oval(p - eye, vec2(0.32, 0.38 * blink) + 0.05), ink);
        Paint(Oval(p - eye, vec2(0.32, 0.38 * blink)), white);
        Paint(max(Oval(vec2(position.x - sign(position.x) * 0.36, position.y - 0.22) - glance, vec2(0.16)), Oval(p - eye, vec2(0.32, 0.38 * blink))), ink);
        Paint(Oval(vec2(position.x - sign(position.x) * 0.36 + 0.05, position.y - 0.3) - glance, vec2(0.05 * blink)), white);
        Paint(Line(p, vec2(0.12, 0.46), vec2(0.8, 0.78), 0.085), ink);
        vec2 mouth = position - vec2(0.0, -0.48);
        Paint(Box(mouth, vec2(0.56, 0.23), 0.2), ink);
        Paint(Box(mouth, vec2(0.49, 0.16), 0.13), white);
        Paint(max(min(abs(mouth.y) - 0.018, abs(abs(abs(mouth.x) - 0.17) - 0.085) - 0.018), Box(mouth, vec2(0.5, 0.17), 0.14)), ink);
    } else {
        float shake = sin(time * 17.0);
        p.y += 0.03 * shake;
        // Eyes pressed shut.
        vec2 eye = p - vec2(0.44, 0.2);
        Paint(max(abs(Oval(eye, vec2(0.28, 0.3))) - 0.07, -eye.y - 0.02), ink);
        Paint(Line(p, vec2(0.2, 0.74), vec2(0.7, 0.86), 0.075), ink);
        float open = 0.56 + 0.07 * shake;
        vec2 mouth = position - vec2(0.0, -0.16);
        float inside = max(Oval(mouth, vec2(0.66, open)), mouth.y);
        Paint(inside - 0.06, ink);
        Paint(max(inside, Oval(mouth + vec2(0.0, open + 0.02), vec2(0.4, 0.3))), _Tongue.rgb);
        Paint(max(inside, -mouth.y - 0.13), white);
    }
    _Pixel = vec4(ToSrgb(ApplyFog(ToLinear(result.rgb), world)), result.a);
}
#endif
