shader "Wire" plain
tag Instances = Own
queue 3100
state _Cull = Off

// A line whose width in pixels is independent of its distance. Each vertex contains the other end of the line and its side.
void place(inout Vertex v) {
#ifdef VERTEX
    vec3 here = InWorld(v.Position), way = InWorld(v.Uv0.xyz) - here, look = _Eye.xyz - here;
    vec3 aside = cross(way, look);
    float pixel = _Lens.z * (_Eye.w > 0.5 ? 1.0 : length(look));
    v.Position = here + aside / max(length(aside), 1e-6) * v.Uv0.w * pixel;
#endif
}

void shade(in Vertex v, inout Surface s) {
    s.Colour = vec4(Linear(v.Own.xyz), 1.0);
}
