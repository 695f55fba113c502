// The land below, for whatever stands on it. Without land it is level, bare and sunny.
vec2 LandMap(vec2 place) { return place * _LandMap.xy + _LandMap.zw; }
float LandHeight(vec2 place) { return textureLod(_LandHeights, LandMap(place), 0.0).r * _LandRange.y + _LandRange.x; }

// Shadows of clouds wander over the land and give it depth.
float CloudGap(vec2 place) {
    float cloud = textureLod(_Grain, place * 0.0017 - _Time * 0.0012, 1.0).a;
    // They are deep from afar, and light on whoever stands in them.
    vec2 away = place - _Eye.xz;
    return 1.0 - smoothstep(0.52, 0.62, cloud) * min(0.25 + dot(away, away) * 0.00004, 0.95) * _SkyTop.w;
}

// Sunlight that passes the hills, and what trees and houses leave of it.
vec2 LandLight(vec2 place) {
    if (_LandRange.z == 0.0) return vec2(1.0);
    vec2 light = textureLod(_LandLight, LandMap(place), 0.0).rg;
    return vec2(light.r * CloudGap(place), light.g);
}
