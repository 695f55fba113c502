// A picture or a text that is greyed, recoloured, swept by light or softly masked, or whose letters come and go one after the other.
// Uv0.w is 1 for letters, and more for bolder ones. Uv1 is the place within the graphic, 0 to 1, where a light sweeps over it; where
// letters fade, Uv1.x is the place of the letter in the text, and the normal points from its middle to its corner.
shader "Canvas/Effects" canvas
tag Letters = Told
tag SoftMaskMaterial = Auto
property texture _MainTex = white
property float _Grey = 0
property vector _Replace
property vector _SheenColour
property texture _SheenTex = white
property vector _SheenRect
property float _SheenValue = 0
property texture _SoftMask0 = white
property texture _SoftMask1 = white
property texture _SoftMask2 = white
property texture _SoftMask3 = white
property vector[24] _SoftMasks
property vector _fadeRange
property float _fadeInScale = 0
property float _fadeOutScale = 0
property float _slideGap = 0
keyword SOFTMASK_DEPTH_1 SOFTMASK_DEPTH_2 SOFTMASK_DEPTH_3 SOFTMASK_DEPTH_4
keyword SOFTMASK_SIMPLE
keyword FADING_LETTERS

// How much of a letter has yet to come, and how much has gone.
vec2 Missing(float at) {
    return vec2(clamp((at - _fadeRange.z) * _fadeRange.w, 0.0, 1.0), 1.0 - clamp((at - _fadeRange.x) * _fadeRange.y, 0.0, 1.0));
}

void place(inout Vertex v) {
#ifdef FADING_LETTERS
    vec2 missing = Missing(v.Uv1.x);
    v.Position += v.Normal * dot(missing, vec2(_fadeInScale, _fadeOutScale));
    v.Position.x += _slideGap * (missing.x - missing.y);
#endif
}

// A band that leans; lengths are in widths of it. The fourth number of the rectangle says how the light falls: it covers, adds,
// deepens what is there, or is seen alone.
vec4 Swept(vec4 colour, vec2 at) {
    float across = at.x * _SheenRect.x + at.y * _SheenRect.y * _SheenRect.z - _SheenValue;
    vec4 band = texture(_SheenTex, vec2(clamp(across, 0.0, 1.0), at.y)) * _SheenColour;
    float light = across > 0.0 && across < 1.0 ? band.a : 0.0;
    if (_SheenRect.w > 2.5) return vec4(band.rgb, colour.a * light);
    if (_SheenRect.w > 1.5) {
        vec3 deep = 2.0 * colour.rgb * band.rgb, pale = 1.0 - 2.0 * (1.0 - colour.rgb) * (1.0 - band.rgb);
        return vec4(mix(colour.rgb, mix(deep, pale, step(0.5, colour.rgb)), light), colour.a);
    }
    return vec4(_SheenRect.w > 0.5 ? colour.rgb + band.rgb * light : mix(colour.rgb, band.rgb, light), colour.a);
}

#if defined(SOFTMASK_DEPTH_1) || defined(SOFTMASK_DEPTH_2) || defined(SOFTMASK_DEPTH_3) || defined(SOFTMASK_DEPTH_4)
#define SOFTMASK

// Borders keep their share of the texture, as with images that are stretched; what lies between them may repeat.
float Stretched(float at, float first, float last, vec4 uv, float repeats) {
    if (at < first) return mix(uv.x, uv.y, at / first);
    if (at > 1.0 - last) return mix(uv.w, uv.z, (1.0 - at) / last);
    float between = (at - first) / max(1.0 - first - last, 0.0001) * repeats;
    return mix(uv.y, uv.z, repeats == 1.0 ? between : fract(between));
}

// Six vectors each, the nearest mask first: across and up in the mask, its borders, where these lie in the texture, and how often their middle repeats.
float Masked(int from, sampler2D mask, vec2 local) {
    vec3 p = vec3(local, 1.0);
    vec2 at = vec2(dot(_SoftMasks[from].xyz, p), dot(_SoftMasks[from + 1].xyz, p));
    vec4 x = _SoftMasks[from + 3], y = _SoftMasks[from + 4];
#ifdef SOFTMASK_SIMPLE
    vec2 uv = mix(vec2(x.x, y.x), vec2(x.w, y.w), at);
#else
    vec4 border = _SoftMasks[from + 2];
    vec2 repeats = _SoftMasks[from + 5].xy;
    vec2 uv = vec2(Stretched(at.x, border.x, border.z, x, repeats.x), Stretched(at.y, border.y, border.w, y, repeats.y));
#endif
    bool inside = at.x >= 0.0 && at.y >= 0.0 && at.x <= 1.0 && at.y <= 1.0;
    float alpha = inside ? texture(mask, uv).a : 0.0;
    return _SoftMasks[from].w > 0.5 ? 1.0 - alpha : alpha;
}
#endif

void shade(in Vertex v, inout Surface s) {
    vec2 at = v.Uv0.xy, size = vec2(textureSize(_MainTex, 0));
    vec4 found = texture(_MainTex, at);
    if (v.Uv0.w > 0.5) found = vec4(1.0, 1.0, 1.0, clamp(InkAt(found.r + v.Uv0.w - 1.0, dFdx(at) * size, dFdy(at) * size) + 0.5, 0.0, 1.0));
    vec4 colour = found * v.Colour;
    colour.rgb = mix(colour.rgb, vec3(dot(colour.rgb, vec3(0.3, 0.59, 0.11))), _Grey);
    colour.rgb = mix(colour.rgb, _Replace.rgb, _Replace.a);
    if (_SheenColour.a > 0.0) colour = Swept(colour, v.Uv1.xy);
#ifdef FADING_LETTERS
    vec2 missing = Missing(v.Uv1.x);
    colour.a *= (1.0 - missing.x) * (1.0 - missing.y);
#endif
#ifdef SOFTMASK
    colour.a *= Masked(0, _SoftMask0, v.Local.xy);
#ifndef SOFTMASK_DEPTH_1
    colour.a *= Masked(6, _SoftMask1, v.Local.xy);
#ifndef SOFTMASK_DEPTH_2
    colour.a *= Masked(12, _SoftMask2, v.Local.xy);
#ifndef SOFTMASK_DEPTH_3
    colour.a *= Masked(18, _SoftMask3, v.Local.xy);
#endif
#endif
#endif
#endif
    s.Colour = colour;
}
