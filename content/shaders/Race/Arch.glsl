shader "Race/Arch" lit

// The next gate glows, and a light moves up its sides.
void shade(in Vertex v, inout Surface s) {
    float gleam = smoothstep(0.7, 1.0, sin(v.Local.y * 1.5 - _Time * 3.2));
    s.Colour = vec4(v.Colour.rgb, 1.0);
    s.Glow = v.Colour.rgb * (0.22 + 0.55 * gleam) + vec3(1.0, 0.62, 0.26) * (v.Uv0.z * 2.5);
    s.Roughness = 0.6;
}
