shader "Land/Portrait" plain
tag Instances = Own
state _Cull = Off
keyword _SLOPES
property texture _MainTex = white
property colour _Colour = white
property float _Cards = 0

// Paints a plant for its FarCard: either its colours without sun, or its slopes and the open sky.
void place(inout Vertex v) {
    vec3 right = normalize(vec3(_ToClip[0].x, _ToClip[1].x, _ToClip[2].x)), up = normalize(vec3(_ToClip[0].y, _ToClip[1].y, _ToClip[2].y));
    vec3 away = cross(right, up);
    // Wood has no offsets: it stores other values there.
    v.Position = InWorld(v.Position) + (right * v.Uv0.z + up * v.Uv0.w) * _Cards;
    v.Uv2.xyz = vec3(dot(v.Normal, right), dot(v.Normal, up), -dot(v.Normal, away)) * 0.5 + 0.5;
}

void shade(in Vertex v, inout Surface s) {
    s.Colour = texture(_MainTex, v.Uv0.xy);
    if (s.Colour.a < 0.5) discard;
    // The shading inside the treetop is part of the colours, because the lowest quality has no other.
    s.Colour.rgb *= _Colour.rgb * v.Colour.rgb * (0.1 + 0.7 * v.Colour.a + 0.35 * v.Uv2.y * v.Uv2.y);
#ifdef _SLOPES
    s.Colour = vec4(v.Uv2.xyz, v.Colour.a);
#endif
}
