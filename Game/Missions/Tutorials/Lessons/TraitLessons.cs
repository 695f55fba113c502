using Quorvik.Tutorial;

/// <summary>How a horse grows.</summary>
static class TraitLessons
{
    public static IReadOnlyList<TutorialData> All { get; } = [];
}
