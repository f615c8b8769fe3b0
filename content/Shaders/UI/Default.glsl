// Images and glyphs of the user interface, with straight alpha. A glyph is a signed distance field, so that one
// copy in the atlas serves every size and thickness.
property color _Color = #FFFFFF
property texture _MainTex = white

#include "Scene.glsl"

VARYING vec2 uv;
VARYING vec4 color;
VARYING vec3 glyph;  // in atlas pixels, how far its contour is moved outwards and extended downwards; z is 2 for glyphs

#ifdef VERTEX
void main() {
    uv = _Uv;
    color = _VertexColor * _Color * _Tint;
    glyph = _Normal;
    gl_Position = ToClip(ToWorld(_Position));
}
#else

// Must match Font.h: the range of the distance field in atlas pixels.
const float Inside = 3.0, Outside = 13.0;

float Distance(vec2 at) { return Outside - texture(_MainTex, at).a * (Inside + Outside); }

void main() {
    if (glyph.z < 1.5) {
        _Pixel = texture(_MainTex, uv) * color;
        return;
    }
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 right = dFdx(uv) * size, up = dFdy(uv) * size;
    float distance = Distance(uv);
    if (glyph.y > 0.0) {
        float down = glyph.y / size.y;
        distance = min(distance, min(Distance(uv + vec2(0.0, down)), Distance(uv + vec2(0.0, down * 0.5))));
    }
    float pixel = max(sqrt(abs(right.x * up.y - right.y * up.x)), 0.0001);
    _Pixel = vec4(color.rgb, color.a * clamp(0.5 + (glyph.x - distance) / pixel, 0.0, 1.0));
}
#endif
