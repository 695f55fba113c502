shader "Missing" lit

void shade(in Vertex v, inout Surface s) { s.Colour = vec4(vec3(0.3), 1.0); }
