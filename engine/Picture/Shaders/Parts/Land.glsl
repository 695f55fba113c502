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

// Sunny hillsides reflect some light into the shadow of a hill.
float PastHills(float lit) { return mix(0.16, 1.0, lit); }

// The sunlight that passes the hills, and the part of it that passes trees and houses.
vec2 LandLight(vec2 place) {
    if (_LandRange.z == 0.0) return vec2(1.0);
    vec2 light = textureLod(_LandLight, LandMap(place), 0.0).rg;
    return vec2(PastHills(light.r) * CloudGap(place), light.g);
}

// Grass and flowers: the share of them that is drawn at this distance. The others are drawn broader, so that a meadow looks equally dense.
float PlantDensity(float away) { return 1.0 / (1.0 + pow(away / 9.0, 1.7)); }

// Whether a plant is drawn, from 0 to 1. Those with a high rank are left out first, and all of them beyond the reach.
float PlantShown(float rank, float density, float away, float reach) {
    return smoothstep(density, density * 0.75, rank) * smoothstep(reach, reach * 0.6, away);
}

// How far the wind bends plants.
float Gust(vec2 place) { return sin(_Time * 1.1 + dot(place, vec2(0.21, 0.13))) * 0.5 + 0.6; }
