shader "Horse/Tack" lit
// Leather and cloth in the colour of their owner, with metal where the mesh says so.
property colour _Colour = white
property float _Roughness = 0.6

void shade(in Vertex v, inout Surface s) {
    float metal = step(0.5, v.Uv0.z);
    s.Colour = vec4(mix(_Colour.rgb, vec3(0.58, 0.60, 0.61), metal), 1.0);
    s.Roughness = mix(_Roughness, 0.25, metal);
    s.Metal = metal;
}
