// Draws a picture or text with effects: greyed, recoloured, with a moving light, softly masked, or with letters that appear and vanish
// one after the other. Uv0.w is 1 for letters, and more for bolder ones. Uv1 is the position within the graphic, 0 to 1, for the moving
// light; if letters fade, Uv1.x is the position of the letter in the text, and the normal points from its centre to its corner.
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
property float[4] _SoftMask_BorderMode
property float[4] _SoftMask_InvertOutsides
property matrix[4] _SoftMask_WorldToMask
property vector[4] _SoftMask_Rect
property vector[4] _SoftMask_UVRect
property vector[4] _SoftMask_BorderRect
property vector[64] _SoftMask_uu1_uu2
property vector[64] _SoftMask_aa1_w
property vector[64] _SoftMask_repeat
property vector _fadeRange
property float _fadeInScale = 0
property float _fadeOutScale = 0
property float _slideGap = 0
keyword SOFTMASK_DEPTH_1 SOFTMASK_DEPTH_2 SOFTMASK_DEPTH_3 SOFTMASK_DEPTH_4
keyword SOFTMASK_SIMPLE
keyword FADING_LETTERS

// The share of a letter that has not appeared yet, and the share that has vanished.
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

// A slanting band of light; lengths are in widths of the band. The fourth number of the rectangle selects how the light is applied:
// covering, adding, multiplying, or shown alone.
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

#ifndef SOFTMASK_SIMPLE
// Each mask has 16 entries; the sides of its middle beyond which the point lies select one. Borders keep their share of the texture, as
// in sliced images; the part between them may repeat.
vec2 OnPiece(int mask, vec2 at) {
    vec4 border = _SoftMask_BorderRect[mask];
    vec2 past = vec2(greaterThanEqual(at, border.xy)), reached = vec2(greaterThan(at, border.zw));
    int piece = mask * 16 + int(dot(vec4(past, reached), vec4(1.0, 2.0, 4.0, 8.0)) + 0.5);
    vec4 place = _SoftMask_aa1_w[piece], uv = _SoftMask_uu1_uu2[piece];
    vec2 share = (at - place.xy) / max(place.zw, 0.0001), repeats = _SoftMask_repeat[piece].xy;
    if (_SoftMask_BorderMode[mask] > 1.5) share = mix(share, fract(share * repeats), greaterThan(repeats, vec2(0.0)));
    return mix(uv.xy, uv.zw, share);
}
#endif

// Rectangles are in the order left, bottom, right, top. The nearest mask comes first.
float Masked(int mask, sampler2D shape, vec2 local) {
    vec2 at = (_SoftMask_WorldToMask[mask] * vec4(local, 0.0, 1.0)).xy;
    vec4 rect = _SoftMask_Rect[mask], whole = _SoftMask_UVRect[mask];
    vec2 uv = mix(whole.xy, whole.zw, (at - rect.xy) / max(rect.zw - rect.xy, 0.001));
#ifndef SOFTMASK_SIMPLE
    if (_SoftMask_BorderMode[mask] > 0.5) uv = OnPiece(mask, at);
#endif
    bool inside = all(greaterThanEqual(at, rect.xy)) && all(lessThanEqual(at, rect.zw));
    float alpha = inside ? texture(shape, uv).a : 0.0;
    return _SoftMask_InvertOutsides[mask] > 0.5 ? 1.0 - alpha : alpha;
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
    colour.a *= Masked(1, _SoftMask1, v.Local.xy);
#ifndef SOFTMASK_DEPTH_2
    colour.a *= Masked(2, _SoftMask2, v.Local.xy);
#ifndef SOFTMASK_DEPTH_3
    colour.a *= Masked(3, _SoftMask3, v.Local.xy);
#endif
#endif
#endif
#endif
    s.Colour = colour;
}
