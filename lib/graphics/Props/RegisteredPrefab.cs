namespace Quorvik.Graphics;

/// <summary>A template that some placements of a culling group use.</summary>
sealed class RegisteredPrefab
{
    public int ReferenceCount = 1;
    /// <summary>Null when nobody needs the entry any more; the next template takes it over.</summary>
    public Prefab? Prefab;
    public Bounds Bounds;
    /// <summary>Half the size of its largest copy.</summary>
    public float LargestRadius;
    /// <summary>Copies that nobody needs now; they stay where they were last seen.</summary>
    public readonly List<SceneObject> CulledInstances = [];
}
