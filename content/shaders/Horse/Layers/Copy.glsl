shader "Horse/Layers/Copy" canvas
// Copies the result of the previous layers without colour conversion, as it may contain other data.
property texture _MainTex = black
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) { s.Colour = texture(_MainTex, v.Uv0.xy); }
