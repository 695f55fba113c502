shader "Canvas/Image" canvas
property texture _MainTex = white

void shade(in Vertex v, inout Surface s) { s.Colour = texture(_MainTex, v.Uv0.xy) * v.Colour; }
