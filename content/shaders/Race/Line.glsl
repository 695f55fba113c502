shader "Race/Line" plain
queue 3005
// Leaves out what the shaders of the horse have marked.
state _Stencil = 64
state _StencilReadMask = 64
state _StencilComp = 6
state _Cull = Off
state _ZWrite = Off
state _SrcBlend = SrcAlpha
state _DstBlend = OneMinusSrcAlpha
property float _CurrentProgress = 0

// Drawn slightly nearer to the camera, so that grass doesn't hide the line.
void place(inout Vertex v) {
    vec3 at = InWorld(v.Position);
    v.Position += normalize(_Eye.xyz - at) * min(0.45, distance(_Eye.xyz, at) * 0.1);
}

// Arrows that point ahead between two pale edges. The completed part and the distant part are faded.
void shade(in Vertex v, inout Surface s) {
    float across = abs(v.Uv0.x), ahead = v.Uv0.y - _CurrentProgress;
    float chevron = fract((v.Uv0.y + across * 0.55) / 1.5 - _Time * 0.6);
    float soft = fwidth(v.Uv0.y) / 1.5 + 0.02;
    float arrow = smoothstep(0.0, soft, chevron) * smoothstep(0.46, 0.46 - soft, chevron) * smoothstep(0.84, 0.74, across);
    float edge = smoothstep(0.8, 0.86, across) * smoothstep(1.0, 0.95, across);
    float shown = smoothstep(-2.5, 1.5, ahead) * smoothstep(46.0, 26.0, ahead);
    vec3 rose = Linear(vec3(1.0, 0.38, 0.58)), cream = Linear(vec3(1.0, 0.97, 0.90));
    s.Colour = vec4(mix(rose, cream, max(arrow, edge)), shown * max(0.56, max(arrow * 0.92, edge * 0.85)));
}
