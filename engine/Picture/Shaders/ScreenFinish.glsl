shader "Screen/Finish" canvas
property texture _MainTex = white
property texture _Glow = black
property vector _Amounts
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) {
    vec3 colour = texture(_MainTex, v.Uv0.xy).rgb, glow = texture(_Glow, v.Uv0.xy).rgb * _Amounts.x;
    vec2 off = v.Uv0.xy - 0.5;
    // The brighter a pixel is, the less light is added, so that it is never clipped.
    colour += glow * (1.0 - colour);
    s.Colour = vec4(colour * (1.0 - _Amounts.y * smoothstep(0.15, 0.6, dot(off, off))), 1.0);
}
