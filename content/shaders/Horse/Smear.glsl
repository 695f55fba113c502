// Dried mud and dust on a coat. Uv0 contains the position within a spot from -1 to 1, and a random number for each spot.
shader "Horse/Smear" lit
queue 3000

// Raises the spots a little, because they are flat and their edges would be below the round skin.
void place(inout Vertex v) {
    v.Position.y += 0.004;
}

// The edge of a spot is frayed along the hairs; thin dust has a softer edge than thick mud.
void shade(in Vertex v, inout Surface s) {
    float hairs = texture(_Grain, v.Local.xz * vec2(9.0, 1.6) + v.Uv0.z).r, crumbs = texture(_Grain, v.Local.xz * 5.0).g;
    float thick = smoothstep(1.0, v.Colour.a - 0.7, length(v.Uv0.xy) + (0.3 + 0.6 * v.Colour.a) * (hairs - 0.5));
    s.Colour = vec4(v.Colour.rgb * (0.7 + 0.4 * hairs + 0.3 * crumbs), v.Colour.a * thick);
    s.Roughness = 1.0;
}
