/// <summary>The body that all else is put on; stands on the root of its template.</summary>
sealed class BaseVisualPrefab : Component
{
    /// <summary>Builds the template, and every copy of it.</summary>
    public required Prefab Prefab { get; init; }
    public SkinnedRenderer? ReferenceRenderer { get; init; }
    /// <summary>None for a body that has only one shape.</summary>
    public DeformationCageData? DeformationCageData { get; init; }
    public Animator? Animator { get; init; }
    /// <summary>From near to far: down to which share of the screen's height a level is shown, and which of the meshes it is.</summary>
    public (float ScreenHeight, int Detail)[] Levels { get; init; } = [(0, 0)];

    public override string ToString() => Owner.Name;
}
