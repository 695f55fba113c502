shader "Land/Blossoms" lit
tag Instances = Own
tag Haze = Corners
tag Light = Own
state _Cull = Off
property texture _Density = white
property vector[4] _Petals
property vector[4] _Hearts
property vector _Height = 0.12, 0.45, 0, 0
property float _Reach = 60

// A single triangle, standing on its point, shows a whole flower with stem and blossom.
void place(inout Vertex v) {
    vec2 root = vec2(InstanceX.w, InstanceZ.w) + v.Position.xz;
    float rank = v.Position.y, corner = v.Uv0.x, own = v.Uv0.y;
    float away = distance(root, _Eye.xz);
    float density = PlantDensity(away);
    float alive = PlantShown(rank, density, away, _Reach);

    vec4 base = textureLod(_LandGround, LandMap(root), 0.0);
    vec4 tuft = textureLod(_Grain, root * 0.13, 0.0);
    vec4 share = textureLod(_Density, LandMap(root), 0.0);
    // The kind with the highest density at this point is used, if a flower grows here at all.
    int kind = 0;
    float most = share.x, luck = fract(own * 57.3);
    if (share.y * fract(own * 91.7 + 0.3) > most * luck) { kind = 1; most = share.y; }
    if (share.z * fract(own * 23.1 + 0.6) > most * luck) { kind = 2; most = share.z; }
    if (share.w * fract(own * 71.9 + 0.8) > most * luck) { kind = 3; most = share.w; }
    float blooms = step(own, most) * step(0.4, alive) * smoothstep(0.85, 0.97, base.a);
    vec4 petals = _Petals[kind];

    vec3 foot = vec3(root.x, LandHeight(root), root.y);
    vec3 towards = normalize(_Eye.xyz - foot);
    vec3 right = normalize(vec3(-towards.z, 0.0, towards.x));
    float gust = Gust(root);
    vec2 lean = vec2(cos(own * 40.0), sin(own * 40.0)) * 0.22 + vec2(0.2, 0.09) * gust;
    float tall = mix(_Height.x, _Height.y, 0.5 * smoothstep(0.3, 0.75, tuft.r) + 0.3 * fract(own * 13.0)) * 0.9 + 0.05;
    float size = petals.w * (0.7 + 0.5 * fract(own * 37.0)) * 0.5 * sqrt(inversesqrt(density));
    // In units of the blossom, from its centre. Each blossom leans by a different angle.
    float stem = tall / size, top = abs(corner);
    v.Uv2 = vec4(corner * 1.5, mix(-stem, 1.0, top), 1.15 + 0.9 * fract(own * 19.0), fract(own * 43.0) - 0.5);
    v.Position = foot + (vec3(lean.x, 1.0, lean.y) * (tall + size) * top + right * v.Uv2.x * size) * blooms;

    vec3 light = _SunLight.rgb * Sunlit(foot + vec3(0.0, 0.25, 0.0), vec3(0.0)) * 0.55 + SkyFrom(vec3(0.0, 1.0, 0.0));
    v.Uv1.xyz = petals.rgb * light;
    v.Uv3.xyz = _Hearts[kind].rgb * light;
    v.Uv0.xyz = vec3(0.085, 0.16, 0.05) * light;
}

void shade(in Vertex v, inout Surface s) {
    vec2 head = vec2(v.Uv2.x, (v.Uv2.y + v.Uv2.x * v.Uv2.w) * v.Uv2.z);
    float away = length(head), across = head.x / (away + 0.001);
    float rim = 1.0 - 0.2 * abs(across * (4.0 * across * across - 3.0) * (1.0 - 2.0 * across * across)) - 0.08 * abs(fract(across * 2.5) - 0.5);
    if (away > rim && (v.Uv2.y > 0.0 || abs(v.Uv2.x) > 0.13)) discard;
    vec3 flower = length(head - vec2(0.0, 0.15)) < 0.33 ? v.Uv3.xyz : v.Uv1.xyz * (0.7 + 0.25 * away + 0.15 * head.y);
    s.Colour.rgb = away > rim ? v.Uv0.xyz : flower;
}
