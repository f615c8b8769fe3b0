// Every solid thing of the game: toys in clean colours under the sun.
property color _Color = #FFFFFF
property texture _MainTex = white
property float _Gloss = 0.15
property float _Exponent = 30

#include "Lighting.glsl"

BETWEEN vec3 world;
BETWEEN vec3 normal;
BETWEEN vec2 uv;
BETWEEN vec4 color;  // as light; a: openness
BETWEEN float takesShadow;

#ifdef VERTEX

void main() {
    world = ToWorld(_Position);
    normal = NormalToWorld(_Normal);
    uv = _Uv;
    color = vec4(ToLight(_VertexColor.rgb) * ToLight(_Color.rgb), _VertexColor.a);
    takesShadow = _Flags.x;
    gl_Position = ToScreen(world);
}

#else

void main() {
    vec4 texel = texture(_MainTex, uv);
    vec3 light = Lit(Surface(color.rgb * ToLight(texel.rgb), normalize(normal), color.a, _Gloss, _Exponent), world, takesShadow);
    _Pixel = vec4(FromLight(Hazed(light, world)), _Color.a * texel.a);
}

#endif
