/// <summary>Will tell how well the rivals ride.</summary>
static class RacingAIDatabase
{
    /// <summary>How a rival spends the breath of its horse; times in seconds, stamina in shares.</summary>
    public sealed record BotIntelligence
    {
        public static readonly BotIntelligence Usual = new();

        public float MinStaminaSprinting { get; init; } = 0.1f;
        public FloatRange SprintCooldown { get; init; } = new(0, 1);
        public FloatRange SprintDuration { get; init; } = new(0, 1);
    }
}
