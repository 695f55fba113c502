shader "Rider/Person" lit
tag Shadow = Shared
// Skin, eyes, cloth, leather and hair. Uv1 contains for each vertex: its material and clothing layer,
// which of the three colours it uses, the brightness of that colour, and the amount of light from the sky.
property texture _BaseMap = white    // for skin or eyes
property colour _BaseColor = #3E2A20 // for hair, and for eyebrows unless they have their own colour
property colour _Colour0 = #C8B08A   // of clothes: cloth
property colour _Colour1 = #6B4A34   // trimmings
property colour _Colour2 = #2A2624   // buttons and buckles
property colour _Second = #FFFFFF    // of fabric patterns: stripes, checks, dots
property vector _Weave               // type and size of the pattern, in metres
property texture _Blood = black      // for half a face: redness, shadows, lips, eyebrows
property texture _Marks = black      // eyelashes, freckles, stubble, light beside wrinkles
property colour _Brows = clear
property vector _Traits              // redness, freckles, stubble
property vector _Face                // how far the eyelids are closed and the mouth is open, in addition to the expression
property int _CullingMask0
property int _CullingMask1

const int Skin = 0, Eye = 1, Cloth = 2, Leather = 3, Metal = 4, Hair = 5;

const float Cheeks = 1.505;

// Outer layers of close-fitting clothes are moved towards the camera, so that they hide inner ones. Their position on the screen is the
// same.
void place(inout Vertex v) {
#ifndef SHADOW
    // For skin, the tangent contains the offset for closed eyes and an open mouth.
    if (mod(v.Uv1.x + 0.5, 8.0) < 1.0) v.Position += v.Tangent.xyz * (v.Uv0.y > Cheeks ? _Face.x : _Face.y);
    vec3 away = _Eye.xyz - vec3(InstanceX.w, InstanceY.w, InstanceZ.w);
    vec3 eye = (InstanceX.xyz * away.x + InstanceY.xyz * away.y + InstanceZ.xyz * away.z) / dot(InstanceX.xyz, InstanceX.xyz);
    v.Position += normalize(eye - v.Position) * floor(v.Uv1.x / 8.0 + 0.01) * 0.0014;
#endif
}

// Iris and pupil follow the direction of view; eyelids shade the upper part of the white.
vec3 Eyeball(vec3 at, vec3 colour) {
    float r = length(at.xy) / 0.495, angle = atan(at.y, at.x);
    float fibres = 0.5 + 0.5 * sin(angle * 21.0 + sin(angle * 7.0) * 2.0) * sin(angle * 9.0 + 2.0);
    vec3 white = vec3(0.80, 0.755, 0.715) * mix(vec3(1.0), vec3(0.72, 0.56, 0.52), smoothstep(0.5, 0.92, length(at.xy)));
    vec3 iris = colour * mix(2.1, 0.75, smoothstep(0.95, 0.35, r)) * mix(0.82, 1.18, fibres) * mix(0.6, 1.75, smoothstep(0.25, -0.35, at.y));
    iris = mix(iris, colour * 0.14, smoothstep(0.8, 1.0, r));
    iris = mix(iris, vec3(0.010, 0.008, 0.008), smoothstep(0.50, 0.43, r));
    return mix(white, iris, smoothstep(1.05, 0.96, r)) * mix(1.0, 0.38, smoothstep(0.08, 0.40, at.y));
}

vec3 Painted(vec3 skin, vec4 at) {
    if (at.y < 1.43) return skin;
    vec3 brows = mix(_BaseColor.rgb, _Brows.rgb, _Brows.a);
    float front = smoothstep(0.020, 0.036, at.z);
    vec2 place = vec2(abs(at.x) / 0.085, (at.y - 1.428) / 0.17);
    vec4 blood = texture(_Blood, place) * front, marks = texture(_Marks, place) * front;
    vec3 c = mix(skin, skin * vec3(1.04, 0.56, 0.48), blood.r * _Traits.x);
    c = mix(c, skin * vec3(0.52, 0.33, 0.24), marks.g * _Traits.y);
    c = mix(c, brows, marks.b * _Traits.z);
    c = mix(c, skin * 1.22, marks.a);
    c = mix(c, skin * vec3(0.38, 0.22, 0.18), blood.g);
    c = mix(c, skin * vec3(0.80, 0.42, 0.42), blood.b);
    c = mix(c, vec3(0.030, 0.018, 0.014), marks.r);
    c = mix(c, brows * 0.62, blood.a);
    // Dark inside the mouth, and below the hair as dark as the hair.
    c = mix(c, vec3(0.085, 0.020, 0.018), smoothstep(0.16, 0.42, at.w));
    float ragged = 0.0014 * sin(at.x * 2300.0 + at.z * 1700.0 + 2.0 * sin(at.y * 500.0)) + 0.0012 * sin((at.x + at.z) * 420.0);
    return mix(c, _BaseColor.rgb * 0.62, 0.92 * smoothstep(0.0030, -0.0045, at.w + ragged));
}

