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

// A warm glow along the edge, through which the coat stays visible. The locks of mane and tail lie in several layers, which add up, so
// each of them glows less.
void shade(in Vertex v, inout Surface s) {
    float edge = 1.0 - abs(dot(normalize(v.Normal), normalize(_Eye.xyz - v.Position)));
    vec3 pink = Linear(mix(vec3(1.0, 0.46, 0.66), vec3(1.0, 0.80, 0.88), edge * edge));
    vec4 strand = texture(_Strands, v.Uv0.xy);
    float layer = mix(0.25, 1.0, step(0.999, strand.b));
    s.Colour = vec4(pink, _PinkFlashAlpha * layer * mix(0.07, 0.9, edge * edge * edge) * step(0.5, strand.a));
}
