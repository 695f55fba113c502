layout(location = 0) in vec3 inPosition;
layout(location = 1) in vec3 inNormal;
layout(location = 2) in vec4 inTangent;
layout(location = 3) in vec4 inColour;
layout(location = 4) in vec4 inUv0;
layout(location = 5) in vec4 inUv1;
layout(location = 6) in vec4 inUv2;
layout(location = 7) in vec4 inUv3;
layout(location = 8) in uvec2 inCaps;
layout(location = 9) in uvec2 inCovered;
layout(location = 10) in uvec4 inBones;
layout(location = 11) in vec4 inShares;

#ifdef SKINNED
layout(std140) uniform Skeleton { vec4 _Bones[384]; };

void Bend(inout Vertex v) {
    ivec4 bone = ivec4(inBones) * 3;
    vec4 x = _Bones[bone.x] * inShares.x + _Bones[bone.y] * inShares.y + _Bones[bone.z] * inShares.z + _Bones[bone.w] * inShares.w;
    vec4 y = _Bones[bone.x + 1] * inShares.x + _Bones[bone.y + 1] * inShares.y + _Bones[bone.z + 1] * inShares.z + _Bones[bone.w + 1] * inShares.w;
    vec4 z = _Bones[bone.x + 2] * inShares.x + _Bones[bone.y + 2] * inShares.y + _Bones[bone.z + 2] * inShares.z + _Bones[bone.w + 2] * inShares.w;
    vec4 at = vec4(v.Position, 1.0);
    v.Position = vec3(dot(x, at), dot(y, at), dot(z, at));
    v.Normal = vec3(dot(x.xyz, v.Normal), dot(y.xyz, v.Normal), dot(z.xyz, v.Normal));
#ifdef USES_TANGENT
    v.Tangent.xyz = vec3(dot(x.xyz, v.Tangent.xyz), dot(y.xyz, v.Tangent.xyz), dot(z.xyz, v.Tangent.xyz));
#endif
}
#endif

#ifdef CORNER_AIR
out vec4 f_Air;
#endif

void main() {
    Vertex v;
    v.Local = v.Position = inPosition;
    v.Normal = inNormal;
    v.Tangent = inTangent;
    v.Uv0 = inUv0; v.Uv1 = inUv1; v.Uv2 = inUv2; v.Uv3 = inUv3;
    v.Caps = inCaps; v.Covered = inCovered;
    v.Own = InstanceOwn;
    v.Screen = vec2(0.0); v.Depth = 0.0;
#ifdef CANVAS
    v.Colour = inColour;
#elif defined(USES_COLOUR)
    v.Colour = vec4(Linear(inColour.rgb), inColour.a);
#else
    v.Colour = vec4(1.0);
#endif
#ifdef SKINNED
    Bend(v);
#endif
    place(v);
#ifndef OWN_PLACE
    v.Position = InWorld(v.Position);
#if !defined(SHADOW) && !defined(CANVAS)
    vec3 x = cross(InstanceY.xyz, InstanceZ.xyz), y = cross(InstanceZ.xyz, InstanceX.xyz), z = cross(InstanceX.xyz, InstanceY.xyz);
    v.Normal = vec3(dot(x, v.Normal), dot(y, v.Normal), dot(z, v.Normal)) * sign(dot(x, InstanceX.xyz));
#endif
#ifdef USES_TANGENT
    v.Tangent.xyz = vec3(dot(InstanceX.xyz, v.Tangent.xyz), dot(InstanceY.xyz, v.Tangent.xyz), dot(InstanceZ.xyz, v.Tangent.xyz));
#endif
#endif
    gl_Position = _ToClip * vec4(v.Position, 1.0);
#ifdef CORNER_AIR
    f_Air = AirTo(v.Position);
#endif
#ifdef SHADOW
    // Objects in front of the near plane of a shadow map still cast shadows.
    gl_Position.z = max(gl_Position.z, -1.0);
#endif
#ifdef HAS_CULLING_MASK
    // Vertices in hidden regions are removed with their triangles. Vertices with caps are only drawn where something is hidden.
    uvec2 hidden = uvec2(_CullingMask0Bits, _CullingMask1Bits), caps = inCaps & hidden, covered = inCovered & hidden;
    if ((covered.x | covered.y) != 0u || (inCaps.x | inCaps.y) != 0u && (caps.x | caps.y) == 0u) gl_Position = vec4(uintBitsToFloat(0x7FC00000u));
#endif
    Hand(v);
}