// The pattern of sleeves and trouser legs runs around the bone, that of other cloth is flat.
vec3 Woven(vec3 colour, vec4 at) {
    float pattern = _Weave.x, size = _Weave.y;
    if (pattern < 0.5) return colour;
    vec3 second = _Second.rgb;
    vec2 axis = vec2(at.x - sign(at.x) * (at.w < 1.5 ? 0.158 : 0.092), at.z + 0.015);
    float turns = floor(0.30 / size + 0.5);
    vec2 q = vec2(at.w > 0.5 ? atan(axis.x, axis.y) / 6.2832 * turns : at.x / size, at.y / size), soft = fwidth(q) + 0.02;
    vec2 off = abs(fract(q) - 0.5), band = smoothstep(-soft, soft, 0.25 - off);
    if (pattern < 1.5) return mix(colour, second, band.y);
    if (pattern < 2.5) {
        vec2 fine = smoothstep(soft, vec2(0.0), abs(fract(q) - 0.02));
        return mix(colour, second, (band.x + band.y) * 0.5) * (1.0 - 0.25 * min(fine.x + fine.y, 1.0));
    }
    return mix(colour, second, smoothstep(soft.y, -soft.y, length(off) - 0.24));
}

// The brightness of single hairs, from 0 to 1; `at` counts them across.
float Hairs(float at) {
    vec2 dice = fract((floor(at) + vec2(0.0, 1.0)) * 0.1031);
    dice *= dice + 33.33;
    dice = fract(dice * (dice + dice));
    return mix(dice.x, dice.y, smoothstep(0.0, 1.0, fract(at)));
}

void shade(in Vertex v, inout Surface s) {
    int finish = int(mod(v.Uv1.x + 0.5, 8.0));
    float sky = v.Uv1.w;
    vec3 c = finish <= Eye ? texture(_BaseMap, vec2(0.5)).rgb : finish == Hair ? _BaseColor.rgb
        : v.Uv1.y < 0.5 ? _Colour0.rgb : v.Uv1.y < 1.5 ? _Colour1.rgb : _Colour2.rgb;
    c *= v.Uv1.z;
    s.Open = mix(0.35, 1.0, sky);
    if (finish == Skin) {
        c = Painted(c * 0.88, v.Uv0);
        s.Soft = 0.55;
        s.Roughness = 0.75;
    } else if (finish == Eye) {
        c = Eyeball(v.Uv0.xyz, c);
        vec3 back = reflect(normalize(v.Position - _Eye.xyz), s.Normal);
        // The iris always has one round highlight, and a faint one opposite. Without them, eyes look lifeless.
        s.Glow = _Above.rgb * smoothstep(0.80, 0.90, back.y) * 0.4 + vec3(1.5) * smoothstep(0.125, 0.085, length(v.Uv0.xy - vec2(0.17, 0.17)))
            + vec3(0.22) * smoothstep(0.13, 0.03, length(v.Uv0.xy - vec2(-0.19, -0.19)));
    } else if (finish == Cloth) {
        if (v.Uv1.y < 0.5) c = Woven(c, v.Uv0);
        s.Sheen = 0.25;
    } else if (finish == Hair) {
        vec3 along = normalize(v.Tangent.xyz - s.Normal * dot(v.Tangent.xyz, s.Normal)), across = cross(s.Normal, along);
        // Locks, strands and single hairs, each as long as it is wider than a pixel.
        float angle = v.Uv0.w + 0.02 * sin(v.Uv0.y * 70.0), width = fwidth(angle);
        vec3 fine = smoothstep(vec3(0.20, 0.07, 0.020), vec3(0.05, 0.015, 0.004), vec3(width));
        float strand = clamp(0.55 + dot(fine * vec3(0.5, 0.7, 0.6), vec3(Hairs(angle * 6.0), Hairs(angle * 21.0), Hairs(angle * 70.0)) - 0.5), 0.0, 1.0);
        s.Normal = normalize(s.Normal + across * (strand - 0.55) * 0.3);
        c *= mix(0.50, 1.30, strand) * mix(0.55, 1.05, sky);
        s.Soft = 0.4;
        // As on manes, the light is a band across the strands: a narrow one from the sun, and a wider one from the sky.
        vec3 view = normalize(_Eye.xyz - v.Position), bent = normalize(along + s.Normal * (strand - 0.6) * 0.45);
        float sun = dot(bent, normalize(view + _Sun.xyz)), above = dot(bent, normalize(view + vec3(0.0, 0.9, 0.0)));
        vec3 gleam = (sqrt(c) * 0.7 + 0.035) * (strand * strand * sky * (1.0 - c.g));
        c += gleam * (exp2(-70.0 * sun * sun) * 0.5 + exp2(-9.0 * sun * sun) * 0.12);
        s.Glow = gleam * _Around.rgb * (exp2(-30.0 * above * above) * 0.55);
    } else {
        s.Roughness = finish == Metal ? 0.3 : 0.55;
        s.Metal = finish == Metal ? 0.8 : 0.0;
    }
    s.Colour = vec4(c, 1.0);
}
