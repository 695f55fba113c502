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
    // A wet eye that mirrored the whole sky would look blind: it holds one bright piece of it, and the sun.
    float eye = smoothstep(0.6, 0.95, coat.a);
    s.Roughness = 1.0 - coat.a * mix(0.9, 0.25, eye);
    vec3 view = normalize(_Eye.xyz - v.Position);
    float sky = smoothstep(0.80, 0.93, reflect(-view, s.Normal).y), sun = pow(max(dot(s.Normal, normalize(view + _Sun.xyz)), 0.0), 400.0);
    s.Glow = (_Above.rgb * sky * 0.35 + _SunLight.rgb * sun * 0.6) * eye * fine.b;
}
