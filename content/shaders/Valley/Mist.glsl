shader "Valley/Mist" plain
tag Instances = Own
queue 3001
state _Cull = Off
state _ZWrite = Off
property float _Reach = 100     // in metres: how far away the mist can be seen

// A wisp of mist that lies on the land and faces the camera. The instance contains its width, age, random turn, position and colour.
void place(inout Vertex v) {
    const float height = 0.36;
    vec2 at = vec2(InstanceX.w, InstanceZ.w), way = normalize(at - _Eye.xz + vec2(0.001));
    at += vec2(way.y, -way.x) * v.Position.x * InstanceX.x;
    v.Position = vec3(at.x, LandHeight(at) + (v.Position.y + 0.4) * height * InstanceX.x, at.y);
    vec2 land = LandLight(at);
    // Always darker than the sky, as many wisps add up to their full colour.
    vec3 haze = Haze(normalize(v.Position - _Eye.xyz));
    v.Colour = vec4(mix(haze, haze.ggg, 0.4) * (0.21 + 0.25 * land.r * land.g), InstanceOwn.a);
    v.Uv0.z = InstanceX.z;
}

void shade(in Vertex v, inout Surface s) {
    vec2 off = v.Uv0.xy * 2.0 - 1.0;
    float body = max(1.0 - dot(off, off), 0.0);
    // Clouds of different size drift through each other.
    vec2 drift = v.Uv0.xy * vec2(0.11, 0.05) + v.Uv0.z;
    float wisps = texture(_Grain, drift + _Time * 0.002).a + texture(_Grain, drift * 2.3 - _Time * 0.003).a;
    // Fades before the land and things that stand in it, near the camera and far away, so that no edge is visible.
    float soft = clamp((SceneDistance(v.Screen) - v.Depth) * 0.6, 0.0, 1.0) * smoothstep(1.0, 6.0, v.Depth)
        * smoothstep(_Reach, _Reach * 0.7, v.Depth);
    s.Colour = vec4(v.Colour.rgb, v.Colour.a * body * clamp(wisps * 0.9 - 0.1, 0.0, 1.0) * soft);
}
