shader "Horse/Layers/Plain" canvas
// Lies over the layers before it as it is.
property texture _MainTex = black
property texture _SourceTex = black
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) {
    vec4 source = texture(_SourceTex, v.Uv0.xy);
    s.Colour = mix(texture(_MainTex, v.Uv0.xy), vec4(source.rgb, 0.0), source.a);
}
