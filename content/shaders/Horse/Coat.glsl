shader "Horse/Coat" lit
// Marks the horse, so that lines and rings on the ground aren't drawn over its hooves.
state _Stencil = 64
state _StencilWriteMask = 64
state _StencilOp = 2
property texture _BaseMap = grey     // the coat texture, alpha up to 0.2: share of white, above: wet or polished
property texture _BaseFixedMap = grey // red and green: normal, blue: ambient occlusion, alpha: direction of the hairs
property colour _Lid = #2F2928
property float _Blink = 0
property texture _DirtMap = black    // red: mud on the legs, green: dust on the body
property texture _Rubbed = black   // red: where the dirt was rubbed off
property colour _DirtTint = #7E6B57
property colour _DustTint = #D2A374
property float _Mud = 0
property float _Dust = 0

void shade(in Vertex v, inout Surface s) {
    vec4 coat = texture(_BaseMap, v.Uv0.xy), fine = texture(_BaseFixedMap, v.Uv0.xy);
    coat.a = max(0.0, coat.a - 0.2) * 1.25;
    vec3 up = normalize(v.Normal), side = normalize(v.Tangent.xyz - up * dot(v.Tangent.xyz, up));
    vec2 lean = fine.rg * 2.0 - 1.0;
    float eye = smoothstep(0.6, 0.95, coat.a);
    lean *= 1.0 - eye;
    s.Normal = normalize(side * lean.x + cross(up, side) * lean.y * v.Tangent.w + up * sqrt(max(0.0, 1.0 - dot(lean, lean))));
    vec3 view = normalize(_Eye.xyz - v.Position), back = reflect(-view, s.Normal);
    float toSun = max(dot(s.Normal, normalize(view + _Sun.xyz)), 0.0), away = 1.0 - max(dot(s.Normal, view), 0.0);

    // The upper eyelid is only drawn on the eyeball; lashes darken its edge and the area below.
    float belowLid = mix(1.45, 0.45, _Blink) - v.Uv0.w, wet = eye * smoothstep(-0.04, 0.04, belowLid);
    vec3 colour = mix(coat.rgb, _Lid.rgb, eye - wet) * (1.0 - 0.8 * eye * smoothstep(0.30, 0.0, abs(belowLid - 0.05)));
    float dirt = 0.0;
    if (_Mud + _Dust > 0.0) {
        vec2 places = texture(_DirtMap, v.Uv0.xy).rg * vec2(_Mud * 0.7, _Dust) * (1.0 - eye) * (1.0 - texture(_Rubbed, v.Uv0.xy).r);
        // Dry earth is lighter than a dark coat, and stains a light one.
        float light = smoothstep(0.12, 0.4, colour.g);
        colour = mix(colour, mix((colour + _DustTint.rgb) * 0.5, _DustTint.rgb * colour, light), min(1.0, places.g * (1.0 + light)));
        colour = mix(colour, _DirtTint.rgb, places.r);
        dirt = max(max(places.r, places.g), _Dust);
    }
    colour *= mix(0.12, 1.04, fine.b);

    // A groomed coat reflects light in its own colour. The reflection is part of the base colour, so that shadows darken it without extra
    // cost.
    float hairs = fine.b * fine.b * (1.0 - coat.a) * (0.75 + 0.5 * fine.a) * (1.0 - 0.9 * colour.g) * (1.0 - dirt);
    vec3 tint = sqrt(colour) * 0.7 + colour * 0.8 + 0.045;
    float broad = pow(toSun, 12.0), narrow = broad * broad * broad * broad;
    s.Colour = vec4(colour * (0.92 - 0.25 * away * hairs) + (tint * (0.07 * broad) + (tint + 0.04) * (0.26 * narrow)) * hairs, 1.0);
    s.Roughness = 1.0 - coat.a * (1.0 - eye) * 1.3;
    s.Soft = 0.12;
    s.Open = 1.3 - 0.4 * colour.g;

    // In the shade, light from the sky makes the muscles visible.
    float sky = smoothstep(-0.25, 0.75, back.y) * smoothstep(1.25, 0.55, back.y) * (0.55 + away * away * 1.2);
    s.Glow = mix(_Around.rgb, _Above.rgb, 0.4) * (tint + 0.05) * (sky * hairs * 0.36);
    // An eye that reflected the whole sky would look blind. It only reflects one bright spot of it, below the upper eyelid, towards the sun.
    // Farther away than about 10 metres the spot grows, as it would otherwise be smaller than a pixel.
    float spot = clamp(0.25 * length(fwidth(v.Normal)), 0.12, 0.3);
    float beside = 1.0 - dot(s.Normal, normalize(view + _Sun.xyz * 0.22 + vec3(0.0, 0.42, 0.0)));
    float glint = smoothstep(1.1 * spot * spot, 0.08 * spot * spot, beside);
    s.Glow += (_Above.rgb * smoothstep(0.2, 0.9, back.y) * 0.16 + (_Around.rgb + _SunLight.rgb * 0.12) * glint * glint * 1.1) * wet;
}
