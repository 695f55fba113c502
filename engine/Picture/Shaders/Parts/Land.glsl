// Light and ground of the land at a position. Without land the ground is level, bare and sunny.
vec2 LandMap(vec2 place) { return place * _LandMap.xy + _LandMap.zw; }
float LandHeight(vec2 place) { return textureLod(_LandHeights, LandMap(place), 0.0).r * _LandRange.y + _LandRange.x; }

// Shadows of clouds that move over the land.
float CloudGap(vec2 place) {
    float cloud = textureLod(_Grain, place * 0.0017 - _Time * 0.0012, 1.0).a;
    // They are dark when seen from afar, and lighter close up.
    vec2 away = place - _Eye.xz;
    return 1.0 - smoothstep(0.52, 0.62, cloud) * min(0.25 + dot(away, away) * 0.00004, 0.95) * _SkyTop.w;
}

// The sunlight that passes the hills, and the part of it that passes trees and houses.
vec2 LandLight(vec2 place) {
    if (_LandRange.z == 0.0) return vec2(1.0);
    vec2 light = textureLod(_LandLight, LandMap(place), 0.0).rg;
    return vec2(light.r * CloudGap(place), light.g);
}
