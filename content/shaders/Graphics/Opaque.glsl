// Draws the image of a camera without transparency. With smooth edges, its alpha is less than 1 along the edges of leaves.
shader "Graphics/Opaque" canvas
property texture _MainTex = black

void shade(in Vertex v, inout Surface s) { s.Colour = vec4(texture(_MainTex, v.Uv0.xy).rgb, 1.0) * v.Colour; }
