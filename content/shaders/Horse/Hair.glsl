shader "Horse/Hair" lit
property texture _Strands = white    // red is the tone of the strands, alpha frays tips and edges
property colour _HairRoot = #161618
property colour _HairTip = #262628
property colour _Feather0 = white    // feathers wear the colour of their leg
property colour _Feather1 = white
property colour _Feather2 = white
property colour _Feather3 = white
state _Cull = Off
queue 2450

void shade(in Vertex v, inout Surface s) {
    vec4 strand = texture(_Strands, v.Uv0.xy);
    vec3 hair = mix(_HairRoot.rgb, _HairTip.rgb, smoothstep(0.1, 0.9, v.Uv0.y));
    int leg = int(v.Uv0.z + 0.5);
    if (leg > 0) hair = leg == 1 ? _Feather0.rgb : leg == 2 ? _Feather1.rgb : leg == 3 ? _Feather2.rgb : _Feather3.rgb;
    // Dark towards the root, where locks hide each other.
    hair *= v.Uv0.w * mix(0.22, 1.10, strand.r) * mix(0.72, 1.0, smoothstep(0.0, 0.35, v.Uv0.y));
    // A lock is lit as a part of the whole mane or tail, from whichever side it is seen.
    s.Normal = normalize(v.Normal);
    s.Soft = 0.35;
    s.Open = 1.25;
    // Strands shine in a band across the lock, not in a spot: one from the sun, a broader one from the sky.
    vec3 view = normalize(_Eye.xyz - v.Position), along = normalize(v.Tangent.xyz + s.Normal * (strand.r - 0.6) * 0.45);
    float sun = dot(along, normalize(view + _Sun.xyz)), sky = dot(along, normalize(view + vec3(0.0, 0.9, 0.0)));
    vec3 gleam = (sqrt(hair) * 0.7 + 0.035) * (strand.r * strand.r * v.Uv0.w * (1.0 - hair.g));
    s.Colour = vec4(hair + gleam * (exp2(-70.0 * sun * sun) * 0.5 + exp2(-9.0 * sun * sun) * 0.12), strand.a);
    s.Glow = gleam * _Around.rgb * (exp2(-30.0 * sky * sky) * 0.55);
}
