// A background: a linear or radial gradient of up to six colours.
property color _GradientColor0 = #FFFFFF
property color _GradientColor1 = #FFFFFF
property color _GradientColor2 = #FFFFFF
property color _GradientColor3 = #FFFFFF
property color _GradientColor4 = #FFFFFF
property color _GradientColor5 = #FFFFFF
property vector _GradientTimes = 0 1 1 1
property vector _GradientLastTimes = 1 1 1 1
property vector _GradientOrigin = 0.5 0.5 0 0
property float _ScreenRatioWidthDividedByHeight = 1
property float _ScreenRatioHeightDividedByWidth = 1
property float _InvertDirection = 0
property texture _MainTex = white
keywords HORIZONTAL_GRADIENT VERTICAL_GRADIENT RADIAL_FIT_GRADIENT RADIAL_ASPECT_WIDTH_GRADIENT RADIAL_ASPECT_HEIGHT_GRADIENT BAKED_GRADIENT

#include "Scene.glsl"

VARYING vec2 uv;

#ifdef VERTEX
void main() {
    uv = _Position.xy * 0.5 + 0.5;
    gl_Position = vec4(_Position, 1.0);
}
#else
float Time() {
    vec2 offset = (uv - _GradientOrigin.xy) * 2.0;
#if defined(HORIZONTAL_GRADIENT)
    float time = uv.x;
#elif defined(VERTICAL_GRADIENT)
    float time = uv.y;
#elif defined(RADIAL_ASPECT_WIDTH_GRADIENT)
    float time = length(offset * vec2(1.0, _ScreenRatioHeightDividedByWidth));
#elif defined(RADIAL_ASPECT_HEIGHT_GRADIENT)
    float time = length(offset * vec2(_ScreenRatioWidthDividedByHeight, 1.0));
#else
    float time = length(offset);
#endif
    return mix(time, 1.0 - time, _InvertDirection);
}

vec3 Towards(vec3 color, vec3 next, float from, float to, float time) {
    return mix(color, next, clamp((time - from) / max(to - from, 0.0001), 0.0, 1.0));
}

void main() {
#ifdef BAKED_GRADIENT
    vec3 color = texture(_MainTex, uv).rgb;
#else
    float time = Time();
    vec3 color = _GradientColor0.rgb;
    color = Towards(color, _GradientColor1.rgb, _GradientTimes.x, _GradientTimes.y, time);
    color = Towards(color, _GradientColor2.rgb, _GradientTimes.y, _GradientTimes.z, time);
    color = Towards(color, _GradientColor3.rgb, _GradientTimes.z, _GradientTimes.w, time);
    color = Towards(color, _GradientColor4.rgb, _GradientTimes.w, _GradientLastTimes.x, time);
    color = Towards(color, _GradientColor5.rgb, _GradientLastTimes.x, _GradientLastTimes.y, time);
#endif
    _Pixel = vec4(color + Dither(), 1.0);
}
#endif
