shader "Horse/Layers/Copy" canvas
// What was painted so far, number by number: it need not be colours yet.
property texture _MainTex = black
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) { s.Colour = texture(_MainTex, v.Uv0.xy); }
