shader "Sky" plain
property colour _Zenith = #3F7FD0
property float _Clouds = 0.5

// Cumulus clouds: coarse noise gives their place, finer noise their edges. Values above 0 are cloud.
float Heap(vec2 at) { return texture(_Grain, at).a * 0.9 + texture(_Grain, at * 2.3 + 0.6).r * 0.4 - 0.84 + _Clouds * 0.32; }

void shade(in Vertex v, inout Surface s) {
    vec3 way = normalize(v.Position - _Eye.xyz);
    float near = max(dot(way, _Sun.xyz), 0.0), near8 = near * near * near * near * near * near * near * near;
    vec3 light = Haze(way) + _SunLight.rgb * (smoothstep(0.99975, 0.9999, near) * 4.0 + 0.6 / (1.0 + (1.0 - near) * (1.0 - near) * 5e5));
    vec2 at = way.xz / (max(way.y, 0.0) + 0.3) * 0.24, wind = vec2(_Time * 0.0006);
    // Parts with no cloud above them or towards the sun are lit; the rest is the darker underside.
    vec2 higher = at * 0.955 + _Sun.xz * 0.008 + wind;
    vec3 bright = _SunLight.rgb * 0.52 + _FogColour.rgb * 0.75, dim = _SkyTop.rgb * 0.42 + _FogColour.rgb * 0.4 + _SunLight.rgb * 0.05;
    float body = Heap(at + wind);
#if QUALITY == 0
    float over = texture(_Grain, higher).a * 0.9 - 0.64 + _Clouds * 0.32;
#else
    body += (texture(_Grain, (at + wind) * 7.0).r - 0.5) * 0.09;
    float over = Heap(higher);
    // Cirrus clouds, high above the others.
    float tails = texture(_Grain, at * mat2(0.22, 0.9, 0.16, -1.3) + body * 0.04).r * texture(_Grain, at * 0.5 + 0.3).a;
    light = mix(light, bright, smoothstep(0.24, 0.6, tails) * 0.13);
#endif
    vec3 cloud = mix(bright, dim, smoothstep(-0.09, 0.15, over - body * 0.6)) + _SunLight.rgb * near8 * 0.25;
    s.Colour = vec4(mix(light, cloud, smoothstep(0.0, 0.075, body) * smoothstep(0.02, 0.2, way.y) * 0.95), 1.0);
}
