shader "Horse/PinkFlash" plain
property texture _Strands = white // alpha: shape of the tips of hair
property float _PinkFlashAlpha = 0
queue 3000
state _Cull = Off

// Drawn 12 mm nearer to the camera than the horse, so that dirt on the coat glows, too.
void place(inout Vertex v) {
    vec3 near = normalize(_Eye.xyz - InWorld(v.Position)) * 0.012;
    v.Position += InstanceX.xyz * near.x + InstanceY.xyz * near.y + InstanceZ.xyz * near.z;
}

// A warm glow that is brightest along the edge.
void shade(in Vertex v, inout Surface s) {
    float edge = 1.0 - abs(dot(normalize(v.Normal), normalize(_Eye.xyz - v.Position)));
    vec3 pink = Linear(mix(vec3(1.0, 0.46, 0.66), vec3(1.0, 0.80, 0.88), edge * edge));
    s.Colour = vec4(pink, _PinkFlashAlpha * mix(0.38, 0.9, edge) * step(0.5, texture(_Strands, v.Uv0.xy).a));
}
