shader "Race/LaterArch" plain
queue 3004
state _ZWrite = Off
state _SrcBlend = SrcAlpha
state _DstBlend = OneMinusSrcAlpha

// Later gates are paler and partly transparent.
void shade(in Vertex v, inout Surface s) {
    vec3 pale = Linear(vec3(0.96, 0.97, 1.0));
    s.Colour = vec4(mix(v.Colour.rgb, pale, 0.7), 0.42);
}
