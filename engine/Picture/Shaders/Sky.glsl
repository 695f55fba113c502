shader "Sky" plain
property colour _Zenith = #3F7FD0

void shade(in Vertex v, inout Surface s) {
    vec3 way = normalize(v.Position - _Eye.xyz);
    float up = max(way.y, 0.0);
    vec3 sky = mix(Haze(way), _Zenith.rgb * 1.3, 1.0 - exp2(-up * 5.0));
    float disc = smoothstep(0.9997, 0.9999, dot(way, _Sun.xyz));
    s.Colour = vec4(sky + _SunLight.rgb * disc * 4.0, 1.0);
}
