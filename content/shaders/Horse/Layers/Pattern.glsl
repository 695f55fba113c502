shader "Horse/Layers/Pattern" canvas
// A pattern of the coat. Red is its height map, green its maximum strength, blue selects one of the four channels.
property texture _MainTex = black
property texture _SourceTex = white
property texture _SpotsTex = black
property float _HeightMapRange = 0.1
property float _Coverage = 0
property float _Opacity = 1
keyword _PATTERNLAYERMODE_NONE _PATTERNLAYERMODE_MULTIPLY _PATTERNLAYERMODE_OVERLAY
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) {
    vec4 coat = texture(_MainTex, v.Uv0.xy), source = texture(_SourceTex, v.Uv0.xy);
    float soft = _HeightMapRange, edge = _Coverage + (2.0 * _Coverage - 1.0) * soft;
    float share = smoothstep(-soft, soft, edge - source.r) * source.g * _Opacity;
#ifdef _PATTERNLAYERMODE_MULTIPLY
    // In its spots, the coat stays visible, slightly darker.
    float spot = texture(_SpotsTex, v.Uv0.xy).r;
    coat.a = max(coat.a, 0.6 * spot * share);
    share *= 1.0 - spot;
    coat.r *= 1.0 - spot;
#endif
#ifdef _PATTERNLAYERMODE_OVERLAY
    share *= 0.5 + texture(_SpotsTex, v.Uv0.xy).r;
#endif
    vec4 into = vec4(lessThan(abs(vec4(0.0, 1.0, 2.0, 3.0) - source.b * 3.0), vec4(0.5)));
    s.Colour = mix(coat, max(coat, into), clamp(share, 0.0, 1.0));
}
