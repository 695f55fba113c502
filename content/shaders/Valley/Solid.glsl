shader "Valley/Solid" lit
property texture _MainTex = white
property float _Lamps = 0

// Boughs thin away before the eye, as their leaves do.
void place(inout Vertex v) {
#ifndef SHADOW
    v.Position += v.Normal * (min(v.Uv0.w, 0.0) * smoothstep(7.0, 5.0, distance(InWorld(v.Position), _Eye.xyz)));
#endif
}

// One tint for each corner, and one of four grey patterns: whole villages share a texture.
void shade(in Vertex v, inout Surface s) {
    vec4 pattern = v.Uv1;
    float grain = 1.0 - dot(pattern, vec4(1.0)) + dot(texture(_MainTex, v.Uv0.xy), pattern);
    s.Colour = vec4(v.Colour.rgb * (grain * (0.5 + 0.5 * v.Colour.a) * (0.94 + 0.12 * v.Own.x)), 1.0);
    // Windows and lanterns.
    s.Glow = vec3(1.0, 0.62, 0.26) * (v.Uv0.z * _Lamps);
    // Water, glass and enamel.
    s.Roughness = 0.92 - 0.62 * v.Uv0.w;
}
