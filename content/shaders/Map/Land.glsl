// The painted map: soft colours below, and shores and trails as lines that are sharp at every zoom.
shader "Map/Land" plain
property texture _Washes = white
property texture _Shores = white
property texture _Trails = white
property float _Reach = 16

// Returns the share of a pixel that is inside an edge.
float Under(float outside, float pixel) { return clamp(0.5 - outside / pixel, 0.0, 1.0); }

void shade(in Vertex v, inout Surface s) {
    float shore = (texture(_Shores, v.Uv0.xy).r - 0.5) * 2.0 * _Reach, trail = texture(_Trails, v.Uv0.xy).r * _Reach;
    float pixel = max(length(vec2(dFdx(v.Position.x), dFdx(v.Position.z))), 0.01);
    vec3 colour = texture(_Washes, v.Uv0.xy).rgb;
    vec3 ink = vec3(0.052, 0.035, 0.026);

    // At small zoom levels, trails are drawn wider than they are.
    float half_ = max(1.5, pixel * 1.25), edge = max(0.35, pixel * 0.8);
    float land = 1.0 - Under(shore, pixel);
    colour = mix(colour, mix(colour, ink, 0.42), Under(trail - half_ - edge, pixel) * land);
    colour = mix(colour, vec3(0.800, 0.640, 0.420), Under(trail - half_, pixel) * land);

    // Water is brighter where it is deep, and darker along the shore, which two lines follow.
    vec3 water = mix(vec3(0.270, 0.450, 0.520), vec3(0.430, 0.610, 0.640), clamp(-shore / 9.0, 0.0, 1.0));
    float wave = max(Under(abs(shore + 2.4) - 0.16, pixel), 0.7 * Under(abs(shore + 4.8) - 0.12, pixel)) * clamp(1.6 - pixel, 0.0, 1.0);
    colour = mix(colour, mix(water, vec3(0.75, 0.86, 0.86), wave * 0.45), 1.0 - land);
    colour = mix(colour, ink + vec3(0.01, 0.03, 0.05), 0.8 * Under(abs(shore) - max(0.28, pixel * 0.45), pixel));
    s.Colour = vec4(colour / _Grade.x, 1.0);
}
