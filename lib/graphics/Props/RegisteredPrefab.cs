namespace Quorvik.Graphics;

/// <summary>A prefab used by the placements of a culling group.</summary>
sealed class RegisteredPrefab
{
    public int ReferenceCount = 1;
    /// <summary>Null if the entry is unused; it is reused for the next prefab.</summary>
    public Prefab? Prefab;
    public Bounds Bounds;
    /// <summary>The radius of its largest copy.</summary>
    public float LargestRadius;
    /// <summary>Unused copies. They stay where they were until they are needed again.</summary>
    public readonly List<SceneObject> CulledInstances = [];
}
