// The average of four positions around each pixel. Larger images need more samples, because fine details would flicker.
shader "Graphics/KawaseBlur" fill
property texture _MainTex = black
property float _offset = 1.5
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) {
    vec2 size = vec2(textureSize(_MainTex, 0)), away = _offset / size, shrinks = size * _Target.zw;
    if (shrinks.x > 1.5) away = shrinks * 0.25 / size;
    vec3 sum = vec3(0.0);
    for (int i = 0; i < 4; i++) sum += texture(_MainTex, v.Uv0.xy + (vec2(i & 1, i >> 1) * 2.0 - 1.0) * away).rgb;
    s.Colour = vec4(sum * 0.25, 1.0);
}
