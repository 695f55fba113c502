/// <summary>The body that wearables are put on. Belongs to the root of its template.</summary>
sealed class BaseVisualPrefab : Component
{
    /// <summary>Creates the template and all copies of it.</summary>
    public required Prefab Prefab { get; init; }
    public SkinnedRenderer? ReferenceRenderer { get; init; }
    /// <summary>Null for a body that has only one shape.</summary>
    public DeformationCageData? DeformationCageData { get; init; }
    public Animator? Animator { get; init; }
    /// <summary>
    /// The levels of detail from near to far: the smallest share of the screen's height at which a level is shown, and the index of its
    /// mesh.
    /// </summary>
    public (float ScreenHeight, int Detail)[] Levels { get; init; } = [(0, 0)];

    public override string ToString() => Owner.Name;
}
