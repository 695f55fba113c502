shader "Horse/Layers/Eyes" canvas
// Eyes are brown, or blue in a white face or with certain coats. The white of the eye is visible in spotted horses.
property texture _MainTex = black
property texture _SourceTex = white     // green: height map of the iris, lowest in the pupil
property float _ForceBlueEyes = 0
state _SrcBlend = One
state _DstBlend = Zero

const vec3 Ball = vec3(0.118, 0.078, 0.063), Sclera = vec3(0.800, 0.745, 0.690), Brown = vec3(0.200, 0.114, 0.071), Blue = vec3(0.435, 0.576, 0.659), Pupil = vec3(0.039, 0.027, 0.031);

float Covered(float height, float coverage, float soft) {
    return smoothstep(-soft, soft, coverage + (2.0 * coverage - 1.0) * soft - height);
}

void shade(in Vertex v, inout Surface s) {
    float iris = texture(_SourceTex, v.Uv0.xy).g, said = texture(_MainTex, v.Uv0.xy).a;
    float white = step(0.1, said), spotted = step(0.03, said) - white;
    vec3 eye = mix(mix(Ball, Sclera, spotted), mix(Brown, Blue, max(white, _ForceBlueEyes)),
        0.95 * Covered(iris, mix(0.66, 0.56, spotted), mix(0.14, 0.05, spotted)));
    s.Colour = vec4(mix(eye, Pupil, 0.95 * Covered(iris, 0.28, 0.06)), 1.0);
}
