// Ground in one colour with slight variations; it fades into the painted background with distance.
shader "Poster/Ground" lit
queue 2990
state _SrcBlend = SrcAlpha
state _DstBlend = OneMinusSrcAlpha
property colour _Colour = #92B04F

void shade(in Vertex v, inout Surface s) {
    // Both textures are rotated, because rows parallel to the camera would be visible as stripes.
    vec2 at = mat2(0.8, 0.6, -0.6, 0.8) * v.Position.xz;
    float coarse = texture(_Grain, at * 0.11).r, fine = texture(_Grain, at.yx * 0.9).g;
    float near = length(v.Uv0.xy * 2.0 - 1.0);
    s.Colour = vec4(_Colour.rgb * (0.62 + 0.34 * coarse + 0.26 * fine), smoothstep(0.9, 0.45, near));
}
