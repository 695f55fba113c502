shader "Graphics/RadialDecal" plain
queue 3005
// Leaves out what the shaders of the horse have marked.
state _Stencil = 64
state _StencilReadMask = 64
state _StencilComp = 6
state _Cull = Front
state _ZWrite = Off
state _ZTest = 0
property colour _Colour = white
property float _CircleMinRadius = 1
property float _CircleMaxRadius = 1.5
property float _Angle = 1.05     // half of the angle, in radians
property float _FadeAngle = 0.17

void place(inout Vertex v) {
    v.Uv1.xyz = InWorld(vec3(0.0));
    v.Uv2.xyz = InWorld(vec3(0.0, 0.0, 1.0)) - v.Uv1.xyz;
}

// Draws a part of a ring on the ground, on both sides of the direction in which its object looks.
void shade(in Vertex v, inout Surface s) {
    vec3 at = ScenePlace(v.Screen);
    if (_LandRange.z > 0.0 && at.y > LandHeight(at.xz) + 0.3) discard;
    vec2 way = at.xz - v.Uv1.xz, ahead = normalize(v.Uv2.xz);
    float far = length(way), blur = 0.02 + distance(at, _Eye.xyz) * 0.002;
    float aside = acos(clamp(dot(way, ahead) / max(far, 0.001), -1.0, 1.0));
    float ring = smoothstep(_CircleMinRadius - blur, _CircleMinRadius, far) * smoothstep(_CircleMaxRadius + blur, _CircleMaxRadius, far);
    s.Colour = vec4(_Colour.rgb, _Colour.a * ring * smoothstep(_Angle, _Angle - max(_FadeAngle, 0.001), aside));
}
