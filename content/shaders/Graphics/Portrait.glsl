// Scales a portrait down and converts its colours, which are premultiplied with alpha.
// Transparent pixels get the colour of their neighbours, so that smaller versions have no dark edges.
shader "Graphics/Portrait" fill
property texture _MainTex = black
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) {
    vec2 texel = 1.0 / vec2(textureSize(_MainTex, 0));
    vec4 colour = texture(_MainTex, v.Uv0.xy);
    s.Colour.a = colour.a;
    if (colour.a < 0.01)
        for (int i = 0; i < 4; i++) colour += texture(_MainTex, v.Uv0.xy + (vec2(i & 1, i >> 1) * 3.0 - 1.5) * texel);
    // Alpha was multiplied with colours in sRGB, not in linear ones.
    s.Colour.rgb = Linear(Seen(colour.rgb) / max(colour.a, 0.001));
}
