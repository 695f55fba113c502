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
    hair *= v.Uv0.w * mix(0.25, 1.5, strand.r) * mix(0.62, 1.0, smoothstep(0.0, 0.35, v.Uv0.y));
    s.Colour = vec4(hair, strand.a);
    s.Soft = 0.5;
    s.Roughness = 1.0;
    // Strands shine in a band across the lock, not in a spot.
    vec3 view = normalize(_Eye.xyz - v.Position), along = normalize(v.Tangent.xyz);
    float slant = dot(along, normalize(view + _Sun.xyz)), facing = clamp(dot(s.Normal, _Sun.xyz) * 2.0 + 0.4, 0.0, 1.0);
    s.Glow = (hair * 1.2 + 0.02) * _SunLight.rgb * (pow(max(0.0, 1.0 - slant * slant), 22.0) * strand.r * facing * 0.12);
}
