shader "Horse/Layers/Hooves" canvas
// Hooves: pale below a white leg, shiny, with growth rings.
property texture _MainTex = black
property texture _Mask = white          // alpha: growth rings
property colour _HoovesLightColour = white
state _SrcBlend = One
state _DstBlend = Zero

const vec3 Dark = vec3(0.290, 0.251, 0.220), Ring = vec3(0.165, 0.129, 0.106);

void shade(in Vertex v, inout Surface s) {
    vec3 horn = mix(Dark, _HoovesLightColour.rgb, clamp(texture(_MainTex, v.Uv0.xy).a * 5.0, 0.0, 1.0));
    s.Colour = vec4(mix(horn, mix(horn, Ring, 0.5), 0.45 * texture(_Mask, v.Uv0.xy).a), 0.44);
}
