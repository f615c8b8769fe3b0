// Minimum and maximum depth around each block of the shadow map. With a single sample of it, a pixel knows
// whether a shadow edge may be near. Reduces the rows first, then the columns (F_COLUMNS).
keywords F_COLUMNS

#define BLOCK 4
#define REACH 4  // texels around the block that soft shadows may sample

#ifdef VERTEX
void main() { gl_Position = vec4(gl_VertexID == 1 ? 3.0 : -1.0, gl_VertexID == 2 ? 3.0 : -1.0, 0.0, 1.0); }
#else

uniform sampler2D _ShadowDepth;
uniform sampler2D _ShadowBlocks;
layout(location = 0) out vec4 _Pixel;

void main() {
    ivec2 texel = ivec2(gl_FragCoord.xy);
    vec2 range = vec2(1.0, 0.0);
    for (int i = -REACH; i < BLOCK + REACH; ++i) {
#ifdef F_COLUMNS
        vec2 found = texelFetch(_ShadowBlocks, ivec2(texel.x, max(texel.y * BLOCK + i, 0)), 0).rg;
#else
        vec2 found = texelFetch(_ShadowDepth, ivec2(max(texel.x * BLOCK + i, 0), texel.y), 0).rr;
#endif
        range = vec2(min(range.x, found.x), max(range.y, found.y));
    }
#ifndef F_COLUMNS
    range = vec2(floor(range.x * 255.0), ceil(range.y * 255.0)) / 255.0;  // rounded outwards
#endif
    _Pixel = vec4(range, 0.0, 1.0);
}
#endif
