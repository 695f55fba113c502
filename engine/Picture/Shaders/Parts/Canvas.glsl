// 1 within the clip of a shape, less in its soft edge.
float Unclipped(vec2 at) {
    vec2 inside = clamp(min(at - _Clip.xy, _Clip.zw - at) / _ClipSoftness.xy, 0.0, 1.0);
    return inside.x * inside.y;
}

// How many pixels of the screen a point lies within the outline of a letter.
// Pages hold distances of up to 10 texels to both sides of it.
float InkAt(float field, vec2 texelsRight, vec2 texelsUp) {
    float texelsPerPixel = sqrt(0.5 * (dot(texelsRight, texelsRight) + dot(texelsUp, texelsUp)));
    return (field - 0.5) * 20.0 / max(texelsPerPixel, 0.0001);
}
