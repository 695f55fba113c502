shader "Plain" plain
property texture _MainTex = white
property colour _Colour = white

void shade(in Vertex v, inout Surface s) {
    s.Colour = texture(_MainTex, v.Uv0.xy) * _Colour * v.Colour;
}
