// A painted background far behind a portrait, without lighting.
shader "Poster/Backdrop" plain
property texture _MainTex = grey
property vector _Window            // the visible part: lower left corner, then size

void shade(in Vertex v, inout Surface s) { s.Colour = vec4(texture(_MainTex, _Window.xy + v.Uv0.xy * _Window.zw).rgb, 1.0); }
