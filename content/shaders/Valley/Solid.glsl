shader "Valley/Solid" lit
property texture _MainTex = white
property float _Lamps = 0

// From here on a girth is that of a stem.
const float Stem = 8.0;

// 1 for a stem that stands between the eye and whom the view follows, or so near the eye that it would cross the whole picture.
// All of a tree has one answer, and hardly any is in between: a half thinned stem looks like a spike.
float Hides() {
    vec2 way = _Subject.xz - _Eye.xz, from = InWorld(vec3(0.0)).xz - _Eye.xz;
    float along = dot(from, way) / max(dot(way, way), 0.01);
    float before = smoothstep(1.25, 1.1, distance(from, way * clamp(along, 0.0, 1.0))) * smoothstep(0.82, 0.78, along);
    return _Subject.w * max(before, smoothstep(6.5, 6.1, length(from)));
}

// Boughs thin away before the eye, as their leaves do, and stems where they would hide the rider.
void place(inout Vertex v) {
#ifndef SHADOW
    float girth = max(-v.Uv0.w, 0.0);
    if (girth < Stem) v.Position -= v.Normal * (girth * smoothstep(7.0, 5.0, distance(InWorld(v.Position), _Eye.xyz)));
    else v.Position -= v.Normal * ((girth - Stem) * Hides());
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
    s.Roughness = 0.92 - 0.62 * max(v.Uv0.w, 0.0);
}
