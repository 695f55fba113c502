shader "Valley/Animal" lit
// Fur and feathers. Each vertex contains its colour and its shininess: high for eyes, low for beaks and antlers.
state _Cull = Off
property float _Tuft = 0.01     // size of a tuft of hair in metres

float Hash(vec3 p) {
    p = fract(p * vec3(0.1031, 0.1030, 0.0973));
    p += dot(p, p.yxz + 33.33);
    return fract((p.x + p.y) * p.z);
}

float Tufts(vec3 p) {
    vec3 i = floor(p), f = p - i;
    f = f * f * (3.0 - 2.0 * f);
    vec2 o = vec2(0.0, 1.0);
    return mix(mix(mix(Hash(i), Hash(i + o.yxx), f.x), mix(Hash(i + o.xyx), Hash(i + o.yyx), f.x), f.y),
               mix(mix(Hash(i + o.xxy), Hash(i + o.yxy), f.x), mix(Hash(i + o.xyy), Hash(i + o.yyy), f.x), f.y), f.z) - 0.5;
}

void shade(in Vertex v, inout Surface s) {
    float gloss = v.Colour.a, eye = smoothstep(0.8, 1.0, gloss), hair = 1.0 - min(gloss * 3.0, 1.0);
    vec3 colour = v.Colour.rgb;
#if QUALITY > 0
    // Hair points backwards and down, so the texture is stretched along Z. With distance it is blurred.
    vec3 at = v.Local / _Tuft * vec3(1.0, 0.8, 0.28);
    float fine = max(length(dFdx(at)), length(dFdy(at)));
    float fleck = Tufts(at) * smoothstep(0.9, 0.3, fine) + Tufts(at * 2.3 + 7.0) * 0.7 * smoothstep(0.4, 0.12, fine);
    colour *= 1.0 + fleck * 0.34 * hair;
#endif
    s.Colour = vec4(colour, 1.0);
    s.Sheen = hair * 0.8;
    s.Soft = 0.1 * hair;
    s.Roughness = mix(1.0 - gloss * 0.8, 1.0, eye);
    // An eye reflects one bright spot of the sky, and the sun.
    vec3 view = normalize(_Eye.xyz - v.Position), back = reflect(-view, s.Normal);
    float glint = smoothstep(0.965, 0.99, dot(s.Normal, normalize(view + _Sun.xyz * 0.3 + vec3(0.0, 0.35, 0.0))));
    s.Glow = (_Above.rgb * smoothstep(0.2, 0.9, back.y) * 0.12 + (_Around.rgb + _SunLight.rgb * 0.12) * glint) * eye;
}
