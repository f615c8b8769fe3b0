// The sky, fading into fog at the horizon.
property color _Sky = #3FA2F2
property color _Horizon = #D3F0FF
property color _Ground = #D3F0FF

#include "Scene.glsl"

VARYING vec3 direction;

#ifdef VERTEX
void main() {
    direction = _Forward.xyz + _Right.xyz * _Position.x + _Up.xyz * _Position.y;
    gl_Position = vec4(_Position, 1.0);
}
#else
void main() {
    float height = normalize(direction).y;
    float toHorizon = 1.0 - min(abs(height), 1.0);
    _Pixel = vec4(mix(height > 0.0 ? _Sky.rgb : _Ground.rgb, _Horizon.rgb, toHorizon * toHorizon) + Dither(), 1.0);
}
#endif
