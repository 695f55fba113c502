shader "Particle" plain
tag Instances = Own
queue 3001
state _Cull = Off
property texture _MainTex = white
property colour _Colour = white
property float _Soft = 0        // metres above the land over which the particle fades in, so that the ground doesn't cut it off

// A square that faces the camera. The instance contains size, age and rotation, streak, position and colour.
void place(inout Vertex v) {
    vec3 at = vec3(InstanceX.w, InstanceY.w, InstanceZ.w);
    vec3 right = normalize(vec3(_ToClip[0].x, _ToClip[1].x, _ToClip[2].x)), up = normalize(vec3(_ToClip[0].y, _ToClip[1].y, _ToClip[2].y));
    float c = cos(InstanceX.z), s = sin(InstanceX.z);
    vec2 corner = mat2(c, s, -s, c) * v.Position.xy * InstanceX.x;
    if (InstanceZ.y > 999.0) v.Position = at + vec3(corner.x, 0.04, corner.y);
    else {
        vec2 streak = vec2(dot(InstanceZ.xyz, right), dot(InstanceZ.xyz, up));
        corner += streak * dot(corner, streak) / max(length(streak) * InstanceX.x, 1e-6);
        v.Position = at + right * corner.x + up * corner.y;
    }
    v.Colour = vec4(Linear(InstanceOwn.rgb), InstanceOwn.a);
    v.Uv0.z = _Soft > 0.0 ? (v.Position.y - LandHeight(v.Position.xz)) / _Soft : 1.0;
}

void shade(in Vertex v, inout Surface s) {
    s.Colour = texture(_MainTex, v.Uv0.xy) * _Colour * v.Colour;
    s.Colour.a *= clamp(v.Uv0.z, 0.0, 1.0);
}
