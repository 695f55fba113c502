shader "Horse/Hair" lit
// Marks the horse, so that lines and rings on the ground aren't drawn over its hooves.
state _Stencil = 64
state _StencilWriteMask = 64
state _StencilOp = 2
property texture _Strands = white    // red: brightness of the strands, green: their width, alpha: shape of tips and edges
property texture _PatternMap = black // the coat texture, with alpha up to 0.2 for the share of white
property texture _SootyMask = black
property float _GreyDilutionProgression = 0
property float _ManeTailFollowPatterns = 1
// Colours of the tips. Alpha is the brightness of the roots.
property colour _HairColour = #292626
property colour _HalfGreyHairColour = #B0AEA9
property colour _GreyHairColour = #EDE9E1
property colour _SootyHairColour = #292626
property colour _SootyHalfGreyHairColour = #B0AEA9
state _Cull = Off
queue 2450

// The width of a strand at its root, in texture coordinates.
const float STRAND = 0.075;

// The mane turns white sooner than the coat.
vec4 Greyed(vec4 hair, vec4 halfGrey) {
    float white = sqrt(clamp(_GreyDilutionProgression * 1.5 - 0.25, 0.0, 1.0));
    return white < 0.7 ? mix(hair, halfGrey, white / 0.7) : mix(halfGrey, _GreyHairColour, (white - 0.7) / 0.3);
}

void shade(in Vertex v, inout Surface s) {
    vec4 strand = texture(_Strands, v.Uv0.xy), skin = texture(_PatternMap, v.Uv1.xy);
    vec4 own = mix(Greyed(_HairColour, _HalfGreyHairColour), Greyed(_SootyHairColour, _SootyHalfGreyHairColour),
        0.5 * texture(_SootyMask, v.Uv1.xy).r);
#ifndef SHADOW
    // A strand ends where it is hardly wider than a pixel, such as seen from its edge: its tip would break up into dots in the air.
    float pixels = strand.g * STRAND / max(length(vec2(dFdx(v.Uv0.x), dFdy(v.Uv0.x))), 0.00001);
    strand.a = min(strand.a, mix(1.0, 0.3 * pixels, smoothstep(0.4, 0.55, v.Uv0.y)));
#endif
    // A strand has the colour of the skin at its root.
    own = mix(own, _GreyHairColour, clamp(skin.a * 5.0, 0.0, 1.0) * _ManeTailFollowPatterns);
    vec3 hair = own.rgb * mix(own.a * own.a, 1.0, smoothstep(0.1, 0.9, v.Uv0.y));
    // The long hair above the hooves has the colour of its leg.
    if (v.Uv0.z > 0.5) hair = skin.rgb * mix(0.85, 1.1, v.Uv0.y);
    // Darker towards the root, where strands shade each other.
    hair *= v.Uv0.w * mix(0.22, 1.10, strand.r) * mix(0.72, 1.0, smoothstep(0.0, 0.35, v.Uv0.y));
    // All strands of a mane or tail use a common normal, whatever side they are seen from.
    s.Normal = normalize(v.Normal);
    // Flying hair also shows its inner side, which is lit from where it is seen; otherwise a bright mane would look black there.
    vec3 view = normalize(_Eye.xyz - v.Position);
    s.Normal -= 2.0 * min(dot(s.Normal, view), 0.0) * view;
    s.Soft = 0.35;
    s.Open = 1.25;
    // Strands reflect light as a band across, not as a spot: a narrow one from the sun, and a wider one from the sky.
    vec3 along = normalize(v.Tangent.xyz + s.Normal * (strand.r - 0.6) * 0.45);
    float sun = dot(along, normalize(view + _Sun.xyz)), sky = dot(along, normalize(view + vec3(0.0, 0.9, 0.0)));
    vec3 gleam = (sqrt(hair) * 0.7 + 0.035) * (strand.r * strand.r * v.Uv0.w * (1.0 - hair.g));
    s.Colour = vec4(hair + gleam * (exp2(-70.0 * sun * sun) * 0.5 + exp2(-9.0 * sun * sun) * 0.12), strand.a);
    s.Glow = gleam * _Around.rgb * (exp2(-30.0 * sky * sky) * 0.55);
}
