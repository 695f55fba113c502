// Draws the blurred image of everything below, at its position on the screen.
shader "Graphics/Backdrop" canvas
property texture _FullScreenBlurTex = black
property vector _FullScreenBlurHandleScale
property colour _BlurTint = white
keyword VERTEX_ALPHA_IS_TRANSPARENCY

void shade(in Vertex v, inout Surface s) {
    s.Colour = vec4(texture(_FullScreenBlurTex, v.Screen * _FullScreenBlurHandleScale.xy).rgb * _BlurTint.rgb, _BlurTint.a);
#ifdef VERTEX_ALPHA_IS_TRANSPARENCY
    s.Colour.a *= v.Colour.a;
#endif
}
