shader "Horse/Layers/StripedHooves" canvas
// Pale stripes in the hooves of spotted horses, with a strength for each leg.
property texture _MainTex = black
property texture _SourceTex = black
property vector _SocksVisible           // where it is 1, the white leg defines the colour of the hoof
state _SrcBlend = One
state _DstBlend = Zero

void shade(in Vertex v, inout Surface s) {
    vec4 coat = texture(_MainTex, v.Uv0.xy);
    coat.r = max(coat.r, dot(texture(_SourceTex, v.Uv0.xy), 1.0 - _SocksVisible));
    s.Colour = coat;
}
