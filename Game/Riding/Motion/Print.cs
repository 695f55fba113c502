namespace HorseMotion;

/// <summary>
/// One stand of a hoof: when it comes down and leaves, where its toe is and where it points.
/// Push is the weight it carries in body weights, Passed the way the body moves over it meanwhile.
/// </summary>
record struct Print(float Down, float Up, Vector3 Place, float Heading = 0, float Push = 0.28f, float Passed = 0)
{
    const float Degree = MathF.PI / 180, LongestRise = 0.33f, LongestRoll = 0.14f;

    public readonly float Part(float time) => Math.Clamp((time - Down) / (Up - Down), 0, 1);

    /// <summary>Swells and fades like half a wave; a hoof that stands for long carries evenly in between.</summary>
    public readonly float Force(float time)
    {
        float rise = MathF.Min((Up - Down) / 2, LongestRise);
        return Push * MathF.Sin(MathF.PI / 2 * Math.Clamp(MathF.Min(time - Down, Up - time) / rise, 0, 1));
    }

    /// <summary>
    /// Pitch of hoof and pastern: the pastern follows the leg and sinks under load, then the heel leaves first and the hoof rolls
    /// over the toe.
    /// </summary>
    public readonly Vector3 Tilt(float time)
    {
        float rolling = MathF.Min((Up - Down) * 0.2f, LongestRoll);
        float roll = 50 * Degree * Math.Clamp(Passed, 0.2f, 1) * MathF.Pow(Math.Clamp(1 - (Up - time) / rolling, 0, 1), 1.8f);
        float lean = MathF.Atan((Part(time) - 0.45f) * Passed / 1.1f);
        float sink = (20 - 44 * MathF.Sqrt(Force(time))) * Degree;
        return new(roll, lean + sink + roll * 0.3f, Heading);
    }
}
