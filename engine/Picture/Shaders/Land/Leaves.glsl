shader "Land/Leaves" lit
tag Instances = Own
tag Haze = Corners
tag Light = Own
queue 2450
state _Cull = Off
property texture _MainTex = white
property colour _Colour = white
property float _Sway = 1

// Bushes are pushed aside and down by the horse that the camera follows. Hedges aren't, because it jumps over them; their Uv1.y is 1.
vec3 Parted(vec3 leaf) {
    vec2 off = leaf.xz - _Subject.xz;
    float away = length(off), push = _Subject.w * smoothstep(1.7, 0.5, away) * smoothstep(2.8, 2.0, abs(leaf.y - _Subject.y));
    return leaf + vec3(off.x, -0.5, off.y) / (away + 0.15) * (push * 0.8);
}

// Cards that face the camera, but are lit like the round treetop that they belong to.
void place(inout Vertex v) {
    vec3 centre = InWorld(v.Position);
    // The branches of willows and spruces, whose Uv1.z is 1, would be stretched.
    if (v.Uv1.y < 0.5 && v.Uv1.z < 0.5) centre = Parted(centre);
    vec3 up = normalize(vec3(dot(InstanceX.xyz, v.Normal), dot(InstanceY.xyz, v.Normal), dot(InstanceZ.xyz, v.Normal)));
    float scale = length(vec3(InstanceX.y, InstanceY.y, InstanceZ.y));
#ifdef SHADOW
    vec3 towards = _Sun.xyz;
#else
    vec3 towards = _Eye.xyz - centre;
    // Branches near the camera move aside, so that a rider under trees stays visible. Low plants stay in place, but not branches of
    // willows and spruces that reach the ground.
    float low = smoothstep(1.0, 1.6, towards.y) * smoothstep(1.3, 0.9, v.Position.y);
    float hedge = max(v.Uv1.y, 0.0), whole = max(smoothstep(4.6, 7.0, length(towards)), low);
    // A hedge only disappears before a camera that is as low as the hedge itself.
    whole *= 1.0 - Covers(centre) * (1.0 - low * hedge);
    // Low trees (their Uv1.y is -1) only disappear as a whole, apart from what covers the rider. The lower leaves of others go with their
    // stems; otherwise single branches would float before the camera, or ends of hanging ones.
    vec3 root = InWorld(vec3(0.0));
    bool isLowTree = v.Uv1.y < -0.5;
    float hides = HidesTree(root, isLowTree);
    if (isLowTree) whole = (1.0 - hides) * (1.0 - max(Covers(centre), ReachesOver(root, centre)));
    else whole *= 1.0 - hides * max(v.Uv1.z, smoothstep(0.9, 1.3, v.Position.y)) * smoothstep(5.4, 4.8, v.Position.y);
    scale *= whole;
    towards = normalize(towards);
#endif
    vec3 right = normalize(vec3(-towards.z, 0.0, towards.x) + vec3(1e-4, 0.0, 0.0));
    v.Position = centre + (right * v.Uv0.z + cross(right, towards) * v.Uv0.w) * scale;
    float gust = sin(_Time * 0.7 + dot(centre.xz, vec2(0.045, 0.03))) * 0.5 + 0.7;
    v.Position.xz += v.Uv1.x * _Sway * gust * vec2(sin(_Time * 1.9 + centre.x * 0.6 + centre.y), cos(_Time * 1.6 + centre.z * 0.7)) * 0.16;
    v.Uv2.w = 1.0;
#ifndef SHADOW
    // Needles and hanging branches can't move aside, so they become thinner.
    v.Uv2.w = smoothstep(1.2, 3.2, distance(centre, _Eye.xyz) + max(_Eye.y - centre.y - 1.0, 0.0) * 3.0);
    // Cards disappear before they are so small that they seem to float.
    v.Uv2.w *= smoothstep(0.2, 0.65, whole);
    // Lit once per card, slightly turned to the sun, so that the treetop is lit evenly.
    float lit = SoftlySunlit(centre + _Sun.xyz * 0.9, 0.6);
    float facing = dot(up, _Sun.xyz) * 0.5 + 0.5;
    float behind = max(dot(-towards, _Sun.xyz), 0.0), through = behind * behind * behind * 0.55;
    vec3 tint = v.Colour.rgb * _Colour.rgb * (1.0 + (InstanceOwn.x - 0.5) * vec3(0.36, 0.2, 0.1));
    v.Uv2.xyz = tint * (_SunLight.rgb * lit * (facing * facing * 0.88 + through) * (0.45 + 0.55 * v.Colour.a) + SkyFrom(up) * (0.45 + 0.7 * v.Colour.a));
#endif
}

void shade(in Vertex v, inout Surface s) {
    s.Colour = texture(_MainTex, v.Uv0.xy);
    s.Colour *= vec4(v.Uv2.xyz * 1.15, v.Uv2.w);
}
