// Clouds that cover locked locations on the map.
shader "Map/Clouds" plain
queue 3100
state _Cull = Off
state _ZWrite = Off
state _SrcBlend = SrcAlpha
state _DstBlend = OneMinusSrcAlpha
property texture _MainTex = black  // height and brightness of the clouds
property vector _ClosedA           // 1 for each location that is covered
property vector _ClosedB
property vector _PartingA          // 1 for the location whose clouds are disappearing
property vector _PartingB
property vector _Parting           // the centre of the opening, and its progress

void shade(in Vertex v, inout Surface s) {
    vec2 drift = vec2(sin(_UnscaledTime * 0.05), cos(_UnscaledTime * 0.037)) * 0.02;
    vec2 near = texture(_MainTex, v.Uv0.xy + drift).rg, far = texture(_MainTex, v.Uv0.xy * 0.43 + 0.37 - drift * 0.6).rg;
    vec2 billow = mix(near, far, 0.45);
    float gone = 1.0 - smoothstep(_Parting.z - 90.0, _Parting.z, distance(v.Position.xz, _Parting.xy) + (billow.x - 0.5) * 160.0);
    float cover = dot(v.Uv1, _ClosedA) + dot(v.Uv2, _ClosedB) - gone * (dot(v.Uv1, _PartingA) + dot(v.Uv2, _PartingB));
    // The clouds begin behind the border, so that a horse standing at it is visible. The cloud of the hollow is too small for that.
    float hollow = v.Uv2.w * (_ClosedB.w - gone * _PartingB.w);
    cover = max(clamp(cover * 2.0 - 1.0, 0.0, 1.0), hollow);
    float body = cover + (billow.x - 0.5) * 0.9 * (1.0 - abs(cover * 2.0 - 1.0) * 0.6);
    float solid = smoothstep(0.38, 0.56, body), rim = solid * (1.0 - smoothstep(0.50, 0.72, body));
    vec3 colour = mix(vec3(0.470, 0.500, 0.620), vec3(0.900, 0.880, 0.840), smoothstep(0.42, 0.98, billow.y));
    colour = mix(colour, vec3(0.330, 0.330, 0.430), rim * 0.45);
    s.Colour = vec4(colour / _Grade.x, solid * 0.96);
}
