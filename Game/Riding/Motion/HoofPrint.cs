namespace HorseMotion;

/// <summary>
/// A period of a hoof on the ground: when it is placed and lifted, the position of its toe, and its direction. Push is the carried weight
/// in body weights, Passed the distance that the body moves meanwhile.
/// </summary>
record struct HoofPrint(float Down, float Up, Vector3 Place, float Heading = 0, float Push = 0.28f, float Passed = 0)
{
    const float Degree = MathF.PI / 180, LongestRise = 0.33f, LongestRoll = 0.14f;

    public readonly float Part(float time) => Math.Clamp((time - Down) / (Up - Down), 0, 1);

    /// <summary>The force rises and falls like half a wave; for long periods it stays constant in between.</summary>
    public readonly float Force(float time)
    {
        float rise = MathF.Min((Up - Down) / 2, LongestRise);
        return Push * MathF.Sin(MathF.PI / 2 * Math.Clamp(MathF.Min(time - Down, Up - time) / rise, 0, 1));
    }

    /// <summary>
    /// The pitch of hoof and pastern. The pastern follows the leg and sinks under the weight; then the heel is lifted first and the hoof
    /// rolls over its toe.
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
