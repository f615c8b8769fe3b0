// Pictures, shapes and letters of the user interface, from one atlas: straight alpha.
// A letter is kept as distances from its border, so the same one serves every size and thickness.
property color _Color = #FFFFFF
property texture _MainTex = white

#include "Scene.glsl"

BETWEEN vec2 uv;
BETWEEN vec4 color;
BETWEEN vec3 letter;  // how far the border is moved out, how far down it reaches, 2 for letters

#ifdef VERTEX
void main() {
    uv = _Uv;
    color = _VertexColor * _Color * _Tint;
    letter = _Normal;
    gl_Position = ToScreen(ToWorld(_Position));
}
#else

// As Font has them: pixels of the atlas inside and outside the border.
const float Inside = 3.0, Outside = 13.0;

float Distance(vec2 at) { return Outside - texture(_MainTex, at).a * (Inside + Outside); }

void main() {
    if (letter.z < 1.5) {
        _Pixel = texture(_MainTex, uv) * color;
        return;
    }
    vec2 size = vec2(textureSize(_MainTex, 0));
    vec2 right = dFdx(uv) * size, up = dFdy(uv) * size;
    float distance = Distance(uv);
    if (letter.y > 0.0) {
        float down = letter.y / size.y;
        distance = min(distance, min(Distance(uv + vec2(0.0, down)), Distance(uv + vec2(0.0, down * 0.5))));
    }
    float pixel = max(sqrt(abs(right.x * up.y - right.y * up.x)), 0.0001);
    _Pixel = vec4(color.rgb, color.a * clamp(0.5 + (letter.x - distance) / pixel, 0.0, 1.0));
}
#endif
