shader "Graphics/SphereDecal" plain
queue 3005
// Leaves out what the shaders of the horse have marked.
state _Stencil = 64
state _StencilReadMask = 64
state _StencilComp = 6
state _Cull = Front
state _ZWrite = Off
state _ZTest = 0
property colour _Colour = white
property float _Radius = 1
property float _Flow = 0 // 0: no movement, 1: moves inwards

void place(inout Vertex v) { v.Uv1.xyz = InWorld(vec3(0.0)); }

// Draws a ring on any ground: a line at its edge, and a soft light inside that pulses while it moves.
void shade(in Vertex v, inout Surface s) {
    vec3 at = ScenePlace(v.Screen);
    // The ring is drawn on grass, but not on horses and trees.
    float high = _LandRange.z > 0.0 ? at.y - LandHeight(at.xz) : 0.0;
    if (high > 0.3) discard;
    vec2 way = at.xz - v.Uv1.xz;
    float far = length(way), inside = _Radius - far, blur = 0.02 + distance(at, _Eye.xyz) * 0.002;
    if (inside < -0.3 || abs(at.y - v.Uv1.y) > _Radius) discard;
    float turn = atan(way.x, way.y) * 9.5493 + _Time * 0.9 * _Flow;
    float dash = mix(smoothstep(0.30, 0.36, abs(fract(turn) - 0.5)), 1.0, _Flow * 0.55);
    float rim = smoothstep(0.16 + blur, 0.16, abs(inside - 0.16)) * dash;
    float wave = fract(far * 0.35 + _Time * 0.55);
    float glow = smoothstep(2.6, 0.0, inside) * step(0.0, inside) * 0.22 + _Flow * 0.16 * smoothstep(0.82, 1.0, wave)
        * smoothstep(0.0, 3.0, inside) * smoothstep(1.5, 4.0, far);
#if QUALITY == 0
    // Single tufts would stick out of the line like scraps of paper. With more grass, the blades carry the line.
    rim *= smoothstep(0.14, 0.04, high);
#endif
    s.Colour = vec4(_Colour.rgb, _Colour.a * min(1.0, rim * 0.85 + glow));
}
