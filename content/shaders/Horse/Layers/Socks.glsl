shader "Horse/Layers/Socks" canvas
// White legs, with a height for each: hind left, hind right, fore left, fore right.
property texture _SourceTex = white
property texture _LeftBackNoiseTex = grey
property texture _RightBackNoiseTex = grey
property texture _LeftFrontNoiseTex = grey
property texture _RightFrontNoiseTex = grey
property float _HeightMapRange = 0.1
property vector _Coverage
property vector _NoiseStrength
state _ColorMask = 8

void shade(in Vertex v, inout Surface s) {
    vec2 at = v.Uv0.xy;
    vec4 noise = vec4(texture(_LeftBackNoiseTex, at).r, texture(_RightBackNoiseTex, at).r,
        texture(_LeftFrontNoiseTex, at).r, texture(_RightFrontNoiseTex, at).r);
    vec4 height = texture(_SourceTex, at) + (noise - 0.5) * _NoiseStrength, soft = vec4(_HeightMapRange);
    vec4 white = smoothstep(-soft, soft, _Coverage + (2.0 * _Coverage - 1.0) * soft - height) * step(vec4(0.001), _Coverage);
    s.Colour = vec4(1.0, 0.0, 0.0, max(max(white.x, white.y), max(white.z, white.w)));
}
