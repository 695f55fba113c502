// The floor of a studio only shows the shadows of its subjects. Uv0 runs from 0 to 1 over the floor.
shader "Poster/Floor" lit
tag Light = Own
queue 3000
state _ZWrite = Off
property float _Strength = 0.5

void shade(in Vertex v, inout Surface s) {
    float far = length(v.Uv0.xy * 2.0 - 1.0), lit = SoftlySunlit(v.Position + vec3(0.0, 0.02, 0.0), 0.05);
    s.Colour = vec4(0.010, 0.008, 0.006, (1.0 - lit) * _Strength * smoothstep(0.55, 0.16, far));
}
