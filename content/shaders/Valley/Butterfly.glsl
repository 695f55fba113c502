shader "Valley/Butterfly" plain
tag Instances = Own
queue 2450
state _Cull = Off

// A particle with wings. The instance contains its size, age, wing beat, direction, position and light.
void place(inout Vertex v) {
    vec3 at = vec3(InstanceX.w, InstanceY.w, InstanceZ.w), ahead = InstanceZ.xyz + vec3(0.0, 0.0, 0.0001);
    float beat = InstanceX.z, side = sign(v.Position.x), out_ = max(abs(v.Position.x) - 0.0012, 0.0);
    // The wings meet above the back and open again, and the body moves up and down.
    float lift = 0.62 + 0.78 * sin(beat);
    vec3 p = vec3(side * (min(abs(v.Position.x), 0.0012) + out_ * cos(lift)), v.Position.y + out_ * sin(lift) - 0.008 * sin(beat - 0.4), v.Position.z);
    vec3 z = normalize(vec3(ahead.x, clamp(ahead.y, -0.4, 0.4) * length(ahead.xz), ahead.z));
    vec3 x = normalize(cross(vec3(0.0, 1.0, 0.0), z)), y = cross(z, x);
    v.Position = at + (x * p.x + y * p.y + z * p.z) * InstanceX.x;
    v.Colour.rgb *= InstanceOwn.rgb;
}

void shade(in Vertex v, inout Surface s) {
    vec2 land = LandLight(v.Position.xz);
    s.Colour = vec4(v.Colour.rgb * (_SunLight.rgb * 0.62 * land.r + mix(_Around.rgb, _Above.rgb, 0.6)), 1.0);
}
