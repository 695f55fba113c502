// Draws the image of a camera with a transparent background; its colours are premultiplied with alpha.
shader "Graphics/Live" canvas
property texture _MainTex = black

void shade(in Vertex v, inout Surface s) {
    vec4 seen = texture(_MainTex, v.Uv0.xy);
    s.Colour = vec4(seen.rgb / max(seen.a, 0.001), seen.a) * v.Colour;
}
