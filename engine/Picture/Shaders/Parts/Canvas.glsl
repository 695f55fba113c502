// 1 within the clip of a shape, 0 beyond it, and less where a soft mask fades.
float Unclipped(vec2 at) {
    vec2 inside = min(at - _Clip.xy, _Clip.zw - at);
    vec2 faded = clamp(min(at - _ClipFading.xy, _ClipFading.zw - at) / _ClipSoftness.xy, 0.0, 1.0);
    return min(inside.x, inside.y) > 0.0 ? faded.x * faded.y : 0.0;
}

// How many pixels of the screen a point lies within the outline of a letter.
// Pages hold distances of up to 10 texels to both sides of it.
float InkAt(float field, vec2 texelsRight, vec2 texelsUp) {
    float texelsPerPixel = sqrt(0.5 * (dot(texelsRight, texelsRight) + dot(texelsUp, texelsUp)));
    return (field - 0.5) * 20.0 / max(texelsPerPixel, 0.0001);
}
