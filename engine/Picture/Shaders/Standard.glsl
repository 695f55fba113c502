// A plain surface with one texture, for materials without a shader of their own.
shader "Standard" lit
property texture _MainTex = white
property colour _Colour = white
property float _Roughness = 0.9
property float _Metal = 0
property float _Soft = 0
property colour _Glow = black

void shade(in Vertex v, inout Surface s) {
    s.Colour = texture(_MainTex, v.Uv0.xy) * _Colour * v.Colour;
    s.Roughness = _Roughness;
    s.Metal = _Metal;
    s.Soft = _Soft;
    s.Glow = _Glow.rgb;
}
