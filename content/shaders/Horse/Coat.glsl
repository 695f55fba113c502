shader "Horse/Coat" lit
property texture _BaseMap = grey     // the painted coat, alpha says how wet or polished a place is
property texture _Relief = grey      // red and green lean the normal, blue is the light that reaches a hollow

void shade(in Vertex v, inout Surface s) {
    vec4 coat = texture(_BaseMap, v.Uv0.xy);
    vec3 fine = texture(_Relief, v.Uv0.xy).rgb;
    vec3 up = normalize(v.Normal), side = normalize(v.Tangent.xyz - up * dot(v.Tangent.xyz, up));
    vec2 lean = fine.rg * 2.0 - 1.0;
    s.Normal = normalize(side * lean.x + cross(up, side) * lean.y * v.Tangent.w + up * sqrt(max(0.0, 1.0 - dot(lean, lean))));
    s.Colour = vec4(coat.rgb * mix(0.35, 1.0, fine.b), 1.0);
    s.Sheen = (1.0 - coat.a) * fine.b;
    s.Roughness = 1.0 - coat.a * 0.9;
    // An eye holds a piece of the sky, also in the shade.
    vec3 back = reflect(normalize(v.Position - _Eye.xyz), s.Normal);
    s.Glow = _Above.rgb * (smoothstep(0.72, 0.92, back.y) * 0.4 + 0.008) * smoothstep(0.6, 0.95, coat.a) * fine.b;
}
