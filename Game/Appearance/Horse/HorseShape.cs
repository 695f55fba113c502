namespace Game;

/// <summary>How a horse is built: shares of pony, draught and foal, the rest is riding horse.</summary>
readonly record struct HorseShape(float Pony = 0, float Draught = 0, float Foal = 0)
{
    /// <summary>Near enough to share one mesh.</summary>
    internal HorseShape Rounded => new(Round(Pony), Round(Draught), Round(Foal));
    static float Round(float share) => MathF.Round(Math.Clamp(share, 0, 1) * 10) / 10;
}
