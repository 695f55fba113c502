shader "Horse/Tack" lit
// Marks the horse, so that lines and rings on the ground aren't drawn over its hooves.
state _Stencil = 64
state _StencilWriteMask = 64
state _StencilOp = 2
// Uv0: metres along an edge and away from it (for the pad: forwards and down), the material, and its brightness.
property colour _Leather = white
property colour _Cloth = white
property colour _Binding = white
// The colour of suede and piping; clear for their usual look.
property colour _Trim = clear

const int Leather = 0, Suede = 1, Steel = 2, Rubber = 3, Quilt = 4, Binding = 5, Piping = 6;

// Stitches one centimetre from the edge. They become a faint line with distance, and then disappear.
float Stitches(vec2 at) {
    float blur = fwidth(at.y) + 0.0002, row = smoothstep(0.0009 + blur, 0.0, abs(at.y - 0.010)) * min(1.0, 0.0014 / blur);
    return row * mix(step(0.3, fract(at.x * 130.0)), 0.7, smoothstep(0.001, 0.003, fwidth(at.x)));
}

// Padded diamonds between seams.
void Quilted(in Vertex v, inout Surface s) {
    vec2 grid = vec2(v.Uv0.x + v.Uv0.y * 0.8, v.Uv0.x - v.Uv0.y * 0.8) * 17.0, cell = fract(grid) * 2.0 - 1.0;
    float near = smoothstep(0.5, 0.1, fwidth(grid.x) + fwidth(grid.y));
    vec2 slope = cell * abs(cell) * (0.24 * near);
    vec3 ahead = normalize(v.Tangent.xyz), down = cross(s.Normal, ahead) * v.Tangent.w;
    s.Normal = normalize(s.Normal + ahead * (slope.x + slope.y) + down * (slope.x - slope.y));
    s.Colour.rgb = _Cloth.rgb * (0.95 - 0.28 * near * smoothstep(0.74, 1.0, max(abs(cell.x), abs(cell.y))));
}

void shade(in Vertex v, inout Surface s) {
    int stuff = int(v.Uv0.z + 0.5);
    // The back of a strap uses the normals of its front.
    vec3 view = normalize(_Eye.xyz - v.Position);
    s.Normal -= view * (2.0 * min(dot(s.Normal, view), 0.0));
    if (stuff <= Suede) {
        float worn = texture(_Grain, v.Local.zy * 0.35).r;
        vec3 dye = stuff == Suede ? mix(_Leather.rgb * vec3(1.45, 1.55, 1.6), _Trim.rgb, _Trim.a) : _Leather.rgb;
        vec3 hide = dye * (0.8 + 0.4 * worn);
        s.Colour.rgb = mix(hide, vec3(0.50, 0.38, 0.22), 0.6 * Stitches(v.Uv0.xy));
        s.Roughness = stuff == Suede ? 0.9 : 0.50 + 0.12 * worn;
    } else if (stuff == Steel || stuff == Piping && _Trim.a == 0.0) {
        // Metal is bright where it reflects the sky, and dark where it reflects the ground.
        float sky = reflect(-view, s.Normal).y;
        s.Colour.rgb = vec3(0.80, 0.76, 0.70) * mix(0.35, 1.0, smoothstep(-0.35, 0.1, sky));
        s.Metal = 0.65;
        s.Roughness = 0.3;
    } else if (stuff == Quilt) {
        Quilted(v, s);
    } else {
        s.Colour.rgb = stuff == Rubber ? vec3(0.03) : stuff == Piping ? _Trim.rgb : _Binding.rgb;
    }
    s.Colour.rgb *= v.Uv0.w;
}
