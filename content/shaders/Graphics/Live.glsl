// Draws the image of a camera with a transparent background; its colours are premultiplied with alpha.
// The image is larger than the place where it is shown, so several points of each pixel are averaged for smooth edges.
shader "Graphics/Live" canvas
property texture _MainTex = black

void shade(in Vertex v, inout Surface s) {
    vec2 uv = v.Uv0.xy, right = dFdx(uv) / 4.0, up = dFdy(uv) / 4.0;
    vec4 seen = (texture(_MainTex, uv + right + up) + texture(_MainTex, uv + right - up)
        + texture(_MainTex, uv - right + up) + texture(_MainTex, uv - right - up)) / 4.0;
    s.Colour = vec4(seen.rgb / max(seen.a, 0.001), seen.a) * v.Colour;
}
