// Blurs the bright parts and adds them to the picture.
shader "Screen/Spread" canvas
property texture _MainTex = white
property vector _Step
keyword _ADD
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) {
    vec2 at = v.Uv0.xy;
    s.Colour = texture(_MainTex, at) * 0.2;
    s.Colour += 0.2 * (texture(_MainTex, at + _Step.xy) + texture(_MainTex, at - _Step.xy));
    s.Colour += 0.2 * (texture(_MainTex, at + _Step.xy * vec2(1.0, -1.0)) + texture(_MainTex, at + _Step.xy * vec2(-1.0, 1.0)));
}
