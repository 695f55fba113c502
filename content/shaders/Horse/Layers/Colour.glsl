shader "Horse/Layers/Colour" canvas
// Applies a colour to the finished coat.
property texture _MainTex = black
property texture _SourceTex = black
property texture _Mask = white          // blue: dark where no coat is visible
property float _ApplyCoatAreaMask = 1
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) {
    vec4 coat = texture(_MainTex, v.Uv0.xy), source = texture(_SourceTex, v.Uv0.xy);
    float area = mix(1.0, texture(_Mask, v.Uv0.xy).b, _ApplyCoatAreaMask);
    s.Colour = vec4(mix(coat.rgb, source.rgb, source.a * area), coat.a);
}
