shader "Canvas/Text" canvas
property texture _MainTex = black

// The page holds distances of up to 10 texels to both sides of the outline.
void shade(in Vertex v, inout Surface s) {
    vec2 at = v.Uv0.xy * vec2(textureSize(_MainTex, 0)), right = dFdx(at), up = dFdy(at);
    float texelsPerPixel = sqrt(0.5 * (dot(right, right) + dot(up, up)));
    float pixels = (texture(_MainTex, v.Uv0.xy).r - 0.5) * 20.0 / max(texelsPerPixel, 0.0001);
    s.Colour = vec4(v.Colour.rgb, v.Colour.a * clamp(pixels + 0.5, 0.0, 1.0));
}
