shader "Horse/Layers/Plain" canvas
// Draws a texture over the previous layers without changes.
property texture _MainTex = black
property texture _SourceTex = black
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) {
    vec4 source = texture(_SourceTex, v.Uv0.xy);
    s.Colour = mix(texture(_MainTex, v.Uv0.xy), vec4(source.rgb, 0.0), source.a);
}
