using Quorvik.Tutorial;

/// <summary>Yolet teaches to chase flags.</summary>
static class FlagLessons
{
    public static IReadOnlyList<TutorialData> All { get; } = [];
}
