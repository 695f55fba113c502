// Draws pictures and letters from up to eight textures in one call. Uv0.z is the number of the texture. Uv0.w is 1 for letters, and more
// for those that are drawn bolder. Software drivers use a single texture, because branches are slow there.
shader "Canvas/Image" canvas
property texture _MainTex = white
property texture _Texture1 = white
property texture _Texture2 = white
property texture _Texture3 = white
property texture _Texture4 = white
property texture _Texture5 = white
property texture _Texture6 = white
property texture _Texture7 = white

vec4 Look(int from, vec2 at, out vec2 size) {
#ifndef SOFTWARE
    // All pixels of a triangle take the same branch, so the mip level is computed correctly.
    if (from == 1) { size = vec2(textureSize(_Texture1, 0)); return texture(_Texture1, at); }
    if (from == 2) { size = vec2(textureSize(_Texture2, 0)); return texture(_Texture2, at); }
    if (from == 3) { size = vec2(textureSize(_Texture3, 0)); return texture(_Texture3, at); }
    if (from == 4) { size = vec2(textureSize(_Texture4, 0)); return texture(_Texture4, at); }
    if (from == 5) { size = vec2(textureSize(_Texture5, 0)); return texture(_Texture5, at); }
    if (from == 6) { size = vec2(textureSize(_Texture6, 0)); return texture(_Texture6, at); }
    if (from == 7) { size = vec2(textureSize(_Texture7, 0)); return texture(_Texture7, at); }
#endif
    size = vec2(textureSize(_MainTex, 0));
    return texture(_MainTex, at);
}

void shade(in Vertex v, inout Surface s) {
    vec2 at = v.Uv0.xy, size;
    vec4 found = Look(int(v.Uv0.z + 0.5), at, size);
    if (v.Uv0.w > 0.5) found = vec4(1.0, 1.0, 1.0, clamp(InkAt(found.r + v.Uv0.w - 1.0, dFdx(at) * size, dFdy(at) * size) + 0.5, 0.0, 1.0));
    s.Colour = found * v.Colour;
}
