shader "Horse/Layers/CoatColour" canvas
// Converts the result of the previous layers to coat colours. Its input is: red for white hair, green for light hair on the underside,
// blue for light hairs among dark ones, alpha for dark hairs. The alpha of its output is a fifth of the share of white.
property texture _MainTex = black
property texture _ColourMap = white     // three height maps, one above the other
property texture _PinkFaceMap = white   // red: height of bare skin
property texture _SootyMask = black
property float _GreyDilutionProgression = 0
// The alpha of a colour is its extent or strength.
property colour _Base0Colour
property colour _Base1Colour
property colour _LegsColour
property colour _MuzzleAndEyeShadowColour
property colour _DunStripeColour
property colour _HalfGreyBase0Colour
property colour _HalfGreyBase1Colour
property colour _HalfGreyDunStripeColour
property colour _GreyBase0Colour
property colour _GreyBase1Colour
property colour _GreyMuzzleAndEyeShadowColour
property colour _GreyDunStripeColour
property colour _SootyLegsColour
state _SrcBlend = One
state _DstBlend = Zero

const vec3 Pink = vec3(0.851, 0.663, 0.600);

float Covered(float height, float coverage, float soft) {
    return smoothstep(-soft, soft, coverage + (2.0 * coverage - 1.0) * soft - height);
}

vec4 Sheet(vec2 at, float sheet) { return texture(_ColourMap, vec2(at.x, (sheet + clamp(at.y, 0.001, 0.999)) / 3.0)); }

void shade(in Vertex v, inout Surface s) {
    vec2 at = v.Uv0.xy;
    vec4 said = texture(_MainTex, at);
    vec4 broad = Sheet(at, 0.0), lines = Sheet(at, 1.0), fine = Sheet(at, 2.0);
    float topline = broad.r, underside = broad.g, points = broad.b, crest = broad.a;
    float dorsal = lines.r, bars = lines.g, ear = lines.b, hoof = lines.a;
    float dapples = fine.r, trunk = fine.g, greying = fine.b, streaks = fine.a;
    float skin = texture(_PinkFaceMap, at).r, grey = _GreyDilutionProgression;
    vec3 light = _Base0Colour.rgb, dark = _Base1Colour.rgb, soot = mix(dark, _SootyLegsColour.rgb, 0.7);

    vec3 coat = mix(light, dark, 0.5);
    coat = mix(coat, dark, 0.55 * Covered(topline, 0.45, 0.45));
    coat = mix(coat, light, 0.55 * Covered(underside, 0.30 + 0.3 * max(_Base0Colour.a, said.g), 0.30));
    coat = mix(coat, light, 0.06 * Covered(dapples, 0.42, 0.30) * Covered(trunk, 0.8, 0.3));
    coat = mix(coat, soot, 0.85 * max(texture(_SootyMask, at).r, Covered(topline, 0.8 * _Base1Colour.a, 0.3) * step(0.01, _Base1Colour.a)));
    coat = mix(coat, _LegsColour.rgb, _LegsColour.a * Covered(points, 0.66, 0.13));
    coat = mix(coat, _DunStripeColour.rgb, _DunStripeColour.a * max(0.85 * Covered(dorsal, 0.11, 0.04), 0.35 * Covered(bars, 0.30, 0.16)));
    coat = mix(coat, _MuzzleAndEyeShadowColour.rgb, 0.92 * Covered(skin, 0.36, 0.20));
    coat = mix(coat, mix(_MuzzleAndEyeShadowColour.rgb, dark, 0.4), 0.4 * ear);
    coat = mix(coat, dark, 0.08 * Covered(streaks, 0.40, 0.35));

    if (grey > 0.0) {
        vec3 steel = mix(_HalfGreyBase1Colour.rgb, _HalfGreyBase0Colour.rgb, grey);
        coat = mix(coat, steel, min(1.0, grey * 3.0) * 0.92 * Covered(greying, 0.45 + grey, 0.5));
    }
    coat = mix(coat, mix(_GreyBase1Colour.rgb, _GreyBase0Colour.rgb, min(1.0, grey * 1.3)), said.b);
    if (grey > 0.0) {
        coat = mix(coat, _GreyBase1Colour.rgb, 0.8 * Covered(greying, grey * 0.75, 0.30));
        coat = mix(coat, _GreyBase0Colour.rgb, 0.96 * Covered(greying, max(0.0, grey * 1.8 - 0.8), 0.40));
    }
    coat = mix(coat, grey > 0.0 ? _GreyDunStripeColour.rgb : dark, said.a);
    // A white horse keeps its dark skin, which is visible where the hair is thin. Around the eyes, only a narrow rim is dark: from afar, a
    // wide one looks like an empty socket.
    if (grey > 0.0) coat = mix(coat, _GreyMuzzleAndEyeShadowColour.rgb, 0.85 * Covered(skin, 0.36, 0.14));
    vec3 mane = mix(_DunStripeColour.rgb, _HalfGreyDunStripeColour.rgb, clamp(grey * 1.5 - 0.25, 0.0, 1.0));
    coat = mix(coat, mane, 0.95 * Covered(crest, 0.30, 0.06));
    coat = mix(coat, mix(_GreyBase0Colour.rgb, Pink, 0.9 * Covered(skin, 0.22, 0.05)), said.r);
    // Hooves below pale skin are pale.
    float pale = hoof * (1.0 - _MuzzleAndEyeShadowColour.a);
    s.Colour = vec4(coat, 0.2 * max(said.r, pale));
}
