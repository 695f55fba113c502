using Quorvik.Tutorial;

/// <summary>Yolet teaches to turn.</summary>
static class BarrelLessons
{
    public static IReadOnlyList<TutorialData> All { get; } = [];
}
