shader "Horse/Layer" canvas
// One brush stroke over a coat: where a height map lies below the coverage, and another one does too.
property texture _MaskMap = white
property texture _WithinMap = white
property vector _MaskChannel
property vector _WithinChannel
property vector _Reach        // coverage and softness, of the mask and of what it stays within
property colour _Colour = white

float Covered(float height, vec2 reach) {
    float edge = reach.x * (1.0 + 2.0 * reach.y) - reach.y;
    return 1.0 - smoothstep(edge - reach.y, edge + reach.y, height);
}

void shade(in Vertex v, inout Surface s) {
    float mask = dot(texture(_MaskMap, v.Uv0.xy), _MaskChannel), within = dot(texture(_WithinMap, v.Uv0.xy), _WithinChannel);
    s.Colour = vec4(_Colour.rgb, _Colour.a * Covered(mask, _Reach.xy) * Covered(within, _Reach.zw));
}
