using Quorvik.Tutorial;

/// <summary>Tamsa teaches to swap.</summary>
static class TradingLessons
{
    public static IReadOnlyList<TutorialData> All { get; } = [];
}
