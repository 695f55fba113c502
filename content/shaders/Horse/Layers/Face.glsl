shader "Horse/Layers/Face" canvas
// White markings of the face.
property texture _SourceTex = white
property float _HeightMapRange = 0.1
property float _Coverage = 0
state _ColorMask = 8

void shade(in Vertex v, inout Surface s) {
    float soft = _HeightMapRange, edge = _Coverage + (2.0 * _Coverage - 1.0) * soft;
    s.Colour = vec4(1.0, 0.0, 0.0, smoothstep(-soft, soft, edge - texture(_SourceTex, v.Uv0.xy).r));
}
