/// <summary>Maths functions for riding. The damped springs don't prevent overshooting, as horses are updated in fixed steps.</summary>
static partial class Utils
{
    /// <summary>Moves a value towards a target like a damped spring. The maximum speed limits the pull of the spring.</summary>
    public static float SmoothDampIgnoreOvershoot(float current, float target, ref float velocity,
        float smoothTime, float maxSpeed, float deltaTime)
    {
        smoothTime = MathF.Max(smoothTime, 0.0001f);
        float pull = 2 / smoothTime, x = pull * deltaTime, fade = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        float most = maxSpeed * smoothTime, change = Math.Clamp(current - target, -most, most);
        float push = (velocity + pull * change) * deltaTime;
        velocity = (velocity - pull * push) * fade;
        return current - change + (change + push) * fade;
    }

    /// <summary>The same for angles in degrees, along the shorter way.</summary>
    public static float SmoothDampAngleIgnoreOvershoot(float current, float target, ref float velocity,
        float smoothTime, float maxSpeed, float deltaTime) =>
        SmoothDampIgnoreOvershoot(current, current + Angles.Between(current, target), ref velocity, smoothTime, maxSpeed, deltaTime);

    /// <summary>True if the numbers differ by no more than floating-point rounding.</summary>
    public static bool Approximately(float a, float b) =>
        a == b || MathF.Abs(a - b) < MathF.Max(1e-6f * MathF.Max(MathF.Abs(a), MathF.Abs(b)), 8 * float.Epsilon);

    /// <summary>Counts a timer down in game time. Returns true once, when it reaches 0; a timer at 0 is off.</summary>
    public static bool UpdateTimer(ref float timer)
    {
        if (timer == 0) return false;
        timer -= Clock.Delta;
        if (timer > 0) return false;
        timer = 0;
        return true;
    }

    /// <summary>Rotates evenly from one direction to another. The share can be below 0 or above 1.</summary>
    public static Vector3 Slerp(Vector3 from, Vector3 to, float share)
    {
        float lengths = from.Length() * to.Length();
        if (lengths < 1e-10f) return Vector3.Lerp(from, to, share);
        float angle = MathF.Acos(Math.Clamp(Vector3.Dot(from, to) / lengths, -1, 1)), sin = MathF.Sin(angle);
        // Between opposite directions there is no unique way, so the rotation passes through a direction perpendicular to both.
        if (sin < 1e-4f) return angle < 1 ? Vector3.Lerp(from, to, share) : Slerp(from, new Vector3(from.Z, from.Y, -from.X), share * 2);
        return (from * MathF.Sin((1 - share) * angle) + to * MathF.Sin(share * angle)) / sin;
    }
}
