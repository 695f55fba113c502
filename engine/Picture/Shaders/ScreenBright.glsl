// Keeps only the bright parts of the picture; the first step of the bloom.
shader "Screen/Bright" canvas
property texture _MainTex = white
property vector _Step
state _SrcBlend = One
state _DstBlend = Zero

vec3 Bright(vec2 at) {
    vec3 colour = texture(_MainTex, at).rgb;
    float most = max(colour.r, max(colour.g, colour.b));
    return colour * smoothstep(0.72, 1.0, most);
}

void shade(in Vertex v, inout Surface s) {
    vec2 at = v.Uv0.xy;
    s.Colour.rgb = 0.25 * (Bright(at + _Step.xy) + Bright(at - _Step.xy) + Bright(at + _Step.xy * vec2(1.0, -1.0)) + Bright(at + _Step.xy * vec2(-1.0, 1.0)));
}
