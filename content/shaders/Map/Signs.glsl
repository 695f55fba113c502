// Symbols on the painted map.
shader "Map/Signs" plain
queue 3000
state _Cull = Off
state _ZWrite = Off
state _SrcBlend = SrcAlpha
state _DstBlend = OneMinusSrcAlpha
property texture _MainTex = white
property float _Metres = 10        // half the size of a symbol whose alpha is 1

void shade(in Vertex v, inout Surface s) {
    s.Colour = texture(_MainTex, v.Uv0.xy);
    s.Colour.rgb *= v.Colour.rgb * 1.25 / _Grade.x;
    // Symbols that would be as small as a dot are hidden.
    float pixel = length(vec2(dFdx(v.Position.x), dFdx(v.Position.z)));
    s.Colour.a *= clamp(v.Colour.a * _Metres / pixel * 1.3 - 0.9, 0.0, 1.0);
}
