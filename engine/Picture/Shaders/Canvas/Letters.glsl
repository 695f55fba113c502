// A text whose letters come and go one after the other. Uv1.x is the place of a letter in the text, 0 to 1; Uv1.y is 1 for
// letters and 0 for pictures, Uv0.w makes letters bolder. The normal points from the middle of a letter to its corner.
shader "Canvas/Letters" canvas
property texture _MainTex = white
property vector _fadeRange
property float _fadeInScale = 0
property float _fadeOutScale = 0
property float _slideGap = 0

// How much of a letter has yet to come, and how much has gone.
vec2 Missing(float at) {
    return vec2(clamp((at - _fadeRange.z) * _fadeRange.w, 0.0, 1.0), 1.0 - clamp((at - _fadeRange.x) * _fadeRange.y, 0.0, 1.0));
}

void place(inout Vertex v) {
    vec2 missing = Missing(v.Uv1.x);
    v.Position += v.Normal * dot(missing, vec2(_fadeInScale, _fadeOutScale));
    v.Position.x += _slideGap * (missing.x - missing.y);
}

void shade(in Vertex v, inout Surface s) {
    vec2 at = v.Uv0.xy, size = vec2(textureSize(_MainTex, 0)), missing = Missing(v.Uv1.x);
    vec4 found = texture(_MainTex, at);
    if (v.Uv1.y > 0.5) found = vec4(1.0, 1.0, 1.0, clamp(InkAt(found.r + v.Uv0.w, dFdx(at) * size, dFdy(at) * size) + 0.5, 0.0, 1.0));
    s.Colour = found * v.Colour;
    s.Colour.a *= (1.0 - missing.x) * (1.0 - missing.y);
}
