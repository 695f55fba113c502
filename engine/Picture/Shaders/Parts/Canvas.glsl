// How visible a point of a shape is: 1 inside its clip, 0 outside, in between at the edge of soft masks.
float Unclipped(vec2 at) {
    vec2 inside = min(at - _Clip.xy, _Clip.zw - at);
    vec2 faded = clamp(min(at - _ClipFading.xy, _ClipFading.zw - at) / _ClipSoftness.xy, 0.0, 1.0);
    return min(inside.x, inside.y) > 0.0 ? faded.x * faded.y : 0.0;
}

// How many screen pixels a point lies inside the outline of a letter. The texture contains distances of up to 10 texels on both sides.
float InkAt(float field, vec2 texelsRight, vec2 texelsUp) {
    float texelsPerPixel = sqrt(0.5 * (dot(texelsRight, texelsRight) + dot(texelsUp, texelsUp)));
    return (field - 0.5) * 20.0 / max(texelsPerPixel, 0.0001);
}
