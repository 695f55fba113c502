namespace Quorvik.Graphics;

/// <summary>The props of a place: their prefabs, and the position of each copy relative to its anchor.</summary>
public sealed class StaticPropCollection
{
    public StaticPropGroup[]? StaticPropGroupList { get; init; }
    public bool IsCollectionInitialised => StaticPropGroupList != null;

    /// <summary>
    /// All copies of one prefab. PlacementCount of each anchor tells how many of the following placements belong to it.
    /// </summary>
    public sealed record StaticPropGroup(Prefab Prefab, AnchorTransform[] AnchorTransforms, Placement[] Placements)
    {
        public int CullingGroupID => Prefab.Sample.Get<StaticProp>()!.CullingGroupID;
    }

    public readonly record struct AnchorTransform(Transform? Anchor, int PlacementCount);

    public readonly record struct Placement(Vector3 LocalPosition, Vector3 LocalScale, Quaternion LocalRotation)
    {
        internal Matrix4x4 Matrix => Matrix4x4.CreateScale(LocalScale) * Matrix4x4.CreateFromQuaternion(LocalRotation)
            * Matrix4x4.CreateTranslation(LocalPosition);
    }

    /// <summary>A bit for each culling group that contains props of this collection.</summary>
    public byte GetCullingGroupIDFlags()
    {
        int flags = 0;
        foreach (var group in StaticPropGroupList ?? []) flags |= 1 << group.CullingGroupID;
        return (byte)flags;
    }

    /// <summary>Finds the anchor below the root. The stored anchor belongs to the object from which the collection was created.</summary>
    public static Transform GetAnchorInstance(SceneObject root, in AnchorTransform anchor) =>
        anchor.Anchor?.Parent == null ? root.Transform
            : root.Transform.Find(PathBelowTop(anchor.Anchor))
                ?? throw new ArgumentException($"{root.Name} has no anchor \"{PathBelowTop(anchor.Anchor)}\".");

    static string PathBelowTop(Transform anchor) => anchor.Path[(anchor.Path.IndexOf('/') + 1)..];
}
